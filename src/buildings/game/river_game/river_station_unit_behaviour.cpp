/*
 * Moves the landing between being ready and resting, and keeps its cloud, countdown and save in
 * step. A loaded save either leaves it ready or resumes the rest. The end of a game starts a rest,
 * and the end of the countdown or a paid speed-up makes it ready again. A click opens the window
 * that fits the state, and the window gets this behaviour as its owner.
 */
#include "buildings/game/river_game/river_station_unit_behaviour.h"

#include "balance/game/formulas/formulas_provider.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/raw_data_converter.h"
#include "core/game/currency_name.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "economy/engine/rewards/reward_pieces.h"
#include "kit/base/tasks/waits.h"
#include "state/game/player_model.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/transitions/curtain.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/base_cloud_unit_component.h"

namespace Ombrel::Tuppet {

UNIT_BEHAVIOUR(RiverStationUnitBehaviour, "RiverStation", Home)

void RiverStationUnitBehaviour::ParseSave(const Value& saved) {
    _data = ReadSave<RiverStationUnitScheme>(saved);
    // Ready is the starting point, and stays if the rest is over. Otherwise the lines below turn
    // it back, and the cloud just asked for is no longer wanted.
    BeReady();
    if (_data.GameEndTime.IsOver(_time->CurrentTime(), Settings().TimeToNextGame)) return;
    _state = RiverStationState::Timer;
    UpdateCloud(false);
    _timer.Start(_data.GameEndTime, Settings().TimeToNextGame, [this] { BeReady(); });
}

// A countdown of a landing that is no longer shown must not write over the one that is.
void RiverStationUnitBehaviour::Release() {
    _timer.Stop();
    _opening.Clear();
    UpdateCloud(false);
}

void RiverStationUnitBehaviour::BeReady() {
    _state = RiverStationState::Ready;
    UpdateCloud(true);
}

void RiverStationUnitBehaviour::UpdateCloud(bool isShown) {
    // The cloud arrives later than it is asked for, so the latest wish is kept for ShowCloudAsync
    // to read.
    _isCloudWanted = isShown;
    if (isShown) return Tasks().Start(ShowCloudAsync());
    if (_cloud) _cloud->Disable();
}

Task<> RiverStationUnitBehaviour::ShowCloudAsync() {
    _cloud = co_await GetCloudAsync("UnitRiverStationCloud", [this] { OnClick(); });
    // The wish may have changed during the wait. Without this test a cloud could appear over a
    // landing that rests or has been released.
    if (_cloud && _isCloudWanted) _cloud->Enable();
}

// ---- The game

ItemPairs RiverStationUnitBehaviour::ChipRewards() const {
    ItemPairs rewards;
    // Each setting gives one pair, and their order is kept: the first is for a chip of the first
    // level. An entry without a pair makes `at` throw.
    for (const std::string& raw : Settings().ChipRewards)
        rewards.push_back(RawDataConverter::ToStringIntPairs(raw).at(0));
    return _pay.Of(std::move(rewards), Settings().GrowsFrom, _player->Level());
}

void RiverStationUnitBehaviour::StartGame() {
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::Minigame2048Start).Add(EventParams::ID, GameId));
}

void RiverStationUnitBehaviour::SaveGame(int movesLeft, std::vector<int> board) {
    _data.GameMovesCount = movesLeft;
    _data.GameSave = std::move(board);
    Save(_data);
}

void RiverStationUnitBehaviour::EndGame(int movesMade, const ItemPairs& rewards) {
    _state = RiverStationState::Timer;
    // Replaces the whole record, so the moves and the board of the finished game go with it and it
    // can't be resumed from the save.
    _data = {.GameEndTime = _time->CurrentTime()};
    Save(_data);
    _ledger->Record(PiecesOf(rewards), RewardSignal(rewards, Minigame2048WindowParams::WindowName));
    UpdateCloud(false);
    _timer.Start(_data.GameEndTime, Settings().TimeToNextGame, [this] { BeReady(); });
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::Minigame2048Finish)
                              .Add(EventParams::ID, GameId)
                              .Add(EventParams::MovesCount, movesMade)
                              .Add(EventParams::ItemsGet, rewards));
}

// Worked out from the time left at each call, so a price shown earlier may differ from the one
// taken.
int RiverStationUnitBehaviour::SpeedUpPrice() const { return _formulas->GetSpeedUpCost(_timer.TimeLeft()); }

bool RiverStationUnitBehaviour::SpeedUp() {
    // Payment comes first. If it fails, the rest and the save stay as they are.
    if (!_till->Take({{CurrencyName::Hard, SpeedUpPrice()}}, Minigame2048WindowParams::WindowName)) return false;
    _timer.Stop();
    // Saved as 0, so that the next load finds no rest to resume.
    _data.GameEndTime = 0;
    Save(_data);
    BeReady();
    return true;
}

// ---- The windows

void RiverStationUnitBehaviour::OnClick() {
    if (_state == RiverStationState::Ready) return ShowMinigameWindow();
    const auto params = std::make_shared<Minigame2048TimerWindowParams>();
    params->Owner = this;
    _signals->Fire(OpenWindowSignal{Minigame2048TimerWindowParams::WindowName, params});
}

void RiverStationUnitBehaviour::ShowMinigameWindow() {
    // Further clicks are ignored while an opening is under way.
    if (_opening.IsEmpty()) _opening.Start(ShowMinigameWindowAsync());
}

Task<> RiverStationUnitBehaviour::ShowMinigameWindowAsync() {
    // Lives in the coroutine until the opening has ended. The window is asked for only once the
    // curtain is drawn.
    Curtain clouds;
    co_await clouds.DrawAsync();
    const auto params = std::make_shared<Minigame2048WindowParams>();
    params->Owner = this;
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    co_await _windows->OpenAsync({Minigame2048WindowParams::WindowName, params}, Curtain::PatienceSeconds);
}

}  // namespace Ombrel::Tuppet
