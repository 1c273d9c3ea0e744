/*
 * Describes the characters and the tips they give, and offers them as a model. The document holds
 * tips as small objects; after reading, AfterReading flattens them into plain strings. The model
 * adds a list of the characters' ids to what its base provides.
 */
#pragma once

#include "balance/engine/base_public_model.h"
#include "kit/base/color.h"

namespace Ombrel::Tuppet {

// One entry of "markettips", an object with its text under "text".
struct TipsPublicItem {
    std::string Text;
};
RECORD_KEYS(TipsPublicItem, (Text, "text"))

struct CharacterPublicScheme {
    std::string Name;
    /// Of the name, wherever it is shown.
    Color ColorName;
    /// The player level from which the character takes part.
    int Level = 0;
    bool UseForOrders = false;
    /// Has a skeletal animation.
    bool HaveSpine = false;
    // As read from the document. MarketTips below holds the same texts in the same order.
    std::vector<TipsPublicItem> RawTips;

    // Derived, and therefore left out of the record's keys.
    std::vector<std::string> MarketTips;
    void AfterReading() {
        // Keeps a repeated call from adding the tips twice.
        MarketTips.clear();
        for (const TipsPublicItem& tip : RawTips) MarketTips.push_back(tip.Text);
    }
};
RECORD_KEYS(CharacterPublicScheme, Name, (ColorName, "color_name"), Level, UseForOrders, HaveSpine,
            (RawTips, "markettips"))

using CharactersPublicScheme = OrderedMap<std::string, CharacterPublicScheme>;
extern const Section<CharactersPublicScheme> CharactersSection;

class CharactersPublicModel : public BasePublicModel<CharactersPublicScheme> {
public:
    CharactersPublicModel() : BasePublicModel(CharactersSection) {}

    // These are the keys of the table, not the names to show, and they come as a new list on each
    // call.
    std::vector<std::string> CharacterList() const { return Content().Keys(); }
};

}  // namespace Ombrel::Tuppet
