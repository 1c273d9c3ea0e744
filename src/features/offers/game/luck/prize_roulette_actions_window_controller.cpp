/*
 * Builds a page for each unfinished roulette and puts the pages into a scroll, or shows a
 * replacement when none are left. Opening and refreshing share the same rebuilding, which destroys
 * the old pages and makes new ones from the manager's current list. The actions and the pages are
 * kept in the same order, so the scroll's index serves for both. A refresh waits for running
 * spins, and closing the window cancels that wait.
 */
#include "features/offers/game/luck/prize_roulette_actions_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "balance/engine/offers/prize_roulette_public_model.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/offer_signals.h"
#include "core/game/game_config.h"
#include "core/game/halvyn_game_events.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Tuppet {

COMPONENT(PrizeRouletteActionsWindowController)

void PrizeRouletteActionsWindowController::Initialize() { _scrollSystem->Initialize(); }

void PrizeRouletteActionsWindowController::BeforeOpenHook() {
    // Comes first, because the check for a free spin below reads the pages that this builds.
    RebuildContent(CustomParams().ActionToShowOnStart);
    KeepWhileOpen(_signals->On<RefreshPrizeRouletteActionsSignal>([this] { OnActionsRefreshSignal(); }));
    SetupAmbientSounds(false);
    // This starts the lesson, which promises a free spin.
    if (!_pages.empty() && _pages.at(_scrollSystem->GetCurrentIndex())->IsFree())
        _signals->FireGuarded(GameEventSignal(HalvynGameEvents::OpenPrizeRoulette));
}

void PrizeRouletteActionsWindowController::AfterCloseHook() {
    // A refresh that is still waiting must not rebuild the pages of a closed window.
    _refreshing.Clear();
    // The pages are only told of the closing. They stay until the next rebuilding destroys them.
    for (const auto& page : _pages) page->OnCloseParentWindowHook();
    SetupAmbientSounds(true);
}

void PrizeRouletteActionsWindowController::RebuildContent(const std::string& actionToShow) {
    // The exchange empties the member before the first page is destroyed, so nothing can reach a
    // dying page through it.
    for (const auto& page : std::exchange(_pages, {})) page->Object().Destroy();

    // One page is added for each of these, in this order, so _pages[i] always belongs to
    // _actions[i]. GetWindowIndexToShow() and RefreshAsync() rely on it.
    _actions = _manager->GetUncompletedSortedActionPrivateSchemes();
    std::vector<IHorisontalScrollWithDotsElement*> elements;
    for (const auto& action : _actions) {
        const PrizeRoulettePublicScheme& roulette = *_manager->GetPrizeRoulettePublicScheme(action->Id);
        SceneObject* view = _templates->Instantiate(roulette.WindowPath, _scrollSystem->PagesParent());
        if (!view) throw std::runtime_error(Format("There is no view {0}", roulette.WindowPath));
        DiscoPatyWindowController& page = *view->Get<DiscoPatyWindowController>();
        // The callback holds its own copy of the id, as the list of actions is replaced by the
        // next rebuilding.
        page.Init(action->Id, _manager->ActionsObserver().GetActionTimer(action->Id),
                  [this, id = action->Id] { ShowOtherOffers(id); });
        _pages.push_back(page);
        elements.push_back(&page);
    }

    _allWon->SetActive(_pages.empty());
    _scrollSystem->Object().SetActive(!_pages.empty());
    // An empty scroll is never set up or asked to select. The other offers are still shown on this
    // path, where no page could ask for them.
    if (_pages.empty()) return ShowOtherOffers(actionToShow);
    _scrollSystem->SetupContent({elements}, 0);
    _scrollSystem->SelectElement(GetWindowIndexToShow(actionToShow), true);
    // Also reached by a refresh, so pages made while the window is already open get their opening
    // hook too.
    for (const auto& page : _pages) page->OnBeforeOpenParentWindowHook();
}

void PrizeRouletteActionsWindowController::ShowOtherOffers(const std::string& shown) {
    _actionIconsGroupController->Init(PrizeRouletteWindowParams::WindowName, shown);
}

int PrizeRouletteActionsWindowController::GetWindowIndexToShow(const std::string& actionToShow) {
    const auto action = std::ranges::find(_actions, actionToShow, [](const auto& each) { return each->Id; });
    // An id that is empty or no longer listed leads to the first page.
    return action == _actions.end() ? 0 : static_cast<int>(action - _actions.begin());
}

void PrizeRouletteActionsWindowController::OnActionsRefreshSignal() {
    // Signals that arrive during a spin replace the waiting refresh, so several of them lead to a
    // single rebuilding.
    _refreshing.Clear();
    _refreshing.Start(RefreshAsync());
}

/// Once no spin runs and its prize has been seen. The player stays on his page, if that is still there.
Task<> PrizeRouletteActionsWindowController::RefreshAsync() {
    // With no pages the condition holds at once.
    co_await Until([this] { return std::ranges::none_of(_pages, &DiscoPatyWindowController::InLotteryProcess); });
    if (_manager->GetUncompletedSortedActionPrivateSchemes().empty()) co_return FireClose();
    // The index is looked up in the old list, which still matches the pages on screen. The
    // conditional yields a temporary string, so the id outlives the replacement of _actions inside
    // the call.
    RebuildContent(_pages.empty() ? "" : _actions.at(_scrollSystem->GetCurrentIndex())->Id);
}

void PrizeRouletteActionsWindowController::SetupAmbientSounds(bool enableGlobal) {
    _soundAdapter->PlayMusic(enableGlobal ? ISoundAdapter::GamePlaylist : "PrizeRoulette");
    _soundAdapter->SetAmbientsEnabled({GameConfig::CityAmbientSoundKey, GameConfig::SeaAmbientSoundKey}, enableGlobal);
}

}  // namespace Ombrel::Tuppet
