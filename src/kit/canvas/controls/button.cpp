#include "kit/canvas/controls/button.h"

#include "kit/base/tasks/waits.h"
#include "kit/canvas/branch_walk.h"
#include "kit/canvas/opacity_group.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {
namespace {

/// What it takes to see a deed, and to lift a finger that was meant for something else.
constexpr double SecondsToSee = 0.4;

/// After a tap that came too soon. Steady taps at a calm pace get through all the same.
constexpr float LongestRestAfterMiss = 0.45f;

/// By then even a finger that has not paused means what lies below it.
constexpr double SecondsToNotice = 3;

/// What begins to fade in is offered again once it can be made out.
bool IsInView(const SceneObject& object) {
    Branch branch = InheritedBy(object);
    if (const OpacityGroup* own = object.Get<OpacityGroup>()) own->Pass(branch);
    return branch.TakesPointers && branch.Alpha > FaintestToTap && OpacityGroup::AllowsUseOf(object);
}

/// One that only breathes or bobs is still at its place.
bool HasGlidedOrGrown(const Rect& from, const Rect& to) {
    constexpr float LeastGrowth = 1.5f;
    return !from.Contains(to.Centre()) || to.Height() > from.Height() * LeastGrowth;
}

}  // namespace

COMPONENT(Button, Click)

void Button::AddListener(std::function<void()> listener) { _listeners += Clicked.On(std::move(listener)); }

void Button::SetOnlyListener(std::function<void()> listener) {
    RemoveAllListeners();
    AddListener(std::move(listener));
}

void Button::Click() {
    _onClick.Invoke(Object());
    Clicked.Fire();
}

void Button::Pass(Branch& branch) const {
    Control::Pass(branch);
    branch.Alpha *= 1 - _faded;
}

void Button::OnPress(const Gesture& gesture) {
    Control::OnPress(gesture);
    // A finger that has only just come here means what it has come for.
    const bool hasTappedHere = Pointers().TappedSince(*this, _price) < gesture.PressTime;
    if (!hasTappedHere || !HasComeUnderFinger(gesture.PressTime)) Pointers().RememberPrice(gesture, _price);
}

void Button::OnTap(const Gesture& gesture) {
    // Where an impatient tap gets through, a sloppy one does as well.
    if (_isDeed && _restSeconds > 0 && Pointers().IsStroke(gesture)) return;
    if (!OpacityGroup::AllowsUseOf(Object())) return;
    if (!IsInteractable()) return Refused.Fire();
    if (IsTooSoon(gesture.PressTime)) return StayAtRest();
    // Before the click, which may bring the next deed.
    Rest(_restSeconds);
    Pointers().RememberAnswer(gesture);
    if (SoundsAtTap()) AskForSound();
    Click();
}

// ---- When a deed counts

void Button::SetDeed(bool isDeed) {
    if (std::exchange(_isDeed, isDeed) != isDeed) Offer();
}

void Button::Offer() {
    if (!_isDeed || !IsRunning()) return;
    _place = OwnRect().WorldBounds();
    _seenFrom = std::numeric_limits<double>::infinity();
    _appearing.Clear();
    _appearing.Start(BeSeen());
}

void Button::OfferAll(SceneObject& root) {
    for (Button* button : root.FindAllInChildren<Button>()) button->Offer();
}

// What has changed in a frame is seen at its end, however long it takes.
Task<> Button::BeSeen() {
    do co_await NextFrame();
    while (IsRunning() && !IsInView(Object()));
    _seenFrom = FrameLoop::Current().RealTime() + SecondsToSee;
}

double Button::CameAt() const { return _seenFrom - SecondsToSee; }

void Button::PassOver() { Rest(SecondsToSee); }

void Button::SetPrice(Price price) {
    const bool isNew = !_price.Covers(price);
    _price = std::move(price);
    if (isNew) Offer();
}

void Button::Rest(double seconds) {
    _restsSince = FrameLoop::Current().EarliestInput();
    _restsUntil = std::max(_restsUntil, _restsSince + seconds);
}

void Button::StayAtRest() {
    const double next = FrameLoop::Current().EarliestInput() + std::min(_restSeconds, LongestRestAfterMiss);
    const double latest = std::max(_restsSince, CameAt()) + SecondsToNotice;
    _restsUntil = std::max(_restsUntil, std::min(next, latest));
    ShowRest();
}

bool Button::IsResting() const { return IsTooSoon(FrameLoop::Current().EarliestInput()); }

bool Button::IsTooSoon(double pressTime) const {
    return _isDeed && (pressTime < std::max(_seenFrom, _restsUntil) || HasComeUnderFinger(pressTime));
}

bool Button::HasComeUnderFinger(double pressTime) const {
    if (!HasPrice() || pressTime >= CameAt() + SecondsToNotice) return false;
    return Pointers().TappedSince(*this, _price) < CameAt();
}

void Button::OnMoved() {
    if (!_isDeed) return;
    const Rect place = OwnRect().WorldBounds();
    if (HasGlidedOrGrown(_place, place)) return Offer();
    // It may grow again.
    if (place.Height() < _place.Height()) _place = place;
}

void Button::ShowRest() {
    constexpr float Faded = 0.5f;
    Tween::Over(*this, SecondsToSee, [this](float share) { Change(_faded, Faded * (1 - share)); })
        .Replacing("rest")
        .Play();
}

}  // namespace Ombrel::Kit
