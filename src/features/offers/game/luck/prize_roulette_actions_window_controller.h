#pragma once

#include "features/offers/game/luck/disco_paty_window_controller.h"
#include "hud/game/icons/action_icons_group_controller.h"
#include "offers/engine/luck/prize_roulette_actions_manager.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Tuppet {

/// Shows the running prize roulettes that have prizes left, one to a page. Each page is the template that the balance
/// names, with a `DiscoPatyWindowController`.
class PrizeRouletteActionsWindowController : public TypedWindowController<PrizeRouletteWindowParams> {
private:
    void Initialize() override;
    void BeforeOpenHook() override;
    void AfterCloseHook() override;

    void RebuildContent(const std::string& actionToShow);
    void ShowOtherOffers(const std::string& shown);
    int GetWindowIndexToShow(const std::string& actionToShow);
    void OnActionsRefreshSignal();
    Task<> RefreshAsync();
    /// The town falls silent, and there is other music here.
    void SetupAmbientSounds(bool enableGlobal);

    Ref<HorizontalScrollWithDots> _scrollSystem;
    /// Stands in for the pages when everything is won.
    Ref<SceneObject> _allWon;
    Ref<ActionIconsGroupController> _actionIconsGroupController;

    std::vector<Ref<DiscoPatyWindowController>> _pages;
    PrizeRouletteActionsObserver::Actions _actions;
    TaskScope _refreshing;
    Inject<PrizeRouletteActionsManager> _manager;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(PrizeRouletteActionsWindowController);
};
RECORD_DERIVED(PrizeRouletteActionsWindowController, BaseWindowController, _scrollSystem, _allWon,
               _actionIconsGroupController)

}  // namespace Ombrel::Tuppet
