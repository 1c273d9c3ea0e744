#pragma once

#include "ui/components/engine/dragging/draggable_scroll_view.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/game/cells/item_descriptions.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Tuppet {

class MateriaulsItemsComponent;

/// Windows/Samples/Kitchen: recipes are dragged out of a paged list onto a bakery, and line up beside it.
class KitchenSample : public BaseWindowController {
protected:
    void BeforeOpenHook() override;
    void AfterOpenHook() override { _list->SetActive(true); }
    void BeforeCloseHook() override { _list->SetActive(false); }
    void AfterCloseHook() override { _list->RemoveAllItems(); }

private:
    void AddRecipe(const std::string& id, bool isOpen);
    void Bake(const std::string& id);

    Ref<DraggableScrollView> _list;
    Ref<BindLocale> _tipText;
    Ref<SceneObject> _target;
    Ref<SceneObject> _glow;
    Ref<MateriaulsItemsComponent> _queue;
    std::vector<std::string> _recipes;  // the last one is locked
    ItemDescriptions _descriptions;

    RECORD_FRIEND(KitchenSample);
};
RECORD_DERIVED(KitchenSample, BaseWindowController, _list, _tipText, _target, _glow, _queue, _recipes)

}  // namespace Ombrel::Tuppet
