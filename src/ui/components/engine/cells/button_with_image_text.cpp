/*
 * Fills the parts that a button has, and replaces its action.
 */
#include "ui/components/engine/cells/button_with_image_text.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(ButtonWithImageText)

void ButtonWithImageText::Initialize(std::string_view lableKey, SpriteRef icon, std::function<void()> onClick) {
    if (_icon) _icon->SetSprite(std::move(icon));
    if (_lable) _lable->Localize(lableKey);
    // Cleared even without an `onClick`, so a reused button does not keep its former deed.
    if (_button) _button->RemoveAllListeners();
    if (_button && onClick) _button->AddListener(std::move(onClick));
}

}  // namespace Ombrel::Engine
