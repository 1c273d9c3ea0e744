#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {

/// A button whose text, picture and deed its owner gives. Each part may be missing.
class ButtonWithImageText : public Component {
public:
    void Initialize(std::string_view lableKey, SpriteRef icon, std::function<void()> onClick);

private:
    Ref<Button> _button;
    Ref<Image> _icon;
    Ref<BindLocale> _lable;

    RECORD_FRIEND(ButtonWithImageText);
};
RECORD(ButtonWithImageText, _button, _icon, _lable)

}  // namespace Ombrel::Engine
