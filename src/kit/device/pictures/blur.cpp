#include "kit/device/pictures/blur.h"

#include "kit/device/pictures/painter.h"

namespace Ombrel::Kit {

namespace {

struct Tap {
    float Distance;
    float Weight;
};
constexpr Tap Taps[] = {{0, 2}, {-2, 1}, {2, 1}};

// Each copy is laid over those before it with its share of the weight so far, which leaves their weighted mean.
void BlurAlong(Painter& painter, const Texture& source, Texture& target, Vec2 step) {
    painter.DrawInto(target, {0, 0, 0, 1}, [&] {
        float weightSoFar = 0;
        for (const auto [distance, weight] : Taps) {
            weightSoFar += weight;
            painter.DrawQuad(source, {0, 0, source.Width(), source.Height()}, {step * distance, source.Size()}, {},
                             {1, 1, 1, weight / weightSoFar});
        }
    });
}

}  // namespace

void Blur(Painter& painter, Texture& picture, Texture& spare, float spread) {
    BlurAlong(painter, picture, spare, {spread, 0});
    BlurAlong(painter, spare, picture, {0, spread});
}

}  // namespace Ombrel::Kit
