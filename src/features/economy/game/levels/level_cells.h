// The cells that show what a level opens.
#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/scrolling/item.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Tuppet {

/// The picture of an item or a unit. A tap explains it, unless it is money.
class NextLevelCellElement : public Component {
public:
    void Initialize(const std::string& id);

private:
    void OnButtonClick();

    Ref<Image> _itemIcon;
    Ref<Button> _button;
    Ref<SceneObject> _hintPosition;

    std::string _itemId;
    ItemDescriptions _descriptions;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(NextLevelCellElement);
};
RECORD(NextLevelCellElement, _itemIcon, _button, _hintPosition)

/// The same as the card of a row, whose entries are ids.
class LevelUpOpenedItem : public Item {
public:
    void UpdateComponents() override { _cell->Initialize(UserData<std::string>()); }
    SceneObject& Cell() const { return _cell->Object(); }

private:
    Ref<NextLevelCellElement> _cell;

    RECORD_FRIEND(LevelUpOpenedItem);
};
RECORD(LevelUpOpenedItem, _cell)

}  // namespace Ombrel::Tuppet
