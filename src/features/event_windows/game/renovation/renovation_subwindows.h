// The panels that the renovation window opens over its room.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/animation/state_animator.h"
#include "kit/canvas/controls/toggle.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/components/engine/subwindows/subwindow.h"

namespace Ombrel::Engine {
class RichTextCurvingTool;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

struct VariantPreviewInfo {
    SpriteRef sprite;
    Color color{1, 1, 1, 1};
};
RECORD(VariantPreviewInfo, sprite, color)

/// What the choice shows of a step: its looks, in the order of the balance.
struct StepPreviewInfo {
    std::vector<VariantPreviewInfo> variants;
};
RECORD(StepPreviewInfo, variants)

class RenovationChoiseItem : public Component {
public:
    /// The price is shown only for a look that has to be bought.
    void Init(const VariantPreviewInfo& look, const std::optional<ItemPair>& price);
    Toggle& Choice() const { return *toggle; }

private:
    void OnCreate() override;
    void SetState(bool isSelected);

    Ref<Toggle> toggle;
    Ref<Image> iconBack, icon, priceIcon;
    Ref<SceneObject> unselectedFrame, selectedFrame, price;
    Ref<Label> priceValue;
    Color unselectedBackColor, selectedBackColor;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(RenovationChoiseItem);
};
RECORD(RenovationChoiseItem, toggle, iconBack, icon, priceIcon, unselectedFrame, selectedFrame, price, priceValue,
       unselectedBackColor, selectedBackColor)

/// The choice of a look. Each opening ends with one call of `OnClose`.
class RenovationChoiseSubWindow : public Subwindow {
public:
    struct Choice {
        /// The one that the place has now.
        int Look = 0;
        const StepPreviewInfo* Previews = nullptr;
        /// The panel goes to the other side of the room.
        bool IsStepOnTheRight = false;
        /// None for a look that may be taken as it is. Missing for a step that is being bought: its first look is free.
        std::function<std::optional<ItemPair>(int look)> PriceOf;
        std::function<void(int look)> OnChange;
        /// Does the whole deed. The choice goes on when it says no; without it, it just ends.
        std::function<bool(int look)> Take;
        /// None when the player wants none of them.
        std::function<void(std::optional<int> look)> OnClose;
    };

    void Open(Choice choice);
    void Cancel() { Finish({}); }

private:
    void SetUp() override;
    /// The panel takes a moment to leave, in which no further tap may count.
    bool IsOpen() const { return _choice.OnClose != nullptr; }
    void AddItem(int index);
    void OnPicked(int index);
    std::optional<ItemPair> PriceOf(int index) const;
    void UpdateButtons();
    void Accept();
    void Finish(std::optional<int> look);

    Ref<Button> touchMask, cancelButton, selectButton, buyButton;
    Ref<RenovationChoiseItem> soutrceItem;
    Ref<SceneObject> _panel;  // stands on the right in the template
    Ref<SceneObject> _firstIsFree;
    Ref<PriceWatch> _priceWatch;
    std::string _selectRenovationItemSound;

    Choice _choice;
    int _selectedSkinIndex = 0;
    std::vector<Ref<RenovationChoiseItem>> _items;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(RenovationChoiseSubWindow);
};
RECORD_DERIVED(RenovationChoiseSubWindow, Subwindow, touchMask, cancelButton, selectButton, buyButton, soutrceItem,
               _panel, _firstIsFree, _priceWatch, _selectRenovationItemSound)

/// What the player sees of the room: all that can be done there, or the place alone.
enum class RenovationMode { Undefined, Home, Room, Character, Hairstyle };

class RenovationMenuSubwindow : public Subwindow {
public:
    void Open(RenovationMode mode, std::function<void(RenovationMode)> onSelect);
    void SetMode(RenovationMode mode);

private:
    Ref<Button> touchMask, modeButton;
    Ref<SceneObject> activeIcon, inactiveIcon;
    RenovationMode _mode = RenovationMode::Undefined;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(RenovationMenuSubwindow);
};
RECORD_DERIVED(RenovationMenuSubwindow, Subwindow, touchMask, modeButton, activeIcon, inactiveIcon)

/// A picture of the finished place, as from an album.
class CompleteSubwindow : public Component {
public:
    void Show(const CanvasRect& place, std::function<void()> onClose);
    /// Calls what `Show` was given.
    void Hide();
    /// For the animation, once the title has its size.
    void OnRebuildTitle();

private:
    Ref<StateAnimator> animator;
    Ref<Image> rawImage;
    Ref<RichTextCurvingTool> curvingTool;
    std::function<void()> _onClose;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(CompleteSubwindow);
};
RECORD(CompleteSubwindow, animator, rawImage, curvingTool)

}  // namespace Ombrel::Tuppet
