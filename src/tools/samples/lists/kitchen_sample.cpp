/*
 * Lists the recipes before the window opens, and adds a recipe to the queue when it is dropped on
 * the target. `AddRecipe` gives each entry its handlers for touch, drag and drop, and the last of
 * them calls `Bake`.
 */
#include "tools/samples/lists/kitchen_sample.h"

#include "balance/game/items/item_public_scheme.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/dragging/growable_item_component.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Tuppet {

COMPONENT(KitchenSample)

void KitchenSample::BeforeOpenHook() {
    _queue->ProvideData({});
    // Compares keys, not places, so an earlier copy of the last key is locked too. With no recipes
    // the loop never reaches `back()`.
    for (const std::string& id : _recipes) AddRecipe(id, id != _recipes.back());
}

void KitchenSample::AddRecipe(const std::string& id, bool isOpen) {
    const ItemPublicScheme* item = _descriptions.FindItem(id);
    if (!item) return;
    // Holds its own copy of the key, because it runs long after this method has returned.
    const auto drop = [this, id](HoverComponent& hover, bool isForced) {
        _glow->SetActive(false);
        // A forced finish bakes nothing, even over the target.
        if (hover.InDroptargetRect && !isForced) Bake(id);
    };
    SceneObject& view = _list->AddItemToScroll(
        isOpen, {.OnTouchDown = [this, title = item->Title] { _tipText->Localize(title); },
                 .OnDrag = [this](HoverComponent& hover, Vec2) { _glow->SetActive(hover.InDroptargetRect); },
                 .OnDragFinish = drop});
    view.SetName(id);

    GrowableItemComponent& recipe = *view.Get<GrowableItemComponent>();
    recipe.Initialize(id);
    recipe.Icon().SetSprite(_descriptions.IconOf(id, "items"));
    recipe.Icon().SetGrey(!isOpen);
    recipe.Star().SetActive(!isOpen);
    recipe.LevelField().SetText(std::to_string(item->Config.Level));
    recipe.EnableEventIcon({{_descriptions.IconOf("delivery_ticket", "items"), 5}}, id == _recipes.front());
}

void KitchenSample::Bake(const std::string& id) {
    // Counts by key, so baking the same recipe twice gives one entry with 2, not two entries.
    OrderedMap<std::string, int> counts = ToDictionary(_queue->Materials());
    SafeAdd(counts, id, 1);
    _queue->ProvideData(ItemPairs(counts.begin(), counts.end()));
    PunchScale(*_target, {0.08f, -0.08f}, 0.4f, 5).Play();
}

}  // namespace Ombrel::Tuppet
