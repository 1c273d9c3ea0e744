/*
 * Holds the feed table, in which each row gives a feed's capacity and the paddocks that take it,
 * looked up by id.
 */
#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/indexed_list.h"
#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

struct FeedPublicItem {
    std::string Id;
    int Capacity = 0;
    std::string RawUnits;

    /// The paddocks that take this feed.
    std::vector<std::string> Units;
    // Units is not a key of the record, so it is filled only here, and a later change to RawUnits
    // does not reach it.
    void AfterReading() { Units = RawDataConverter::ToANDListString(RawUnits); }
};
RECORD_KEYS(FeedPublicItem, (Id, "id"), (Capacity, "capacity"), (RawUnits, "unit"))

using FeedPublicScheme = IndexedList<FeedPublicItem>;
extern const Section<FeedPublicScheme> FeedSection;

class FeedPublicModel : public BasePublicModel<FeedPublicScheme> {
public:
    FeedPublicModel() : BasePublicModel(FeedSection) {}
};

}  // namespace Ombrel::Tuppet
