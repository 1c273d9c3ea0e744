#pragma once

#include "kit/device/pictures/painter.h"

namespace Ombrel::Kit {

/// A part of a picture that straight cuts have left. Each cut adds at most one corner.
struct ConvexPiece {
    static constexpr std::size_t MostCorners = 12;

    ConvexPiece() = default;

    /// Takes the first `MostCorners`.
    explicit ConvexPiece(std::span<const Vertex> corners);

    std::span<Vertex> Corners() { return {_corners.data(), _count}; }

    /// What lies on the side of the line through `point` that `inward` points to.
    ConvexPiece Cut(Vec2 point, Vec2 inward) const;

private:
    void Add(const Vertex& corner);

    std::array<Vertex, MostCorners> _corners;
    std::size_t _count = 0;
};

}  // namespace Ombrel::Kit
