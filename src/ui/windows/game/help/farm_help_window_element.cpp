/*
 * Fills a help page for one paddock with its picture and the feeds that list its key among their
 * units.
 */
#include "ui/windows/game/help/farm_help_window_element.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/town/farm_public_model.h"
#include "balance/game/town/feed_public_model.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(FarmHelpWindowElement)

void FarmHelpWindowElement::SetKey(const std::string& key) {
    _farmingIcon->SetSprite(_atlases->GetSprite(_farms->Content().At(key), "items"));

    std::vector<FeedPublicItem> recipes;
    for (const FeedPublicItem& feed : _feeds->Content())
        if (std::ranges::count(feed.Units, key) > 0) recipes.push_back(feed);
    // Slots without a recipe are hidden, and recipes beyond the last slot are left out. With 3
    // slots and 2 recipes, the third group goes inactive.
    for (std::size_t slot = 0; slot < _recipeGroups.size(); ++slot) {
        _recipeGroups[slot]->SetActive(slot < recipes.size());
        if (slot >= recipes.size()) continue;
        _recipeIcons.at(slot)->SetSprite(_atlases->GetSprite(recipes[slot].Id, "items"));
        _recipeWorths.at(slot)->SetText(Format("+{0}", recipes[slot].Capacity));
    }
}

}  // namespace Ombrel::Tuppet
