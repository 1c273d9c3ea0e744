#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/selection.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

enum class GiftType { Gift, Notification, DeeplinksGift };
ENUM_NAMES(GiftType, Gift, Notification, DeeplinksGift)

/// A gift or a notice from the game's operators.
struct GiftPublicScheme {
    /// A newer gift needs a higher id: players only remember the last one that they took.
    int Id = 0;
    GiftType Type = GiftType::Gift;
    std::string HeaderText;
    std::string Text;
    std::string Text2;
    std::string Gift;
    std::string Targets;

    /// The server adds those for the best of a leaderboard, and thanks them by this text.
    bool IsPrize() const { return Text == "top:prize:thanks"; }

    ItemPairs GiftList;
    std::vector<std::string> TargetsList;
    void AfterReading();
};
RECORD_KEYS(GiftPublicScheme, (Id, "id"), (Text, "textkey"), (Gift, "gift"), (Type, "type"), (Text2, "text_2_key"),
            (HeaderText, "header_title_key"), (Targets, "targets"))

using GiftsPublicScheme = OrderedMap<int, GiftPublicScheme>;
extern const Section<GiftsPublicScheme> GiftsSection;

class GiftsPublicModel : public BasePublicModel<GiftsPublicScheme> {
public:
    GiftsPublicModel() : BasePublicModel(GiftsSection) {}

    /// Null for an unknown id.
    const GiftPublicScheme* operator[](int id) const { return Content().Find(id); }

    /// The newer gifts and notices by rising id, without those that only a link hands out.
    Selection<int, GiftPublicScheme> GetUntakenGifts(int lastTakenId) const;
};

}  // namespace Ombrel::Engine
