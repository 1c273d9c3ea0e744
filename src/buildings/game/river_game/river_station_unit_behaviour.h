// The river landing with its game of chips. The rules are in src/features/collections/game/river_game.
#pragma once

#include "balance/game/rewards/growing_pay.h"
#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/saved_moment.h"
#include "core/engine/utility/item_pairs.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {
class ITill;
class RewardLedger;
class IWindowManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class FormulasProvider;
class PlayerModel;

struct RiverStationSettingsScheme : BaseSettingsScheme {
    /// The seconds of rest after a game.
    int TimeToNextGame = 0;
    int MovesCount = 0;
    /// Every so many chips, one comes as a second.
    int ChipSecondLevelPeriod = 0;
    /// What a chip pays at the end, by its level from the first on, as "5:coins".
    std::vector<std::string> ChipRewards;
    /// The level for which their coins are named. Beyond it they grow with the average order.
    int GrowsFrom = 0;
};
RECORD_DERIVED(RiverStationSettingsScheme, BaseSettingsScheme, TimeToNextGame, MovesCount, ChipSecondLevelPeriod,
               ChipRewards, GrowsFrom)

struct RiverStationUnitScheme {
    /// 0 when there is nothing to rest from.
    SavedMoment GameEndTime;
    /// Those that are left in the game in progress, and its board. Without a game they are 0 and empty.
    int GameMovesCount = 0;
    std::vector<int> GameSave;
};
RECORD(RiverStationUnitScheme, GameEndTime, GameMovesCount, GameSave)

enum class RiverStationState { Ready, Timer };

/// Keeps the game in progress, and lets the player rest between two games. A cloud calls him when he can play.
class RiverStationUnitBehaviour : public TypedUnitBehaviour<RiverStationSettingsScheme> {
public:
    static constexpr auto GameId = "Minigame2048";

    RiverStationState State() const { return _state; }
    const RiverStationUnitScheme& Data() const { return _data; }
    /// Counts down the rest between two games.
    Countdown& Timer() { return _timer; }

    /// What a chip pays to this player, by its level from the first on.
    ItemPairs ChipRewards() const;
    /// Reports a new game.
    void StartGame();
    void SaveGame(int movesLeft, std::vector<int> board);
    /// The rewards are the player's when it returns. Their icons fly when the window is ready.
    void EndGame(int movesMade, const ItemPairs& rewards);
    /// Ends the rest, for its price.
    bool SpeedUp();
    int SpeedUpPrice() const;
    /// Behind a curtain of clouds.
    void ShowMinigameWindow();

    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

private:
    void ParseSave(const Value& saved) override;
    void Setup() override { BeReady(); }
    void Release() override;

    void BeReady();
    void UpdateCloud(bool isShown);
    Task<> ShowCloudAsync();
    Task<> ShowMinigameWindowAsync();

    RiverStationUnitScheme _data;
    RiverStationState _state = RiverStationState::Ready;
    Countdown _timer;
    Ref<BaseCloudUnitComponent> _cloud;
    bool _isCloudWanted = false;
    TaskScope _opening;
    Inject<ITill> _till;
    Inject<FormulasProvider> _formulas;
    Inject<IWindowManager> _windows;
    Inject<RewardLedger> _ledger;
    Inject<TimeManager> _time;
    Inject<PlayerModel> _player;
    GrowingPay _pay;
};

/// For the game's window, and for the one that shows how long the rest still lasts.
struct Minigame2048WindowParams : BaseWindowParams {
    static constexpr auto WindowName = "Minigame2048/Minigame2048Window";

    Ref<RiverStationUnitBehaviour> Owner;
};
struct Minigame2048TimerWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "Minigame2048/Minigame2048TimerWindow";

    Ref<RiverStationUnitBehaviour> Owner;
};

}  // namespace Ombrel::Tuppet
