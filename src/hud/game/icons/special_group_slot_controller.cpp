/*
 * Lets the icons of running offers take turns in one place on the HUD. A change of the offers
 * reloads the list, and a tick each second drops ended offers and decides whether the next icon is
 * due. The active id, end and start time describe the turn, while `_currentView` is the object
 * that shows it. A swap animation moves the old view out and the new one in, and blocks further
 * turns while it plays.
 */
#include "hud/game/icons/special_group_slot_controller.h"

#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

// A swap has two such halves and so lasts one second.
constexpr float HalfSwapSeconds = 0.5f;
constexpr float SwapDistance = 20;
constexpr float SwapScale = 0.6f;

}  // namespace

COMPONENT(SpecialGroupSlotController)

void SpecialGroupSlotController::OnEnable() {
    _changes = _offers.OnChange([this] { Refresh(); });
    KeepWhileRunning(_signals->On<EverySecondSignal>([this] { Follow(); }));
    Refresh();
}

void SpecialGroupSlotController::OnDisable() {
    _changes.Clear();
    Clear();
}

void SpecialGroupSlotController::Refresh() {
    _icons = _offers.HudOffers();
    Follow();
}

void SpecialGroupSlotController::Follow() {
    const DateTime now = _time->CurrentDateTime();
    std::erase_if(_icons, [now](const OfferIcon& icon) { return icon.EndDate <= now; });
    _iconsParent->SetActive(!_icons.empty());
    // Clear also forgets the active id, so the next offer to come starts a new turn.
    if (_icons.empty()) return Clear();
    // A view in motion must not be swapped again; the next tick decides instead.
    if (_swap.IsPlaying()) return;

    // The next run of the same offer needs an icon with its own end.
    const bool isActiveThere = std::ranges::any_of(
        _icons, [this](const OfferIcon& icon) { return icon.Id == _activeId && icon.EndDate == _activeEnd; });
    // With a limit of 5 and a start at 100, a time of 105 is not yet over it and 106 is. A lone
    // icon keeps its place.
    const bool isTimeUp = _icons.size() > 1 && _time->CurrentTime() - _activeSince > _timeForIcon;
    if (!isActiveThere || isTimeUp) ShowNext();
}

void SpecialGroupSlotController::ShowNext() {
    const auto active = std::ranges::find(_icons, _activeId, &OfferIcon::Id);
    // The distance to the end is 0 when the active icon is gone and 1 when it is the last; both go
    // to the front. In A, B, C, an active B has distance 2 and gives C.
    const OfferIcon& icon = _icons.end() - active > 1 ? *std::next(active) : _icons.front();
    _activeId = icon.Id;
    _activeEnd = icon.EndDate;
    _activeSince = _time->CurrentTime();

    ActionIconController* view = ActionIconController::Make(icon.IconPath, *_iconsParent);
    if (!view) return;
    view->Init(icon.EndDate, icon.Open);
    // The first view appears at once, as there is nothing to swap it with.
    if (_currentView)
        Swap(view->Object());
    else
        _currentView = view->Object();
}

void SpecialGroupSlotController::Swap(SceneObject& next) {
    SceneObject& last = *_currentView;
    next.SetSiblingIndex(0);
    next.SetLocalScale({});
    _currentView = next;

    constexpr Vec2 Halfway{SwapScale, SwapScale};
    // The new view grows from 0 over 0.6 to 1 by way of x = 20, and the old one shrinks from 1
    // over 0.6 to 0 by way of -20. Their sibling order changes halfway, when they are farthest
    // apart.
    _swap = Tween::Sequence()
                .Then(MoveXTo(next, SwapDistance, HalfSwapSeconds))
                .With(MoveXTo(last, -SwapDistance, HalfSwapSeconds))
                .With(ScaleTo(next, Halfway, HalfSwapSeconds))
                .With(ScaleTo(last, Halfway, HalfSwapSeconds))
                .Then(Tween::Call(Ref<Referable>(next), [&next] { next.SetSiblingIndex(1); }))
                .Then(MoveXTo(next, 0, HalfSwapSeconds))
                .With(MoveXTo(last, 0, HalfSwapSeconds))
                .With(ScaleTo(next, {1, 1}, HalfSwapSeconds))
                .With(ScaleTo(last, {}, HalfSwapSeconds))
                .OnComplete([&last] { last.Destroy(); })
                .Play();
}

void SpecialGroupSlotController::Clear() {
    _activeId.clear();
    // The animation holds references to both views, so it must stop before they are destroyed.
    _swap.Kill();
    // During a swap two views exist and `_currentView` names only the newer, so the parent is
    // emptied instead.
    if (_currentView) _iconsParent->DestroyChildren();
    _currentView = nullptr;
}

}  // namespace Ombrel::Tuppet
