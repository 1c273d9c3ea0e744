/*
 * Runs a cinema that gives prizes for adverts. A new building and a loaded one both start the ads
 * bridge, whose cycles replace the prizes through GenerateReward and whose timers fill the clock
 * and fire the public events. GiveReward hands out one prize, and the pause before the next advert
 * is started only when its window has closed. CheckAdCloudAsync compares prizes and adverts, and
 * while either is lacking it looks again after a delay.
 */
#include "buildings/game/luck/cinema_unit_behaviour.h"

#include "buildings/game/luck/attraction_window_params.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/lists.h"
#include "economy/game/reward_templates/reward_template_provider.h"
#include "kit/base/log.h"
#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "state/game/player_model.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/base_cloud_unit_component.h"

namespace Ombrel::Tuppet {

UNIT_BEHAVIOUR(CinemaUnitBehaviour, "Cinema", Home)

void CinemaUnitBehaviour::ParseSave(const Value& saved) {
    // Read before the bridge starts, because a new cycle may begin there and replace the prizes;
    // the other way round, the old ones would overwrite them.
    _data = ReadSave<CinemaUnitScheme>(saved);
    StartAdsBridge();
    CheckAdCloudAsync();
}

void CinemaUnitBehaviour::Setup() {
    StartAdsBridge();
    // Starting the bridge may already have begun a cycle and filled the list, which is then kept.
    if (_data.Rewards.empty()) GenerateReward();
    CheckAdCloudAsync();
}

void CinemaUnitBehaviour::Release() {
    // Asks the member and not AdsBridge(), which would make a bridge just to stop it.
    if (_adsBridge) _adsBridge->StopTimers();
    _bridgeEvents.Clear();
}

void CinemaUnitBehaviour::StartAdsBridge() {
    _bridgeEvents += AdsBridge().CycleStarted.On([this] { GenerateReward(); });
    _bridgeEvents += AdsBridge().RewardedVideoAvailabilityChangedEvent.On([this] {
        CheckAdCloudAsync();
        OnCapCooldown.Fire();
    });
    // Each value is stored before its event fires, so a window that opens between two ticks can
    // read the last one from the clock.
    AdsBridge().Initialize([this](int seconds) { CapTickEvent.Fire(_clock.Cap = seconds); },
                           [this](int seconds) { CycleTickEvent.Fire(_clock.Cycle = seconds); },
                           [this](float progress) { CapProgressEvent.Fire(_clock.CapProgress = progress); });
    // Comes last, so that the handlers above are in place if a cycle starts here.
    AdsBridge().CheckCycles();
}

void CinemaUnitBehaviour::OnClick() {
    const auto params = std::make_shared<AttractionWindowParams>();
    params->UnitBehaviour = *this;
    _signals->Fire(OpenWindowSignal{AttractionWindowParams::CinemaWindow, params});
}

// ---- The prizes

/// Those of the last entry that the player's level has reached. One below all entries gets the first.
const std::string& CinemaUnitBehaviour::RewardTemplates() const {
    // Static, because the caller gets a reference that must outlive this call.
    static const std::string None;
    const auto& entries = Settings().ByLevelConfigs;
    if (entries.empty()) return None;
    const CinemaSettingsScheme::CinemaByLevelConfig* reached = &entries.front();
    // The entries have to be sorted by rising level, as the last match wins: with entries for 1, 5
    // and 10, a player at level 7 ends up with that for 5.
    for (const auto& entry : entries)
        if (entry.Level <= _player->Level()) reached = &entry;
    return reached->Reward;
}

void CinemaUnitBehaviour::GenerateReward() {
    _data.Rewards.clear();
    std::vector<std::string> templates = Split(RewardTemplates(), ',');
    _random->Shuffle(templates);
    for (const std::string& id : templates) {
        // A prize holds a single item, so only the first pair of a generated reward is kept. A
        // template that yields nothing is logged and leaves the list one prize shorter.
        const std::optional<ItemPairs> reward = _revardProvider->GenerateReward(id);
        if (reward && !reward->empty())
            _data.Rewards.push_back({.Id = reward->front().first, .Count = reward->front().second});
        else
            Log::Error("TheaterUnitBehaviour: Can`r generate reward by template {0}", id);
    }
    Save(_data);
}

bool CinemaUnitBehaviour::HasRewardLeft() const {
    // An empty list counts as having nothing left, since all_of is true for it.
    return !std::ranges::all_of(_data.Rewards, &CinemaUnitScheme::Reward::Collected);
}

void CinemaUnitBehaviour::GiveReward(std::function<void()> onSeen) {
    std::vector<CinemaUnitScheme::Reward*> left;
    for (CinemaUnitScheme::Reward& reward : _data.Rewards)
        if (!reward.Collected) left.push_back(&reward);
    if (!left.empty()) {
        CinemaUnitScheme::Reward& taken = *GetRandomElement(*_random, left);
        // Marked and saved before the chest is shown, so that a game closed at that moment does
        // not offer the same prize again.
        taken.Collected = true;
        Save(_data);
        // The building may be gone by the time the window closes; then neither the timer nor
        // onSeen is run.
        const auto onClose = [self = Ref(this), onSeen = std::move(onSeen)] {
            if (!self) return;
            self->AdsBridge().TryStartNewTimer();
            self->CheckAdCloudAsync();
            onSeen();
        };
        _signals->Fire(
            RewardSignal(taken.Id, taken.Count, AttractionWindowParams::CinemaWindow).SetChest({}).SetOnClose(onClose));
    }
    CheckAdCloudAsync();
}

// ---- The cloud

void CinemaUnitBehaviour::CheckAdCloudAsync() {
    if (HasRewardLeft() && AdsBridge().CanShowAd()) return Tasks().Start(ShowCloudAsync());
    if (_cloud) _cloud->Disable();
    // The flag lets only one delayed check wait at a time, however many callers come through here.
    if (!std::exchange(_isRunningAdsCheckProcess, true)) Tasks().Start(CheckAdsWithDelayAsync());
}

Task<> CinemaUnitBehaviour::ShowCloudAsync() {
    if (!_cloud) _cloud = co_await GetCloudAsync("UnitAdCloud", [this] { OnClick(); });
    // The prize or the advert may have gone while the cloud was being fetched.
    if (_cloud && HasRewardLeft() && AdsBridge().CanShowAd()) _cloud->Enable();
}

Task<> CinemaUnitBehaviour::CheckAdsWithDelayAsync() {
    co_await Delay(1);
    // Cleared before the check, which could not start the next delay otherwise, and the looking
    // would end after one round.
    _isRunningAdsCheckProcess = false;
    CheckAdCloudAsync();
}

}  // namespace Ombrel::Tuppet
