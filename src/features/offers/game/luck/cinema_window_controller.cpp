/*
 * Draws the cinema's prizes, its two timers and the advert button, and asks for an advert on a
 * click. Opening lets the bridge check its cycles, draws the present state and then subscribes to
 * changes. RefreshSlots redraws the prizes and ends with RefreshAdvert, which settles what the
 * button area shows. The reward for an advert is given by the cinema, and the window merely
 * redraws afterwards.
 */
#include "features/offers/game/luck/cinema_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(CinemaWindowSlot)
COMPONENT(CinemaWindowController)

void CinemaWindowSlot::Setup(SpriteRef icon, int count, bool isWon) {
    _effect->SetActive(!isWon);
    _check->SetActive(isWon);
    _icon->SetSprite(icon);
    _icon->SetAlpha(isWon ? 0.5f : 1);
    // A won prize hides its count, so the 0 passed by SetupAsCheck is not seen.
    _count->Object().SetActive(!isWon);
    _count->SetText("x" + ConvertToCashForm(count));
}

void CinemaWindowController::Initialize() {
    Keep(_watchButton->Clicked.On([this] { OnWatchClick(); }));
}

CinemaUnitBehaviour& CinemaWindowController::Cinema() const {
    // The cast throws std::bad_cast if the unit is not a cinema. A null unit has to be ruled out
    // earlier, as BeforeOpenHook does.
    return dynamic_cast<CinemaUnitBehaviour&>(*static_cast<const AttractionWindowParams&>(*_params).UnitBehaviour);
}

void CinemaWindowController::BeforeOpenHook() {
    if (!CustomParams().UnitBehaviour) throw std::logic_error("The window has no cinema");
    CinemaUnitBehaviour& cinema = Cinema();
    // Comes before the rewards are read, so that RefreshSlots already draws whatever this check
    // changes; CycleStarted is not yet subscribed at this point.
    cinema.AdsBridge().CheckCycles();
    RefreshSlots();
    // The present values are drawn at once, so the texts need not wait for the first tick.
    ShowCycleTimer(cinema.Clock().Cycle);
    ShowCapTimer(cinema.Clock().Cap);
    _capProgress->SetShare(cinema.Clock().CapProgress);

    KeepWhileOpen(cinema.CycleTickEvent.On([this](int seconds) { ShowCycleTimer(seconds); }));
    KeepWhileOpen(cinema.CapTickEvent.On([this](int seconds) { ShowCapTimer(seconds); }));
    KeepWhileOpen(cinema.CapProgressEvent.On([this](float progress) { _capProgress->SetShare(progress); }));
    KeepWhileOpen(cinema.OnCapCooldown.On([this] { RefreshAdvert(); }));
    KeepWhileOpen(cinema.AdsBridge().CycleStarted.On([this] { RefreshSlots(); }));
    PlayWindowSound(SFX::UI().Cinema.CinemaMechanicWindow);
}

void CinemaWindowController::AfterCloseHook() { FadeSfx(); }

// ---- What it shows

void CinemaWindowController::RefreshAdvert() {
    const bool canWatch = Cinema().AdsBridge().CanShowAd();
    // An empty reward list also counts as all won.
    const bool isAllWon = std::ranges::all_of(Cinema().Rewards(), &CinemaUnitScheme::Reward::Collected);
    _buttonAndTimer->SetActive(!isAllWon);
    _allCollected->SetActive(isAllWon);
    _watchButton->Object().SetActive(canWatch);
    // While a prize is left, one of the two descriptions shows, depending on canWatch; once all
    // are won, both are hidden.
    _watchDescription->SetActive(canWatch && !isAllWon);
    _timerDescription->SetActive(!canWatch && !isAllWon);
    _capTimer->SetActive(!canWatch && !Cinema().AdsBridge().IsCapMax());
}

void CinemaWindowController::RefreshSlots() {
    const std::vector<CinemaUnitScheme::Reward>& rewards = Cinema().Rewards();
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        // With six slots and four rewards, slots 4 and 5 are hidden. Rewards beyond the number of
        // slots are not drawn.
        _slots[i]->Object().SetActive(i < rewards.size());
        if (i >= rewards.size()) continue;
        const SpriteRef icon = _atlases->GetSprite(rewards[i].Id, "items");
        rewards[i].Collected ? _slots[i]->SetupAsCheck(icon) : _slots[i]->SetupAsItem(icon, rewards[i].Count);
    }
    // The button area depends on the same Collected flags, so it is redrawn along with the slots.
    RefreshAdvert();
}

void CinemaWindowController::ShowCapTimer(int secondsLeft) {
    _capTimerText->SetText(_times->SecondsToStringLocalized(secondsLeft, true));
}

void CinemaWindowController::ShowCycleTimer(int secondsLeft) {
    _cycleTimerText->SetText(_times->SecondsToStringLocalized(secondsLeft, true));
}

// ---- The advert

void CinemaWindowController::OnWatchClick() {
    CinemaUnitBehaviour& cinema = Cinema();
    // The window may be gone or closed by the time this runs. A closed one needs no redraw,
    // because BeforeOpenHook draws everything again.
    const auto refresh = [window = Ref(this)] {
        if (window && window->State() != WindowStatesEnum::Closed) window->RefreshSlots();
    };
    // A watched advert pays whatever has become of the window. The bridge belongs to the cinema, and calls nobody after
    // that has gone.
    const auto give = [&cinema, refresh](const std::string&) {
        // The same refresh is also handed to the cinema. Running it more than once merely redraws
        // the current state.
        cinema.GiveReward(refresh);
        refresh();
    };
    // The point lies 50 units above the button's origin in its own coordinates, turned into world
    // coordinates for the refusal.
    const Vec2 aboveButton = _watchButton->Object().ToWorld().Point({0, 50});
    cinema.AdsBridge().ShowAd(give, nullptr, cinema.AdsBridge().RefusalAt(aboveButton));
}

}  // namespace Ombrel::Tuppet
