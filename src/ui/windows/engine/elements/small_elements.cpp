/*
 * Shows a skin's preview on a button; a click reports the index held at that moment, so a later
 * `Initialize` needs no new listener.
 */
#include "ui/windows/engine/elements/small_elements.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(SkinItem)
COMPONENT(BaseDailyChestItemToBarElement)

void SkinItem::Initialize(int buttonIndex, SpriteRef preview) {
    _image->SetSprite(std::move(preview));
    _buttonIndex = buttonIndex;
}

void SkinItem::OnCreate() {
    _button->AddListener([this] { OnClickButton.Fire(_buttonIndex); });
}

}  // namespace Ombrel::Engine
