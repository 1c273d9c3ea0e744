/*
 * Fills an item's view from one ViewData and ties the button to its action. Setup only packs its
 * arguments and leaves the rest to SetViewData, which stores the data before showing it.
 * SetupAction can also be called alone; it then changes the button but not the stored data.
 */
#include "ui/components/engine/items/simple_item_view_component.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(SimpleItemViewComponent)

void SimpleItemViewComponent::Setup(SpriteRef icon, std::string count, std::string titleKey,
                                    std::string descriptionKey) {
    SetViewData({std::move(icon), {std::move(titleKey), std::move(descriptionKey), std::move(count)}});
}

void SimpleItemViewComponent::SetViewData(ViewData viewData) {
    _viewData = std::move(viewData);
    const auto& [title, description, count] = _viewData.Texts;
    _itemIcon->SetSprite(_viewData.Sprite);
    if (_titleText) _titleText->Localize(title);
    if (_descriptionText) _descriptionText->Localize(description);
    if (_countText) _countText->SetText(count);
    SetupAction(_viewData.OnCommunicate);
}

void SimpleItemViewComponent::SetupAction(std::function<void()> action) {
    if (!_button) return;
    if (_isInteractableDependActionFill) _button->SetInteractable(action != nullptr);
    // A view may be set up repeatedly, and without this a tap would run the earlier actions too.
    _button->RemoveAllListeners();
    if (action) _button->AddListener(std::move(action));
}

std::string SimpleItemViewComponent::Key() const {
    const auto [red, green, blue, alpha] = _itemIcon->GetColor();
    // Alpha counts as well: a white icon at half alpha is 0.5 away and yields the object's name.
    const bool isWhite = std::hypot(std::hypot(1 - red, 1 - green, 1 - blue), 1 - alpha) < 1e-5f;
    return isWhite ? "FilledItem" : Object().Name();
}

}  // namespace Ombrel::Engine
