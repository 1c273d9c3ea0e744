/*
 * Turns the text fields of a gift into lists and picks the gifts that a player has yet to take.
 */
#include "balance/engine/features/gifts_public_model.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Engine {

void GiftPublicScheme::AfterReading() {
    GiftList = RawDataConverter::ToStringIntPairs(Gift);
    if (!Targets.empty()) TargetsList = RawDataConverter::ToANDListString(Targets);
    // Spaces around a target would otherwise stay in it and spoil comparisons.
    for (std::string& target : TargetsList) target = std::string(Trim(target));
}

Selection<int, GiftPublicScheme> GiftsPublicModel::GetUntakenGifts(int lastTakenId) const {
    std::vector<int> ids = Content().Keys();
    // Puts the result in rising order of id: with 5 taken last, ids 7, 5 and 6 give 6, then 7.
    std::ranges::sort(ids);

    Selection<int, GiftPublicScheme> untaken;
    for (const int id : ids) {
        const GiftPublicScheme& gift = Content().At(id);
        const bool isForEveryone = gift.Type == GiftType::Gift || gift.Type == GiftType::Notification;
        if (id > lastTakenId && isForEveryone) untaken.Set(id, &gift);
    }
    return untaken;
}

}  // namespace Ombrel::Engine
