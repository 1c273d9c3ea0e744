/*
 * Runs a crop through sowing, growing and reaping, with the saved crop and the countdown together
 * giving the state. Plant stores the crop and starts the timer, the timer reports progress and
 * then marks the crop ripe, and Harvest pays the reward and empties the soil. A tap highlights the
 * unit and opens the window for its state, and the end of the highlight decides whether that
 * window closes. The crop must be set before the timer starts, because StartTimer reads both the
 * plant and its start time from it. Field units add a worker that follows the same progress.
 */
#include "buildings/engine/fields/base_grower_behaviour.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/rewards/default_reward_action_component.h"
#include "economy/engine/rewards/resource_target_component.h"
#include "events/engine/events_point_aggregator.h"
#include "kit/scene/world/camera.h"
#include "map/engine/ambient_random.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "units/engine/behaviours/highlight_unit_behaviour.h"
#include "units/engine/on_click_unit_component.h"
#include "units/engine/pieces/field_worker_controller.h"
#include "units/engine/units_manager.h"
#include "units/engine/views/base_plant_component.h"

namespace Ombrel::Engine {
namespace {

constexpr auto MechanicTag = "IGrower";

}  // namespace

// The period begins with the first refusal. Calls 1 to 5 return true and the sixth returns false,
// until a call comes more than 120 seconds after the start and opens a new period.
bool GrowerWarnings::CanShowTextWarning() {
    const int now = _time->CurrentTime();
    if (!_textWarningStartTime) _textWarningStartTime = now;
    ++_textWarningShowCount;
    if (now > *_textWarningStartTime + TextWarningResetTime) {
        _textWarningStartTime = now;
        _textWarningShowCount = 0;
    }
    return _textWarningShowCount <= TextWarningCount;
}

// ---- Coming and going

void BaseGrowerBehaviour::Init() {
    _plant = Object().FindInChildren<BasePlantComponent>(Search::InactiveToo);
    OnInit();
}

void BaseGrowerBehaviour::ParseSave(const Value& saved) {
    _crop = ReadSave<GrowerUnitScheme>(saved);
    // The timer gets the saved start time, so growth counts from the sowing and not from the
    // loading. A crop saved as ripe has start time 0 and is shown finished at once.
    if (!_crop.PlantId.empty()) StartTimer(false);
}

void BaseGrowerBehaviour::Release() {
    _timer.Stop();
    _windowClosed.Reset();
    // Completed, not killed: the flash ends on the plain tint, so the view does not keep a shade
    // of red.
    _painting.Complete();
    // Nobody is there to watch the effect, which would otherwise play when the view next leaves its pool.
    if (_plant) _plant->HidePlant(true);
    OnReleased();
}

void BaseGrowerBehaviour::SaveCrop() {
    // A crop shown in a friend's town is never written to the save.
    if (IsAtHome()) Save(_crop);
}

bool BaseGrowerBehaviour::IsAtHome() const { return StateMachine().Mode() == LocationMode::Home; }

IGrower::State BaseGrowerBehaviour::GetState() const {
    if (_crop.PlantId.empty()) return State::Free;
    // Ripe is not stored as a state: it is a plant whose timer does not run. A crop that has been
    // set but whose timer has not started yet therefore reads as ripe.
    return _timer.IsPlaying() ? State::Growing : State::Growed;
}

Vec2 BaseGrowerBehaviour::GetUnitUpPosition() const { return Unit().GetUnitBaseUpPosition(); }

Vec2 BaseGrowerBehaviour::UnitCenter() const {
    const Vec2Int size = Unit().Size();
    // The halves are whole cells: a unit of 3 by 3 gives the offset 1, 1, and so does one of 2 by
    // 2.
    return _grid->CellToWorld(GetPosition() + Vec2Int{size.X / 2, size.Y / 2});
}

// ---- Taps

void BaseGrowerBehaviour::OnClick() {
    if (IsAtHome()) OpenWindow(true);
}

void BaseGrowerBehaviour::OpenWindow(bool isAnimated) {
    const State state = GetState();
    // A second tap on a highlighted unit reaps it if it is ripe and the game is in its default
    // state, and otherwise does nothing. CycleLoopNext passes false and so goes past this to the
    // window.
    if (_unitHighlighted && isAnimated) {
        if (state != State::Growed || _gameManager->GameState() != GameState::Default) return;
        _unitsManager->SetHighlightedUnit(nullptr);
        return Harvest(nullptr);
    }

    if (state == State::Growed) {
        Tasks().Start(HighlightAsync("IGroverWindows/HarvestWindow", std::make_shared<BaseWindowParams>()));
    } else if (state == State::Growing) {
        OnClickWhenGrowing(isAnimated);
        _unitsManager->SetHighlightedUnit(&Unit());
    } else {
        const auto params = std::make_shared<PlantWindowParams>();
        params->Plants = PlantsToPlant();
        params->IgnoreSafeArea = true;
        Tasks().Start(HighlightAsync(PlantWindowParams::WindowName, params));
    }
    PlayClickOnUnitSound();
}

void BaseGrowerBehaviour::PlayClickOnUnitSound() { _sound->PlaySound(BaseSFX::BaseWorld().BaseTapOnMap.OnField); }

Task<> BaseGrowerBehaviour::HighlightAsync(std::string windowName, std::shared_ptr<BaseWindowParams> params) {
    constexpr float HeightOfWindow = 0.25f;
    _unitsManager->SetHighlightedUnit(&Unit());
    _signals->Fire(OpenWindowSignal{windowName, params});
    const Vec2 place = Unit().Object().WorldPosition();
    // A unit in the lowest quarter of the view would lie behind the window, so the camera moves to
    // it.
    if (MapCamera().WorldToViewport(place).Y < HeightOfWindow)
        _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(place));

    // Set before the wait below, so that a tap which arrives while the behaviour is still loading
    // already counts as the second one.
    _unitHighlighted = true;
    const auto highlight = co_await StateMachine().GetOrAddBehaviour("Highlight", BehaviourSet::State);
    // The highlight can outlast this behaviour, so the callback holds a Ref and checks it before
    // use.
    const auto onFinish = [self = Ref(this), windowName] {
        if (self) self->OnHighlightFinished(windowName);
    };
    dynamic_cast<HighlightUnitBehaviour&>(*highlight).HighlightUnit(onFinish, GetState() == State::Growed);
}

// The window stays while the player goes from one free field to the next, or from one ripe field to the next.
void BaseGrowerBehaviour::OnHighlightFinished(const std::string& windowName) {
    _unitHighlighted = false;
    const UnitController* unit = _unitsManager->HighlightedUnit();
    // With nothing highlighted, or a unit that is no grower, there is no next field and the window
    // closes.
    const IGrower* next = unit ? unit->GetBehaviourByInterface<IGrower>() : nullptr;
    if (!next || next->GetState() != GetState()) _signals->Fire(CloseWindowSignal{windowName});
}

void BaseGrowerBehaviour::ClearOwnHighlight() {
    // Another unit may have taken the highlight in the meantime, and that one must keep it.
    if (_unitsManager->HighlightedUnit() == &Unit()) _unitsManager->SetHighlightedUnit(nullptr);
}

// ---- Sowing

void BaseGrowerBehaviour::Plant(const std::string& plantId, bool isTutorial) {
    // Soil in use and plants not on offer are refused silently. This has to come before the price,
    // since TryTakeGrowPrice already takes it.
    if (!_crop.PlantId.empty() || !PlantsToPlant().Contains(plantId)) return;
    // Outside the default game state sowing costs nothing. When the price can't be paid, only the
    // warning follows and the soil stays free.
    if (_gameManager->GameState() == GameState::Default && !TryTakeGrowPrice(plantId))
        return ShowGrowPriceWarning(plantId);

    _crop = {plantId, _time->CurrentTime()};
    SaveCrop();
    StartTimer(isTutorial);
    TutorialActionDone = true;

    _sound->PlaySound(BaseSFX::BaseUI().BaseWindows.GetPlantWorkSoundKeys(*this));
    Punch();
    ShowSpentSeed();
    _signals->Fire(GameEventSignal(BaseGameEvents::FieldPlant)
                       .Add(EventParams::ID, plantId)
                       .Add(EventParams::Amount, 1)
                       .Add(EventParams::CraftPower, UnitId()));
}

// The seed only drops onto the soil: the price has been taken already.
void BaseGrowerBehaviour::ShowSpentSeed() {
    auto* target = _plant ? _plant->Object().FindInParents<ResourceTargetComponent>() : nullptr;
    // Without a plant view or a target above it there is nowhere to drop the seed, and the effect
    // is left out.
    if (!target) return;
    const Vec2 start = MapCamera().WorldToScreen(Unit().GetUnitBaseCenterPosition());
    _signals->FireGuarded(ShowSpentSignal{{{_crop.PlantId, 1}}, start, target});
}

void BaseGrowerBehaviour::ShowGrowPriceWarning(const std::string&) {
    PaintUnit();
    if (_warnings->CanShowTextWarning()) return ShowFlyText("smpl_msg:no_coins", UnitCenter());

    const auto params = std::make_shared<BaseWindowParams>();
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    params->SpecialOptions.Set("PageContentType", "coins");
    _signals->Fire(OpenWindowSignal{"NotEnoughMoneyWindow", params});
}

void BaseGrowerBehaviour::PaintUnit() {
    constexpr float Seconds = 0.6f;
    // An earlier flash must stop first, or two tweens would set the tint of the same parts.
    _painting.Kill();
    const auto paint = [this](float share) {
        // Falls from 1 to 0 and rises again: share 0 gives 1, 0.25 gives 0.5, 0.5 gives 0, which
        // is full red, and 1 gives 1, the plain tint.
        const float others = std::abs(2 * share - 1);
        for (Drawable* part : Object().FindAllInChildren<Drawable>(Search::InactiveToo))
            if (part->IsBody()) part->SetTint({1, others, others, 1});
    };
    _painting = Tween::Over(*this, Seconds, paint).Eased(Ease::Linear).Play();
}

void BaseGrowerBehaviour::Punch() {
    if (auto* view = Object().FindInChildren<OnClickUnitComponent>()) view->Bump();
}

// ---- Growing

void BaseGrowerBehaviour::StartTimer(bool isTutorial) {
    // A running crop is left as it is, with its view and its start time.
    if (_timer.IsPlaying()) return;
    if (_plant) _plant->SetPlant(_crop.PlantId, isTutorial);
    // A crop that was saved ripe has nothing new to save.
    if (_crop.StartTime == 0) return ShowProgress(1);
    _timer.Start(
        _crop.StartTime, GetGrowTime(_crop.PlantId), nullptr, [this](float progress) { ShowProgress(progress); },
        [this] { FinishGrowing(); });
}

void BaseGrowerBehaviour::ShowProgress(float progress) {
    if (_plant && !_crop.PlantId.empty()) _plant->SetProgress(progress);
    // Called even when there is no plant, so a subclass hears of the progress in either case.
    OnGrowProgress(progress);
}

void BaseGrowerBehaviour::FinishGrowing() {
    ShowProgress(1);
    FinishTutorialGrowing();
}

// Makes the crop ripe without touching the shown progress, which lets CultivateForTutorial display
// an earlier phase. Start time 0 is the mark of a ripe crop and has to be set before the save; the
// plant stays, so the state becomes Growed.
void BaseGrowerBehaviour::FinishTutorialGrowing() {
    _crop.StartTime = 0;
    _timer.Stop();
    SaveCrop();
}

void BaseGrowerBehaviour::CultivateForTutorial(const std::string& plantId, float phase) {
    if (plantId.empty()) {
        _timer.Stop();
        // Full progress tells subclasses that growth is over, which sends a field's worker home.
        // It comes before the crop is cleared, while the plant is still known.
        ShowProgress(1);
        if (_plant) _plant->HidePlant(true);
        _crop = {};
    } else {
        Plant(plantId, true);
        FinishTutorialGrowing();
        // Must follow the finishing: with phase 0.4 the crop looks less than half grown but can
        // already be reaped.
        ShowProgress(phase);
    }
    // Plant has just set this flag, and only the player's own action may leave it set.
    TutorialActionDone = false;
}

void BaseGrowerBehaviour::EndWait(const ItemPair& price) {
    // The plant id outlives the finishing, so the event can still name it. The price is only
    // reported here.
    FinishGrowing();
    _signals->Fire(GameEventSignal(BaseGameEvents::FieldSpeedUp)
                       .Add(EventParams::ID, _crop.PlantId)
                       .Add(EventParams::CraftPower, UnitId())
                       .Add(EventParams::CurrencyISO, price.first)
                       .Add(EventParams::Price, price.second));
}

// Looks for the nearest growing field of the same plant within two cells each way, a square of 5
// by 5. Squared distances are enough to compare: 2, 0 gives 4 and wins over 1, 2 with 5. Among
// equals the first one found stays. The result tells whether there is such a field, whose window
// opens once the current one has closed.
bool BaseGrowerBehaviour::TrySpeedUpNext() {
    constexpr int Reach = 2;
    Ref<BaseGrowerBehaviour> nearest;
    int least = std::numeric_limits<int>::max();
    for (BaseGrowerBehaviour* other : _unitsManager->GetBehaviourInstancesByInterface<BaseGrowerBehaviour>()) {
        if (other == this || other->GetState() != State::Growing || other->GetMaterialId() != _crop.PlantId) continue;
        const Vec2Int way = other->GetPosition() - GetPosition();
        if (std::abs(way.X) > Reach || std::abs(way.Y) > Reach) continue;
        if (const int distance = way.X * way.X + way.Y * way.Y; distance < least) {
            least = distance;
            nearest = other;
        }
    }

    _windowClosed = _signals->On<WindowClosedSignal>([this, nearest] {
        // Reset ends the subscription that owns this lambda, so the target is copied out of the
        // capture first.
        const Ref<BaseGrowerBehaviour> next = nearest;
        _windowClosed.Reset();
        if (next) next->CycleLoopNext();
    });
    return static_cast<bool>(nearest);
}

// ---- Reaping

void BaseGrowerBehaviour::Harvest(Ref<DefaultRewardActionComponent> rewardAction) {
    if (GetState() != State::Growed) return;
    const ItemPairs reward = GetReward(_crop.PlantId);
    // Checked before anything changes, so a refused harvest leaves the crop ripe and pays nothing.
    if (!CanHarvest(reward)) return ShowAmbarWarning();

    Punch();
    _sound->PlaySound(BaseSFX::BaseUI().BaseWindows.GetHarvestWorkSoundKeys(*this));
    // A copy, because the crop is cleared before the event that names the plant.
    const std::string plantId = _crop.PlantId;
    const Vec2 place = MapCamera().WorldToScreen(UnitCenter());
    for (const auto& [id, count] : reward) {
        RewardSignal gain(id, count, MechanicTag);
        // Only the crop's own item carries the caller's action; other items of the reward go
        // without it.
        if (id == plantId) gain.AddRewardAction(rewardAction);
        _signals->Fire(gain.AddPosition(place));
    }

    // Subclasses are told while the crop is still set, so they can see what was reaped.
    OnHarvested();
    if (_plant) _plant->HidePlant(false);
    _crop = {};
    SaveCrop();
    TutorialActionDone = true;

    const auto ofCrop = std::ranges::find(reward, plantId, &ItemPair::first);
    GameEventSignal gathered(BaseGameEvents::FieldGathered);
    gathered.Add(EventParams::ID, plantId)
        .Add(EventParams::CraftPower, UnitId())
        .Add(EventParams::Amount, ofCrop == reward.end() ? 0 : ofCrop->second)
        .Add(EventParams::ItemsGet, reward);
    _signals->Fire(gathered);
    // Extra points are worked out from the finished event, so it needs its plant and amounts by
    // now.
    _signals->Fire(RewardSignal(_eventPoints->GetExtraPoints(gathered), MechanicTag).AddPosition(place));
}

// ---- The workers of a field

void BaseFieldUnitBehaviour::OnInit() {
    const auto workers = Object().FindAllInChildren<FieldWorkerController>(Search::InactiveToo);
    _workers.assign(workers.begin(), workers.end());
}

void BaseFieldUnitBehaviour::OnGrowProgress(float progress) {
    // The check for an empty list also keeps the random choice below from being made among no
    // workers.
    if (progress >= 1 || _workers.empty()) return SendWorkerHome();
    // Progress comes many times during one growth, but the worker is chosen once and stays until
    // it is sent home.
    if (_activeWorker) return;
    _activeWorker = _random->OneOf(_workers);
    _activeWorker->Enable();
}

void BaseFieldUnitBehaviour::SendWorkerHome() {
    // The reference is emptied before the call, so sending home twice disables the worker only
    // once.
    if (const auto worker = std::exchange(_activeWorker, nullptr)) worker->Disable();
}

}  // namespace Ombrel::Engine
