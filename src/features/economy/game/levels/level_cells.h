// The cells that show what a level opens.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/scrolling/item.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Tuppet {

class UnitsPublicModel;
struct UnitPublicScheme;

/// An item or a unit that a level opens.
struct OpenedThing {
    /// For a unit that the level opens, or one more of it.
    static OpenedThing Of(const UnitPublicScheme& unit, int level);
    /// The decorations among a level's reward.
    static std::vector<OpenedThing> WonWith(const ItemPairs& reward, const UnitsPublicModel& units);

    std::string Id;
    /// The player could have others of its kind before.
    bool IsOneMore = false;
};

/// The picture of an opened thing. A tap explains it, unless it is money.
class NextLevelCellElement : public Component {
public:
    void Initialize(OpenedThing thing);

private:
    void OnButtonClick();

    Ref<Image> _itemIcon;
    Ref<Button> _button;
    Ref<SceneObject> _hintPosition;
    Ref<SceneObject> _oneMore;

    OpenedThing _thing;
    ItemDescriptions _descriptions;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(NextLevelCellElement);
};
RECORD(NextLevelCellElement, _itemIcon, _button, _hintPosition, _oneMore)

/// The same as the card of a row.
class LevelUpOpenedItem : public Item {
public:
    void UpdateComponents() override { _cell->Initialize(UserData<OpenedThing>()); }
    SceneObject& Cell() const { return _cell->Object(); }

private:
    Ref<NextLevelCellElement> _cell;

    RECORD_FRIEND(LevelUpOpenedItem);
};
RECORD(LevelUpOpenedItem, _cell)

}  // namespace Ombrel::Tuppet
