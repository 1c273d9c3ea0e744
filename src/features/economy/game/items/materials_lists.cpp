/*
 * Shows lists of items in cells that are copied from a prefab and reused between calls. SetupItems
 * does the shared work: it adds missing cells, fills those in use, hides the rest, then scales and
 * lays out the row. The order list builds on it with hints and a bump, and the reward list looks
 * up where a cell's icon is.
 */
#include "features/economy/game/items/materials_lists.h"

#include "balance/engine/i_base_item_provider.h"
#include "core/game/currency_name.h"
#include "hud/game/hud_hints.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/layout/content_fit.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

COMPONENT(MaterialsListSetupBehaviour, PlayBumpAnimation, TrailPassBoosterTextSetup)
COMPONENT(ProductsListsSetupBehaviour)
COMPONENT(RewardsListSetupBehaviour)

void MaterialsListSetupBehaviour::SetupItems(const ItemPairs& pairs, bool showAvailableCount, bool hideCollectables) {
    // The pool only grows: after 5 items, a list of 3 keeps all five cells and hides the last two.
    while (_items.size() < pairs.size())
        _items.emplace_back(CopyOf(_itemPrefab->Object(), *_itemsParent, false).Get<MaterialItemBehaviour>());

    for (std::size_t index = 0; index < _items.size(); ++index) {
        MaterialItemBehaviour& cell = *_items[index];
        cell.Object().SetActive(index < pairs.size());
        if (index >= pairs.size()) continue;

        const auto& [id, count] = pairs[index];
        cell.SetupMaterial(id);
        // Must follow SetupMaterial, whose picture it replaces. The count is still shown.
        if (hideCollectables && _catalogue->IsMaterial(id) && _catalogue->IsCollectionable(id))
            cell.SetPicture("museum_tooltip_icon", "items");
        showAvailableCount ? cell.SetupCount(count, _stock->TotalCount(id)) : cell.SetupCount(count);
    }
    if (_shrinks) {
        const float room = _itemsParent->Get<CanvasRect>()->Size().X;
        const float needed = _itemsParent->Get<IMeasurable>()->Measure(room).X;
        // A room of 300 for a needed 400 gives a scale of 0.75; a list that fits stays at 1 and is
        // not enlarged.
        const float scale = std::min(1.f, room / needed);
        _itemsParent->SetLocalScale({scale, scale});
    }
    LayoutRule::ApplyNow(*_itemsParent);
}

void MaterialsListSetupBehaviour::PlayBumpAnimation() {
    _bumpAnimation.Kill();
    // A killed bump may have stopped halfway, so the position is reset before the next one starts.
    // The two loops go to 4 and back to 0, 0.3 seconds in all.
    Object().SetLocalPosition({0, 0});
    _bumpAnimation = MoveYTo(Object(), 4, 0.15f).Eased(Ease::InOutSine).Loops(2, Looping::BackAndForth).Play();
}

void MaterialsListSetupBehaviour::TrailPassBoosterTextSetup() {
    // Goes through the whole pool, hidden cells included, and ignores the case of the id.
    for (const auto& cell : _items)
        if (ToLower(cell->MaterialId()) == CurrencyName::Soft) cell->SetupTextColorAndMaterial(false);
}

void ProductsListsSetupBehaviour::SetupOrderItems(const ItemPairs& pairs) {
    // Comes first because it creates the cells that the hint settings below are applied to.
    SetupItems(pairs, true, true);
    if (_bump) PlayBumpAnimation();
    for (int index = 0; index < CellCount(); ++index) {
        Cell(index).SetCustomHintPrefabName(SearchMaterialHint::HintCloudId);
        Cell(index).SetCustomHintParent(hintsParent.Get());
    }
}

Vec2 RewardsListSetupBehaviour::GetRewardIconPosition(int index) const {
    if (CellCount() == 0) return Object().WorldPosition();
    // An index past the end falls back to the first cell: index 5 among 3 cells gives cell 0. With
    // no cells, the list's own position serves.
    return Cell(index < CellCount() ? index : 0).MaterialIconWorldPosition();
}

}  // namespace Ombrel::Tuppet
