/*
 * Shows the slots of a feeding unit through figures and feeders. The display component asks the
 * farm which slots are in a state, then drives the animal and the feeder with the slot's index, so
 * both lists must be in the same order. Animals fade in and out and play their triggers in a
 * routine, and bees also move a mover. At the start the later slots are hidden, the first ones
 * follow the unit's construction, and then the farm's states are drawn.
 */
#include "buildings/game/feeding/feed_farm_components.h"

#include "buildings/game/construction/build_unit_behaviour.h"
#include "buildings/game/construction/site_parts.h"
#include "core/engine/signals/unit_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "units/engine/feeding/base_feed_unit_behaviour.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {

COMPONENT(FeederComponent)
COMPONENT(AnimalOnFeedFarmComponent)
COMPONENT(BeeOnFeedFarmComponent)
COMPONENT(FeedingStateDisplayComponent)

void FeederComponent::Show(bool hasFeeder, bool hasFeed) {
    _feeder->SetActive(hasFeeder);
    _feed->SetActive(hasFeed);
}

void AnimalOnFeedFarmComponent::Show() {
    // Only a hidden figure is brought back, so repeated calls do not restart the fade.
    if (!std::exchange(_isHidden, false)) return;
    _figure->SetActive(true);
    _animator->SetSpeed(1);
    _fade = Fade(1).Play();
}

void AnimalOnFeedFarmComponent::Hide(bool isForcibly) {
    _isHidden = true;
    Routines().Clear();
    _animator->SetSpeed(0);
    // The figure stays active until the fade ends, or it would vanish at once. A forced hide jumps
    // to that end.
    _fade = Fade(0).OnComplete([this] { _figure->SetActive(false); }).Play();
    if (isForcibly) _fade.Complete();
}

void AnimalOnFeedFarmComponent::Play(std::string entry, std::string once, float delay) {
    if (!IsRunning()) return;
    Show();
    // The former routine is dropped first; otherwise its loop would go on firing triggers beside
    // the new one.
    Routines().Clear();
    Routines().Start(PlayAsync(std::move(entry), std::move(once), delay));
}

// The strings are taken by value, since the coroutine still needs them after its caller has
// returned.
Task<> AnimalOnFeedFarmComponent::PlayAsync(std::string entry, std::string once, float delay) {
    if (delay > 0) co_await Delay(delay);
    _animator->Trigger(entry);
    // An empty `once` ends the routine after the entry. Otherwise the loop repeats, with a random
    // pause of 4 to 10, until the routines are cleared.
    while (!once.empty()) {
        co_await Delay(_random->Range(4.f, 10.f));
        _animator->Trigger(once);
    }
}

void AnimalOnFeedFarmComponent::SetAlpha(float alpha) {
    _alpha = alpha;
    for (const Ref<SpriteView>& renderer : _renderers) renderer->SetAlpha(alpha);
}

Tween AnimalOnFeedFarmComponent::Fade(float alpha) {
    // One fade at a time may drive the alpha. The new one starts from the stored value, so a fade
    // stopped at 0.4 goes on from 0.4.
    _fade.Kill();
    return Tween::To<float>(this, [this] { return _alpha; }, [this](float now) { SetAlpha(now); }, alpha, _fadeTime);
}

void BeeOnFeedFarmComponent::OnCreate() {
    _offsets->SetPositions(*_mover);
    Hide(true);
}

void BeeOnFeedFarmComponent::PlaySleepEntry(float) {
    // Flying comes before hiding because Play shows the figure; the other way round, the bee would
    // reappear.
    Fly("SleepEntry", stateDownDefault);
    Hide(false);
}

void BeeOnFeedFarmComponent::Fly(std::string entry, int state) {
    if (!IsRunning()) return;
    Play(std::move(entry), "", 0);
    _mover->SetState(state);
}

void FeedingStateDisplayComponent::PlayIdle(bool) {
    ShowSlots(SlotState::Empty);
    ShowSlots(SlotState::Finished);
}

Task<> FeedingStateDisplayComponent::BeginAsync() {
    // By then the figures run, and the unit has the behaviours of its state.
    co_await EndOfFrame();
    // These are hidden before the states are drawn at the end, which brings back the slots that
    // the farm reports.
    for (std::size_t slot = FirstSlots; slot < _animals.size(); ++slot) {
        _feeders.at(slot)->HideAll();
        _animals[slot]->Hide(true);
    }
    const Ref unit = Object().FindInParents<UnitController>();
    // Without a unit the first figures are simply shown, and nothing is subscribed or drawn from a
    // farm.
    ShowFirstSlots(!unit || !unit->Object().FindInChildren<BoxOverUnitComponent>());
    if (!unit) co_return;

    if (auto* construction = unit->GetBehaviourByInterface<BuildUnitBehaviour>())
        KeepWhileRunning(construction->PackedInBox.On([this](int) { ShowFirstSlots(false); }));
    KeepWhileRunning(_signals->On<BuildingCompliteUnitSignal>([this, unit](const BuildingCompliteUnitSignal& built) {
        // The signal is not bound to one unit, so the index picks out this one.
        if (unit && built.InstanceId == unit->Index()) ShowFirstSlots(true);
    }));
    PlayIdle(false);
    PlayWork(false);
}

void FeedingStateDisplayComponent::ShowFirstSlots(bool isShown) {
    // The smaller bound allows for a display with fewer figures than FirstSlots.
    for (std::size_t slot = 0; slot < std::min(FirstSlots, _animals.size()); ++slot) {
        isShown ? _animals[slot]->Show() : _animals[slot]->Hide(true);
        isShown ? _feeders.at(slot)->HideFeed() : _feeders.at(slot)->HideAll();
    }
}

void FeedingStateDisplayComponent::ShowSlots(SlotState state) {
    const auto* unit = IsRunning() ? Object().FindInParents<UnitController>() : nullptr;
    const auto* farm = unit ? unit->GetBehaviourByInterface<BaseFeedUnitBehaviour>() : nullptr;
    if (!farm) return;

    const std::vector<int> slots = farm->SlotsIn(state);
    for (const int slot : slots) {
        // The farm may have more slots than there are figures. Stopping here relies on the slots
        // coming in ascending order.
        if (slot >= std::ssize(_animals)) break;
        // A single slot reacts at once; several get random delays from 0 to 1, so that their
        // figures do not move in step.
        const float delay = slots.size() == 1 ? 0 : _random->Range(0.f, 1.f);
        if (state == SlotState::Empty) _animals[slot]->PlaySleepEntry(delay);
        if (state == SlotState::Crafting) _animals[slot]->PlayWork(delay);
        if (state == SlotState::Finished) _animals[slot]->PlayIdle(delay);
        state == SlotState::Crafting ? _feeders.at(slot)->ShowFeed() : _feeders.at(slot)->HideFeed();
    }
}

}  // namespace Ombrel::Tuppet
