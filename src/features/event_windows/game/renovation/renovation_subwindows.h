// The panels that the renovation window opens over its room.
#pragma once

#include "balance/game/events/renovation_step_public_model.h"
#include "kit/animation/state_animator.h"
#include "kit/canvas/controls/toggle.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "state/game/events/renovation_events_model.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/components/engine/subwindows/subwindow.h"

namespace Ombrel::Engine {
class ITill;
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

/// The choice of a look. It is free for a step that is being bought; later a look that the player does not own yet has
/// its price. Each opening ends with one call of `OnSelect`; a price is paid right before that.
class RenovationChoiseSubWindow : public Subwindow {
public:
    struct Choice {
        bool IsFirst = false;
        RenovationStepScheme Step;
        const RenovationStepPublicScheme* PublicScheme = nullptr;
        const StepPreviewInfo* Previews = nullptr;
        /// The panel goes to the other side of the room.
        bool IsStepOnTheRight = false;
        /// Asked before a price is taken.
        std::function<bool()> CanBuy;
        std::function<void(int)> OnChange;
        std::function<void(bool isAccepted)> OnSelect;
    };

    void Open(Choice choice);
    void Cancel() { Finish(false); }

private:
    void SetUp() override;
    /// The panel takes a moment to leave, in which no further tap may count.
    bool IsOpen() const { return _choice.OnSelect != nullptr; }
    void AddItem(int index);
    void OnPicked(int index);
    /// None for a look that may be taken as it is.
    std::optional<ItemPair> PriceOf(int index) const;
    void UpdateButtons();
    void TryBuy();
    void Finish(bool isAccepted);

    Ref<Button> touchMask, cancelButton, selectButton, buyButton;
    Ref<RenovationChoiseItem> soutrceItem;
    Ref<SceneObject> _panel;  // stands on the right in the template
    Ref<SceneObject> _firstIsFree;
    Ref<PriceWatch> _priceWatch;
    std::string _selectRenovationItemSound;

    Choice _choice;
    int _selectedSkinIndex = 0;
    std::vector<Ref<RenovationChoiseItem>> _items;
    Inject<ITill> _till;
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
