/*
 * Leads a unit from its building site through a gift box to the finished building, and opens the
 * box of a unit that comes ready made. The site stands while the countdown runs; then the box
 * takes its place, and a cloud invites the tap that finishes the unit. Both behaviours raise the
 * level and go on to the next state before the box opens. The opening therefore works with locals
 * that were fetched beforehand, and not with the behaviour.
 */
#include "buildings/game/construction/build_unit_behaviour.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/game/units/unit_public_scheme.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/halvyn_game_events.h"
#include "economy/game/buying/complete_building_window_params.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/world/camera.h"
#include "state/engine/stock/stock_interfaces.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/build_cloud_components.h"
#include "units/engine/clouds/stock_cloud_components.h"
#include "units/engine/unit_controller.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Tuppet {
namespace {

GameEventSignal UnitBuilt(const UnitController& unit) {
    return GameEventSignal(BaseGameEvents::UnitBuilt)
        .Add(EventParams::Amount, 1)
        .Add(EventParams::ID, unit.Id())
        .Add(EventParams::Type, unit.Type());
}

}  // namespace

UNIT_BEHAVIOUR(BuildUnitBehaviour, "Build", Home)
UNIT_BEHAVIOUR(OpenBoxUnitBehaviour, "OpenBox", Home)

void BuildUnitBehaviour::Init() {
    // `OnReleased` turns this on again for the state that follows.
    StateMachine().CloudUnitHelper().SetFlipableCloud(false);
    Keep(Unit().OnFlipped.On([this] { OnUnitFlipped(); }));
    Keep(Unit().OnChangeVisibleEvent.On([this](bool isVisible) { OnUnitVisibleHandler(isVisible); }));
    if (PeekAtSave()) Tasks().Start(ShowWhileLiftedAsync());
}

void BuildUnitBehaviour::OnReleased() {
    StateMachine().CloudUnitHelper().SetFlipableCloud(true);
    if (_cloud) _cloud->Disable();
    _pool->Return(_constructionSiteComponent);
    // A box that is being opened shows the unit in its own time.
    if (isInUnboxingAnimation && _unitBoxComponent) return;
    // Reached when no box is being opened. During an opening `UnpackAsync` still plays on the box,
    // and gives it back to the pool itself at the end.
    _pool->Return(_unitBoxComponent);
    Unit().SetActiveStatesRenderer(true);
}

const UnitBalanceConfig& BuildUnitBehaviour::BalanceRow(int level) const {
    // Level 0 holds the building time, the materials and the reward. Only the window for the
    // materials is given the row of the unit's present level.
    return static_cast<const UnitPublicScheme&>(UnitPublicData()).GetUnitBalanceConfig(Unit().Data.Instance, level);
}

int BuildUnitBehaviour::GetBuildDuration() const {
    return _boosterLayer.GetProcessTime(StartTime(), static_cast<float>(BalanceRow().BuildTime));
}

ItemPairs BuildUnitBehaviour::GetBuildRequirement() const { return BalanceRow().BuildRequire; }

bool BuildUnitBehaviour::IsInteractableOnClosedZone() const { return Unit().IsInteractableOnClosedZone(); }

Vec2 BuildUnitBehaviour::BoxComponentCloudPosition() const {
    // While there is no box, the place is 2.5 above the centre of the unit's base.
    return _unitBoxComponent ? _unitBoxComponent->CloudPosition() : Unit().GetUnitBaseCenterPosition() + Vec2{0, 2.5f};
}

// ---- The site and the box

Task<> BuildUnitBehaviour::ShowWhileLiftedAsync() {
    // If there is a record a frame later, nothing is attached here, as the course of the
    // construction shows the site or the box itself.
    co_await NextFrame();
    if (!HasRecord()) co_await (IsOverBeforeRecord() ? AttachBoxAsync() : AttachSiteAsync());
}

Task<> BuildUnitBehaviour::AttachSiteAsync() {
    Unit().SetActiveStatesRenderer(false);
    // A site that was attached while the unit was lifted also serves the construction that starts
    // afterwards. The unit's own picture is hidden either way.
    if (_constructionSiteComponent) co_return;
    _constructionSiteComponent = co_await _pool->Attach<UnitConstructionSiteComponent>(
        UnitConstructionSiteComponent::KeyFor(Unit(), Settings().ConstructionSitePrefabName), StateMachine().Object());
    if (_constructionSiteComponent) {
        _constructionSiteComponent->SetView(Unit().GetIsFlipedState(), Unit().DefaultSize());
        StateMachine().WireClicks(_constructionSiteComponent->Object());
    }
}

Task<> BuildUnitBehaviour::AttachBoxAsync() {
    Unit().SetActiveStatesRenderer(false);
    if (_unitBoxComponent) co_return;
    _unitBoxComponent = co_await _pool->Attach<UnitBoxComponent>(
        UnitBoxComponent::KeyFor(Unit(), Settings().UnitBoxPrefabName), StateMachine().Object());
    if (_unitBoxComponent) _unitBoxComponent->Init(Unit());
}

Task<> BuildUnitBehaviour::ShowSiteAsync(bool started) {
    co_await AttachSiteAsync();
    if (started) _sound->PlaySound(SFX::World().Units.BuildBuilding);

    // The cloud opens the speed-up window by itself.
    const Ref cloud = co_await GetCloudAsync<BaseBuildCloudComponent>("UnitBuildCloud");
    // The site then stands without a cloud, and the countdown is not touched.
    if (!cloud) co_return;
    _cloud = cloud;
    cloud->SetSpeedUpUnit(*this);
    cloud->Enable();
}

void BuildUnitBehaviour::EndWait(const ItemPair& price) {
    _sound->PlaySound(SFX::World().Units.BuildingSpeedUp);
    BaseBuildUnitBehaviour::EndWait(price);
}

// The flag is left unused: an end that is found on loading packs the unit and fires the event just
// like one that comes during play.
void BuildUnitBehaviour::OnTimerDown(bool) {
    // Hidden here already, since `PackAsync` lets a quarter of a second pass before
    // `AttachBoxAsync` does the same.
    Unit().SetActiveStatesRenderer(false);
    Tasks().Start(PackAsync());
    _signals->Fire(GameEventSignal(HalvynGameEvents::UnitBuildTimeComplete)
                       .Add(EventParams::ID, UnitId())
                       .Add(EventParams::Type, Unit().Type())
                       .Add(EventParams::Instance, GetUnitIndex())
                       .Add(EventParams::Position, GetPosition()));
}

Task<> BuildUnitBehaviour::PackAsync() {
    co_await Delay(DelayFadeFinalReadyAnimation);
    co_await AttachBoxAsync();
    if (_unitBoxComponent) {
        // The site goes only once the box is there. If no box could be attached, the site stays,
        // and `OnClick` still accepts a tap.
        if (_constructionSiteComponent) _sound->PlaySound(SFX::World().Units.BuildBuildingScaffoldOut);
        _pool->Return(_constructionSiteComponent);
    }
    PackedInBox.Fire(GetUnitIndex());

    const Ref cloud = co_await GetCloudAsync<CloudUnitDoneComponent>("UnitDoneCloud", [this] { OnClick(); });
    if (!cloud) co_return;
    _cloud = cloud;
    // A living unit passes false and false, a city true and true, and the other types true and
    // false.
    cloud->Init(GetBuildRequirement(), Unit().Type() != EnumText(UnitType::Living),
                Unit().Type() == EnumText(UnitType::City));
    cloud->Enable();
}

void BuildUnitBehaviour::OnUnitFlipped() {
    const bool isFlipped = Unit().GetIsFlipedState();
    if (_constructionSiteComponent) _constructionSiteComponent->SetView(isFlipped, Unit().DefaultSize());
    if (_unitBoxComponent) _unitBoxComponent->SetView(isFlipped, Unit().DefaultSize());
    StateMachine().UpdateCloudPosition();
}

void BuildUnitBehaviour::OnUnitVisibleHandler(bool isVisible) {
    if (_cloud) isVisible ? _cloud->Show() : _cloud->Hide();
}

// ---- Finishing

void BuildUnitBehaviour::OnClick() {
    // A unit that is being bought has not begun.
    if (!_constructionSiteComponent && !_unitBoxComponent && !_cloud) return;
    // The countdown decides what a tap means: while it runs the cloud gets the tap, afterwards the
    // unit is finished.
    if (!Timer().IsPlaying()) return CompleteBuilding();
    if (_cloud) _cloud->OnClick();
}

void BuildUnitBehaviour::CompleteBuilding() {
    if (isInUnboxingAnimation) return;
    if (GetBuildRequirement().empty()) return CompleteBuildingProcess();

    const auto params = std::make_shared<CompleteBuildingWindowParams>();
    params->RequiredMaterials = GetBuildRequirement();
    params->TitleKey = UnitPublicData().Title;
    params->ButtonMainLableKey = "complete";
    params->UnitConfig = BalanceRow(Unit().Data.Level);
    // The window can outlast this behaviour. The reference is then empty, and the button does
    // nothing.
    params->OnButtonClick = [self = Ref(this)] {
        if (self) self->CompleteBuildingProcess();
    };
    _signals->Fire(OpenWindowSignal{CompleteBuildingWindowParams::WindowName, params});
}

void BuildUnitBehaviour::CompleteBuildingProcess() {
    const ItemPairs materials = GetBuildRequirement();
    // Asked again here, because the stock may have changed while the window was open. Without the
    // materials nothing is taken and the unit stays as it is.
    if (isInUnboxingAnimation || !_stock->HasItems(materials)) return;
    // Raised before anything is taken, so that a second press cannot pay twice. It also makes
    // `OnReleased` leave the box alone when `GoOn` ends this state.
    isInUnboxingAnimation = true;
    _stock->TakeItems(materials, CompleteBuildingWindowParams::WindowName);

    // The next state removes this behaviour, so all that is needed afterwards is fetched first.
    UnitController& unit = Unit();
    SignalBus& signals = *_signals;
    ISoundAdapter& sound = *_sound;
    const Ref<UnitBoxComponent> box = _unitBoxComponent;
    RewardSignal reward(BalanceRow().Reward, Key);
    reward.AddPosition(MapCamera().WorldToScreen(unit.GetUnitBaseCenterPosition()));

    // The level rises first, so that the next state starts with the new one. After `GoOn` no
    // member may be used any more, only the locals from above.
    unit.IncreaseLevel();
    GoOn();
    signals.FireGuarded(BuildingCompliteUnitSignal{unit.Index()});
    signals.Fire(reward);
    signals.FireGuarded(UnitBuilt(unit));

    // Whoever drags the town while the box opens, or opens the next one, has gone on to something else. A lesson counts
    // on that window.
    const auto isAwaited = std::make_shared<bool>(true);
    // Outside a tutorial the first call makes the value false, and it can't become true again.
    // During a tutorial a call leaves it as it is.
    const auto goOn = [isAwaited, game = Inject<IGameManager>()] { *isAwaited &= game->IsTutorialState(); };
    // The listening begins after this unit's own `UnitBuilt` has been fired. Earlier, that very
    // event would count as the next box and cancel the click that follows the opening.
    const auto whileOpening = std::make_shared<Subscriptions>();
    *whileOpening += signals.On<HoldFinishSignal>(goOn);
    *whileOpening += signals.On<GameEventSignal>([goOn](const GameEventSignal& event) {
        if (event.Eventname == BaseGameEvents::UnitBuilt) goOn();
    });
    // The closure carries the subscriptions, so they live as long as it does and end once the
    // opening lets go of it.
    const auto reveal = [&unit, &sound, isAwaited, whileOpening] {
        sound.PlaySound(SFX::World().Units.BlanketOut);
        if (*isAwaited) unit.AutoClickOnUnitAfterOpenBoxAsync();
    };
    sound.PlaySound(SFX::World().Units.BuildingComplete);
    // With no box to open, the sound and the click follow at once.
    box ? box->Unpack(unit, reveal) : reveal();
}

// ---- A unit that comes in a box

bool OpenBoxUnitBehaviour::IsInteractableOnClosedZone() const { return Unit().IsInteractableOnClosedZone(); }

Task<> OpenBoxUnitBehaviour::InitAsync() {
    // The behaviour can be removed while the box loads. The pool is therefore fetched before the
    // wait, and a box that comes too late goes straight back to it.
    const Ref self(this);
    UnitComponentsPool& pool = *_pool;
    const Ref box =
        co_await pool.Attach<UnitBoxComponent>(UnitBoxComponent::KeyFor(Unit(), {}), StateMachine().Object());
    if (!self || !box) co_return pool.Return(box);
    _box = box;
    _box->Init(Unit());
    Keep(Unit().OnFlipped.On([this] {
        if (_box) _box->SetView(Unit().GetIsFlipedState(), Unit().DefaultSize());
    }));
}

void OpenBoxUnitBehaviour::Release() { _pool->Return(_box); }

void OpenBoxUnitBehaviour::OnClick() {
    // The level rises once, however often the box is tapped. A tap before the box has loaded also
    // finishes the unit, only without the show.
    if (std::exchange(_isOpened, true)) return;
    UnitController& unit = Unit();
    SignalBus& signals = *_signals;
    ISoundAdapter& sound = *_sound;
    // Taken out of the field, so that `Release` does not send the box back to the pool in the
    // middle of its opening.
    const Ref<UnitBoxComponent> box = std::exchange(_box, nullptr);

    unit.IncreaseLevel();
    GoOn();
    signals.FireGuarded(UnitBuilt(unit));
    if (box) box->Unpack(unit, [&sound] { sound.PlaySound(SFX::World().Units.BlanketOut); });
}

}  // namespace Ombrel::Tuppet
