#pragma once

#include "buildings/game/trading_post/trading_post_windows.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/buttons/selectable_button.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/components/game/cells/item_descriptions.h"
#include "ui/windows/engine/i_highlightable_window.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

/// One good on a cart. A tap takes it, and so does a finger that slides over it.
class TradingPostColelctableReward : public Component, public IUITutorialTarget {
public:
    /// `onCollect` is called once at most.
    void Init(const ItemPair& reward, std::function<void()> onCollect);
    Vec2 GetRewardPosition() const { return _materialImage->Object().WorldPosition(); }

    Action OnClick() override { return ClickOn(_button.Get()); }
    Action OnSelect() override { return OnClick(); }

private:
    void Collect();

    Ref<Image> _materialImage;
    Ref<SelectableButton> _button;
    Ref<Label> _titleText, _amountTxt;
    /// What shows until the good is taken, and what shows after that.
    Ref<SceneObject> _fullLook, _collectedLook;

    std::function<void()> _onCollect;
    ItemDescriptions _descriptions;

    RECORD_FRIEND(TradingPostColelctableReward);
};
RECORD(TradingPostColelctableReward, _materialImage, _button, _titleText, _amountTxt, _fullLook, _collectedLook)

/// Hands out what a cart has brought, good by good, and frees the cart with the last. What is left waits for the next
/// opening.
class TradingPostUnloadWindow : public TypedWindowController<TradingPostUnloadWindowParams>,
                                public IHighlightableWindow {
    void BeforeOpenHook() override;
    void AfterCloseHook() override;
    void OnCollect(const std::string& good, TradingPostColelctableReward& cell);

    Ref<Label> _titleTxt;
    /// Switched off; each cell is a copy of it.
    Ref<TradingPostColelctableReward> _rewardItemPrefab;
    Ref<SceneObject> _rewardItemsContainerTransform;
    /// For a cart with goods, and for one that has found nothing.
    std::vector<Ref<SceneObject>> _loadedViews, _emptyViews;

    std::vector<Ref<TradingPostColelctableReward>> _rewards;

    RECORD_FRIEND(TradingPostUnloadWindow);
};
RECORD_DERIVED(TradingPostUnloadWindow, BaseWindowController, _titleTxt, _rewardItemPrefab,
               _rewardItemsContainerTransform, _loadedViews, _emptyViews)

}  // namespace Ombrel::Tuppet
