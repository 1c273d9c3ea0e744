#pragma once

#include "features/offers/game/specials/action_info_window_controller.h"
#include "offers/engine/specials/action_purchasing_worker.h"
#include "offers/engine/specials/actions_window_params.h"
#include "ui/components/engine/scrolling/appear_extension.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class ActionsManager;
class ActionsPublicModel;
class IWindowManager;
class PointNavigator;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ActionIconsGroupController;

/// Holds one page of the carousel, and makes those beside the middle smaller. Its entries are the pages' `Params`.
class ActionsScrollItem : public Item, public IAppearableItem {
public:
    void UpdateComponents() override;
    void Appear() override;
    void Disappear() override;

    /// The page's distance from the middle of the screen.
    void SetDistance(float distance);
    /// Null while the item is spare.
    ActionInfoWindowController* Page() const { return _page.Get(); }

private:
    /// Its template makes it as small as nothing, until the row lets its cards appear.
    Ref<SceneObject> _content;
    float scaleWidth = 600;
    Curve scaleCurve{{{0, 1, 0, -1}, {1, 0, -1, 0}}};
    float scaleFalloff = 0.3f;

    Ref<ActionInfoWindowController> _page;
    Tween _appearing;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(ActionsScrollItem);
};
RECORD(ActionsScrollItem, _content, scaleWidth, scaleCurve, scaleFalloff)

/// The special offers, one page for each action that runs. What is bought is booked by `ActionOffersBooking`; this only
/// shows the outcome.
class ActionsWindowController : public TypedWindowController<ActionsWindowParams> {
public:
    void Initialize() override;

private:
    using Action = ActionsPrivateModel::Action;

    void BeforeOpenHook() override;
    void BeforeCloseHook() override;
    void AfterCloseHook() override;

    /// Shows the page of this action, or if it has none, the one at the place `otherwise`. Closes the window when
    /// nothing is left to show.
    void Build(const std::string& actionId, int otherwise);
    /// Offers have come or gone. The player stays on the same page as long as it is there.
    void Rebuild();
    void OnScrollComplete();
    void ScalePages();
    void Select(int index);

    void OnBuyClick(const ActionOfferPublicScheme& offer);
    void OnBuyForHardClick(const ActionOfferPublicScheme& offer);
    void OnBuyFailed();
    /// A bought-out action may have brought a second reward.
    Task<> RebuildAfterRewards();

    Ref<CustomizableScroll> _carousel;
    Ref<PointNavigator> _dots;
    Ref<ActionIconsGroupController> _icons;

    bool _isRewardAwaited = false;
    std::vector<Action> _pages;
    int _centre = 0;
    ActionPurchasingWorker _purchasing;
    Inject<ActionsManager> _manager;
    Inject<ActionsPublicModel> _balance;
    Inject<IWindowManager> _windows;

    RECORD_FRIEND(ActionsWindowController);
};
RECORD_DERIVED(ActionsWindowController, BaseWindowController, _carousel, _dots, _icons)

}  // namespace Ombrel::Tuppet
