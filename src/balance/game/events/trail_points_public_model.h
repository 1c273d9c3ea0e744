#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

struct TrailPointPublicScheme {
    std::string ToText() const { return Format("[Title: {0}, Description: {1}]", Title, Description); }

    std::string Title;
    std::string Description;
    /// Its place along the route.
    int Sort = 0;
};
RECORD(TrailPointPublicScheme, Title, Description, Sort)

using TrailPointsPublicScheme = OrderedMap<std::string, TrailPointPublicScheme>;
extern const Section<TrailPointsPublicScheme> TrailPointsSection;

/// The places along the route of the side map. They have nothing to do with the trail pass or its points.
class TrailPointsPublicModel : public BasePublicModel<TrailPointsPublicScheme> {
public:
    using KeyedPoint = TrailPointsPublicScheme::Entry;

    TrailPointsPublicModel() : BasePublicModel(TrailPointsSection) {}

    /// Null when there is none.
    const TrailPointPublicScheme* GetTrailPointData(std::string_view key) const { return Content().Find(key); }

    /// In the order of the route.
    std::vector<KeyedPoint> GetList() const;
    /// The point's place in that list; -1 when there is no such point.
    int IndexOf(std::string_view key) const;
};

}  // namespace Ombrel::Tuppet
