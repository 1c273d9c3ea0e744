// The window of the river game, and the one that shows how long its players still rest.
#include "assets/game/sfx.h"
#include "buildings/game/river_game/river_station_unit_behaviour.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/currency_name.h"
#include "features/collections/game/river_game/minigame_2048_reward_subwindow.h"
#include "kit/device/input.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/items/two_line_timer_component.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

/// Plays one game, over any number of openings: the landing keeps its board and its moves.
class Minigame2048WindowController : public TypedWindowController<Minigame2048WindowParams> {
public:
    /// On the reward it collects. While that comes, nothing closes the window.
    void OnBackKey() override { _canCloseByEsc ? TypedWindowController::OnBackKey() : _rewardPanel->Collect(); }

private:
    // Relies on BeforeOpenHook, which throws when there is no Owner, so it must not be called
    // before that check.
    RiverStationUnitBehaviour& Owner() const { return *static_cast<const Minigame2048WindowParams&>(*_params).Owner; }

    void BeforeOpenHook() override {
        if (!CustomParams().Owner) throw std::logic_error("The window has no river landing");
        KeepWhileOpen(_input->KeepToOneFinger());
        // The end of a game leaves this false, and the next opening would otherwise send the back
        // key to the reward panel.
        _canCloseByEsc = true;

        _chipRewards = Owner().ChipRewards();
        // The lists may differ in length; only the entries that both have are set.
        for (std::size_t i = 0; i < std::min(_legend.size(), _chipRewards.size()); ++i)
            _legend[i]->SetReward(_chipRewards[i]);

        _board->Clear();
        // These subscriptions last for one opening. Kept longer, they would pile up and each event
        // would be handled several times.
        KeepWhileOpen(_board->OnMovesCountChanged.On([this] { OnMovesChanged(); }));
        KeepWhileOpen(_board->OnGameEnded.On([this] { OnGameEnded(); }));
        KeepWhileOpen(_rewardPanel->OnHide.On([this] { FireClose(); }));
        _touchMask->SetActive(false);
        _noMoreMoves->SetActive(false);
        // Also drops totals and views of an earlier opening, so that CollectLeft can't pay out an
        // old game.
        _rewardPanel->Init();
        PlayWindowSound(SFX::UI().Renovation.Window);
    }

    void AfterOpenHook() override {
        RiverStationUnitBehaviour& landing = Owner();
        // A copy, because the landing's data is written again by SaveGame below, while the board
        // still needs the old state to start from.
        const std::vector<int> saved = landing.Data().GameSave;
        const int moves = landing.Data().GameMovesCount;
        _board->chipSecondLevelPeriod = landing.Settings().ChipSecondLevelPeriod;
        // An empty save means a new game, and only then is the landing told of a start. With 12
        // moves saved the board goes on with 12; with 0 it gets the full number from the settings.
        if (saved.empty()) landing.StartGame();
        _board->StartGame(moves > 0 ? moves : landing.Settings().MovesCount, saved);
        // Saved before the first move, so that closing the window right away brings back the same
        // board.
        landing.SaveGame(_board->MovesCount(), _board->GetChipsSave());
        _movesText->SetText(std::to_string(_board->MovesCount()));
    }

    void OnMovesChanged() {
        // The last move is not saved here. A save with 0 moves would be read by AfterOpenHook as
        // one that deserves the full number again; the finished game goes to the landing through
        // EndGame instead.
        if (_board->MovesCount() > 0 && !_board->GetChips().empty())
            Owner().SaveGame(_board->MovesCount(), _board->GetChipsSave());
        // Quick moves would otherwise leave two pulses pulling at the same scale. The text changes
        // while it is smallest, and reads the count at that moment, so it shows the latest one.
        _pulse.Kill();
        SceneObject& text = _movesText->Object();
        _pulse = Tween::Sequence()
                     .Then(ScaleTo(text, {0.5f, 0.5f}, 0.1f).Eased(Ease::OutCubic))
                     .Then(Tween::Call(*this, [this] { _movesText->SetText(std::to_string(_board->MovesCount())); }))
                     .Then(ScaleTo(text, {1, 1}, 0.2f).Eased(Ease::OutBack))
                     .Play();
    }

    // ---- The end of the game

    void OnGameEnded() {
        ItemPairs payments;
        // Level 1 pays the first entry of _chipRewards, and zeros pay nothing: a save of 2, 0, 1
        // gives the second entry, then the first. The reward panel matches this list with
        // GetChips() by index, so both have to come in the same order. A level beyond the rewards
        // throws.
        for (const int level : _board->GetChipsSave())
            if (level > 0) payments.push_back(_chipRewards.at(level - 1));
        const ItemPairs totals = Minigame2048RewardSubwindow::Total(payments);
        // From here on the back key asks the panel to collect, which does nothing until the totals
        // are on show.
        _canCloseByEsc = false;
        _touchMask->SetActive(true);
        // The landing gets the number of moves made, not those left: with 30 in the settings and 4
        // left, that is 26. It gets the totals before any animation runs, so closing early can't
        // change what was won.
        Owner().EndGame(Owner().Settings().MovesCount - _board->MovesCount(), totals);
        _rewardPanel->Expect(totals);
        OpeningTasks().Start(ShowEndAsync(std::move(payments)));
    }

    Task<> ShowEndAsync(ItemPairs payments) {
        _noMoreMoves->SetActive(true);
        _noMoreMoves->SetLocalScale({0, 0});
        // The message takes 0.5 + 0.6 + 1 + 0.4 = 2.5 seconds in all, and only then do the chips
        // begin to turn.
        co_await Tween::Sequence()
            .Then(Tween::Wait(0.5f))
            .Then(ScaleTo(*_noMoreMoves, {1, 1}, 0.6f).Eased(Ease::OutBack))
            .Then(Tween::Wait(1))
            .Then(ScaleTo(*_noMoreMoves, {0, 0}, 0.4f).Eased(Ease::InCubic))
            .Play();
        _rewardPanel->ShowRewards(_board->GetChips(), std::move(payments));
    }

    // ---- Closing

    void BeforeCloseHook() override { _board->StopGame(); }

    void AfterCloseHook() override {
        // Completed rather than killed, so that the label isn't left at half size for the next
        // opening.
        _pulse.Complete();
        // After a normal collect the totals are empty and nothing flies. They are also empty when
        // the window closes in the middle of a game.
        _rewardPanel->CollectLeft();
        FadeSfx();
    }

    Ref<Minigame2048> _board;
    Ref<Label> _movesText;
    std::vector<Ref<Minigame2048LegendItem>> _legend;
    Ref<SceneObject> _touchMask;
    Ref<SceneObject> _noMoreMoves;
    Ref<Minigame2048RewardSubwindow> _rewardPanel;

    // The entry at index n belongs to chips of level n + 1.
    ItemPairs _chipRewards;
    bool _canCloseByEsc = true;
    Tween _pulse;
    Inject<Input> _input;

    RECORD_FRIEND(Minigame2048WindowController);
};
RECORD_DERIVED(Minigame2048WindowController, BaseWindowController, _board, _movesText, _legend, _touchMask,
               _noMoreMoves, _rewardPanel)
COMPONENT(Minigame2048WindowController)

/// Sells the rest of the rest.
class Minigame2048TimerWindowController : public TypedWindowController<Minigame2048TimerWindowParams> {
    void Initialize() override {
        _playButton->SetOnlyListener([this] { Play(); });
    }

    void BeforeOpenHook() override {
        if (!CustomParams().Owner) throw std::logic_error("The window has no river landing");
        Countdown& rest = CustomParams().Owner->Timer();
        const bool isOver = CustomParams().Owner->State() == RiverStationState::Ready;
        ShowState(isOver);
        // Fills the clock and the price at once, without waiting for the first tick.
        OnTick(isOver ? 0 : rest.TimeLeft());
        KeepWhileOpen(rest.SubscribeToTick([this](int secondsLeft) { OnTick(secondsLeft); }));
        KeepWhileOpen(rest.SubscribeToFinish([this] { OnFinish(); }));
    }

    // Shows hours and minutes from one hour up, and minutes and seconds below that: 3725 gives 01
    // and 02, 125 gives 02 and 05.
    void OnTick(int secondsLeft) {
        const int hours = secondsLeft / 3600, minutes = secondsLeft / 60 % 60;
        const auto twoDigits = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
        _left->SetText(twoDigits(hours > 0 ? hours : minutes));
        _right->SetText(twoDigits(hours > 0 ? minutes : secondsLeft % 60));
        _leftUnit->Localize(hours > 0 ? "hours_reduct" : "minutes_reduct");
        _rightUnit->Localize(hours > 0 ? "minutes_reduct" : "seconds_reduct");
        // Switching at each tick makes the dots blink; at zero they stay on.
        _dots->SetActive(secondsLeft < 1 || !_dots->IsActive());
        // Asks for the landing's state when it is called, not when the price is shown, so it turns
        // false as soon as the boat is in.
        const auto isResting = [this] { return CustomParams().Owner->State() != RiverStationState::Ready; };
        // The price is asked for again at each tick, so the button follows whatever the landing
        // wants for the time left.
        _speedUpButton->ShowPrice("river:play_now", {CurrencyName::Hard, CustomParams().Owner->SpeedUpPrice()},
                                  {[this] { SpeedUp(); }, isResting});
    }

    void OnFinish() {
        // Sets the clock to zero before ShowState hides it and brings the play button.
        OnTick(0);
        ShowState(true);
    }

    void ShowState(bool isOver) {
        _message->Localize(isOver ? "river:arrived" : "river:rest");
        _clock->SetActive(!isOver);
        _cargo->SetActive(isOver);
        _speedUpButton->Object().SetActive(!isOver);
        _playButton->Object().SetActive(isOver);
    }

    void SpeedUp() {
        // When the landing refuses, the window stays open as it is.
        if (CustomParams().Owner->SpeedUp()) Play();
    }

    void Play() {
        // The landing is copied out of the parameters before the close, so that nothing after it
        // depends on them. It is checked again because it may be gone by then.
        const Ref landing = CustomParams().Owner;
        FireClose();
        if (landing) landing->ShowMinigameWindow();
    }

    Ref<BindLocale> _message;
    Ref<Label> _left;
    Ref<Label> _right;
    Ref<BindLocale> _leftUnit;
    Ref<BindLocale> _rightUnit;
    Ref<SceneObject> _dots;
    /// One is shown while the boat is on its way, and the other when it is in.
    Ref<SceneObject> _clock, _cargo;
    Ref<BaseViewContentButton> _speedUpButton;
    Ref<Button> _playButton;

    RECORD_FRIEND(Minigame2048TimerWindowController);
};
RECORD_DERIVED(Minigame2048TimerWindowController, BaseWindowController, _message, _left, _right, _leftUnit, _rightUnit,
               _dots, _clock, _cargo, _speedUpButton, _playButton)
COMPONENT(Minigame2048TimerWindowController)

}  // namespace Ombrel::Tuppet
