#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/indexed_list.h"

namespace Ombrel::Tuppet {

/// An object on the map that asks for goods and pays for them. Both texts are as in "2:planks,1:rope".
struct PointsOfInterestingItem {
    std::string Id;
    std::string Receipt;
    std::string Reward;
};
RECORD(PointsOfInterestingItem, Id, Receipt, Reward)

using PointsOfInterestingScheme = IndexedList<PointsOfInterestingItem>;
extern const Section<PointsOfInterestingScheme> PointsOfInterestingSection;

class PointsOfInterestingPublicModel : public BasePublicModel<PointsOfInterestingScheme> {
public:
    PointsOfInterestingPublicModel() : BasePublicModel(PointsOfInterestingSection) {}

    /// Null for a unit that is no such object.
    const PointsOfInterestingItem* Find(std::string_view unitId) const { return Content().Find(unitId); }
};

}  // namespace Ombrel::Tuppet
