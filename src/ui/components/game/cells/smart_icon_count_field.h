#pragma once

#include "kit/canvas/image.h"
#include "ui/components/engine/buttons/ombrel_long_press_button.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Tuppet {

/// An item's icon and name with "have/need". A tap is the owner's; a long press explains a good of the warehouse.
class SmartIconCountField : public Component {
public:
    /// A field that has a zero object shows only that for a count of 0. A `requireCount` below 1 is not shown.
    void Initialize(const std::string& materialId, int count, int requireCount = 0, bool tint = false,
                    std::string_view prefix = {}, std::string_view suffix = {},
                    std::function<void(const std::string& id)> onClick = {});

protected:
    void OnCreate() override;

private:
    void OnClick() const;
    void OnLongPress() const;

    Ref<Image> _icon;
    Ref<Label> _countTxt;
    Ref<BindLocale> _titleTxt;
    Ref<SceneObject> _zeroObj;
    Ref<OmbrelLongPressButton> _button;
    Color _defaultColor{1, 1, 1, 1};
    Color _tintColor{1, 1, 1, 1};
    Color _xpColor{1, 1, 1, 1};

    std::string _materialId;
    int _count = 0;
    std::function<void(const std::string&)> _onClick;
    ItemDescriptions _descriptions;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(SmartIconCountField);
};
RECORD(SmartIconCountField, _icon, _countTxt, _titleTxt, _zeroObj, _button, _defaultColor, _tintColor, _xpColor)

}  // namespace Ombrel::Tuppet
