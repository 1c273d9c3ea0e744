/*
 * Turns pointer and wheel events into calls on the components under them: hovering, pressing,
 * tapping, dragging and selecting. Each pointer has a Track from press to release, and OnPointer
 * refreshes its gesture before Move, Hover, Press or Lift use it. Beside that, recent taps and
 * tappings are remembered by place and time, so that a press meant for something that has since
 * gone can be told from a deliberate one. Listeners may change the scene or call back in, so state
 * is mostly updated before they are told.
 */
#include "kit/canvas/pointer/canvas_pointers.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/canvas_planes.h"
#include "kit/canvas/pointer/drag_item.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/canvas/widget.h"
#include "kit/device/display.h"
#include "kit/device/input.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {
namespace {

// Used through PixelsIn with the pixel count below as its floor: at 200 dots per inch a drag
// begins after 12 pixels, at 100 after 8 rather than 6.
constexpr float DragThresholdInches = 0.06f;
constexpr float LeastDragThreshold = 8;

/// Further than the sloppiest tap slips.
constexpr float StrokeInches = 0.25f;
constexpr float LeastStroke = 48;

/// Shorter than all that a finger is to meet.
constexpr float SweepStepInches = 0.1f;
constexpr float LeastSweepStep = 16;

/// What a finger that taps twice strays, and less than from one button to the next.
constexpr float SamePlaceInches = 0.2f;
// This floor holds below 120 dots per inch, where 0.2 inches are fewer than 24 pixels.
constexpr float LeastSamePlace = 24;
/// From the end of the first tap to the beginning of the second.
constexpr double DoubleTapSeconds = 0.35;
/// Whoever taps on after so long has looked again.
constexpr double PauseSeconds = 1.5;
/// What comes back fades in, and half a second later a finger can mean it.
constexpr double SecondsToSeeReturn = 0.65;
/// For how long a tap holds a finger down.
constexpr double TapSeconds = 0.1;

template <class Listener>
Listener* AsRunning(Component* component) {
    return component && component->IsRunning() ? dynamic_cast<Listener*>(component) : nullptr;
}

// Climbs from the object itself to the root and returns the object that holds an accepted, running
// listener, not the listener. Starting from null gives null.
template <class Listener, class Test>
SceneObject* Nearest(SceneObject* from, Test accepts) {
    for (SceneObject* object = from; object; object = object->Parent()) {
        for (const auto& component : object->Components()) {
            const Listener* listener = AsRunning<Listener>(component.get());
            if (listener && std::invoke(accepts, *listener)) return object;
        }
    }
    return nullptr;
}

template <class Listener>
SceneObject* Nearest(SceneObject* from) {
    return Nearest<Listener>(from, [](const Listener&) { return true; });
}

// A listener may destroy or switch off the object, and then those after it hear nothing.
template <class Listener, class... Parameters, class... Arguments>
void Tell(const Ref<SceneObject>& object, void (Listener::*news)(Parameters...), Arguments... arguments) {
    if (!object) return;
    for (Component* component : object->GetAll<Component>()) {
        if (Listener* listener = AsRunning<Listener>(component)) (listener->*news)(arguments...);
    }
}

/// What lies on it is gone before a finger can mean it, so a press only stops the list.
bool RunsPast(const ScrollView& list) {
    constexpr float NearRest = 20;
    // A list that coasts but has 20 or less to go counts as at rest.
    return list.IsCoasting() && (list.RestingOffset() - list.Offset()).Length() > NearRest;
}

// Takes a copy, so the gesture kept in the track stays uncancelled.
Gesture Cancelled(Gesture gesture) {
    gesture.IsCancelled = true;
    return gesture;
}

}  // namespace

CanvasPointers::CanvasPointers()
    : _pointerEvents(_input->Interface.Pointer.On([this](PointerEvent& event) { OnPointer(event); })),
      _wheelEvents(_input->Interface.Wheel.On([this](WheelEvent& event) { OnWheel(event); })) {}

bool CanvasPointers::IsOverInterface(Vec2 screenPoint) const { return _planes->HitAt(screenPoint).Object != nullptr; }

void CanvasPointers::HandDragTo(int pointerId, SceneObject& receiver) {
    const auto found = _tracks.find(pointerId);
    if (found == _tracks.end() || !found->second.Now.IsPressed) return;

    Track& track = found->second;
    if (track.Dragged.Get() == &receiver) return;
    // The track lets go of the old receiver before telling it, and the old one hears its end
    // before the new one hears its start.
    Tell(std::exchange(track.Dragged, nullptr), &IDraggable::OnDragFinish, Cancelled(track.Now));
    StartDrag(track, receiver);
}

bool CanvasPointers::MeansAnother(Vec2 screenPoint, const std::function<const SceneObject*(Vec2)>& onMap,
                                  double lastFlight) {
    // True if the target can still be met at that place. The interface is asked first and the map
    // only where nothing lies over it; without a map to ask, an active target counts as still
    // there.
    const auto isStillAt = [&](const SceneObject* target, Vec2 place) {
        if (!target || !target->IsActiveInScene()) return false;
        if (SceneObject* top = _planes->HitAt(place).Object) return Nearest<IPressable>(top) == target;
        return !onMap || onMap(place) == target;
    };
    // While a window comes, a frame may take longer than a double tap.
    const double pressed = FrameLoop::Current().EarliestInput();
    return std::ranges::any_of(_lastTaps, [&](Tap& tap) {
        const SceneObject* target = tap.Target.Get();
        // Infinity stands for no return at this place and fails both comparisons with
        // SecondsToSeeReturn.
        const double sinceReturn =
            HasComeBack(screenPoint, tap) ? pressed - _returnTime : std::numeric_limits<double>::infinity();
        // What a window sends the view to is there to be tapped as soon as it stands still.
        const double flown = tap.IsOverTown ? pressed - TapSeconds : tap.Time;
        const bool isPatient = sinceReturn < SecondsToSeeReturn || lastFlight >= flown;
        const double patience = isPatient ? PauseSeconds : DoubleTapSeconds;
        // The press is taken at its word if it comes too late, lies elsewhere, or can still meet
        // the tapped target. After a tap at 10.0, a press at 10.3 is in time and one at 10.4 is
        // not, unless the longer patience applies.
        if (pressed >= tap.Time + patience || !IsSamePlace(tap.Place, screenPoint) || isStillAt(target, tap.Place) ||
            isStillAt(target, screenPoint))
            return false;
        // A quick one after this belongs to it as well.
        if (sinceReturn < SecondsToSeeReturn) tap.Time = pressed + TapSeconds;
        return true;
    });
}

const SceneObject* CanvasPointers::LastTapped(Vec2 screenPoint) const {
    const auto isThere = [&](const Tap& tap) { return IsSamePlace(tap.Place, screenPoint); };
    const auto last = std::ranges::find_if(_lastTaps.rbegin(), _lastTaps.rend(), isThere);
    // Only the latest tap at this place is considered. If its target has gone, the answer is null
    // and not an older target.
    return last != _lastTaps.rend() && last->Target && last->Target->IsActiveInScene() ? last->Target.Get() : nullptr;
}

bool CanvasPointers::HasComeBack(Vec2 screenPoint, const Tap& tap) const {
    const CanvasPlanes::Hit hit = _planes->HitAt(screenPoint);
    // Where no interface lies, or only one in the world, there is no root to compare, and the tap
    // itself decides.
    if (!hit.Object || hit.IsInWorld) return tap.IsOverTown;
    return _returned && hit.Object->IsAtOrBelow(*_returned);
}

void CanvasPointers::RememberReturn(const SceneObject& root) {
    // One return is kept at a time; a later one replaces it.
    _returned = &root;
    _returnTime = FrameLoop::Current().RealTime();
}

void CanvasPointers::RememberTap(Vec2 screenPoint, const SceneObject& target) {
    const double now = FrameLoop::Current().RealTime();
    const auto* pressable = target.Get<IPressable>();
    const bool isOverTown = pressable && !pressable->IsMereArea() && target.FindInParents<Canvas>();
    // Drops taps of 0.35 seconds or more ago, even those that MeansAnother would have waited
    // longer for.
    std::erase_if(_lastTaps, [now](const Tap& tap) { return now >= tap.Time + DoubleTapSeconds; });
    _lastTaps.push_back({now, screenPoint, &target, isOverTown});
}

// Gives the earliest start among the recent tappings on this control whose remembered price does
// not cover the given one, or infinity if there is none.
double CanvasPointers::TappedSince(const Widget& control, const Price& price) const {
    const double now = FrameLoop::Current().EarliestInput();
    const Rect place = control.OwnRect().WorldBounds();
    double since = std::numeric_limits<double>::infinity();
    for (const Tapping& tapping : _tappings) {
        // Some of its pictures may reach beyond it.
        const bool isThere = tapping.Target.Get() == &control.Object() || place.Contains(tapping.Place);
        const bool isRecent = now < tapping.Last + PauseSeconds;
        if (isThere && isRecent && !tapping.Meant.Covers(price)) since = std::min(since, tapping.Since);
    }
    return since;
}

bool CanvasPointers::IsStroke(const Gesture& gesture) const {
    const auto found = _tracks.find(gesture.PointerId);
    return found != _tracks.end() && found->second.IsStroke;
}

bool CanvasPointers::IsSweep(const Gesture& gesture) const {
    const auto found = _tracks.find(gesture.PointerId);
    const bool isCarrying = found != _tracks.end() && found->second.Dragged && found->second.Dragged->Get<DragItem>();
    // Any movement at all while pressed is enough, unless the pointer carries a DragItem.
    return gesture.IsPressed && gesture.Position != gesture.PressPosition && !isCarrying;
}

void CanvasPointers::RememberPrice(const Gesture& press, const Price& price) {
    // Compares places exactly, so that another tapping close by keeps its own price.
    for (Tapping& tapping : _tappings)
        if (tapping.Place == press.PressPosition) tapping.Meant = price;
}

void CanvasPointers::RememberAnswer(const Gesture& tap) {
    // From here on TappedSince counts from the press of this tap and not from the first of the
    // series.
    for (Tapping& tapping : _tappings)
        if (IsSamePlace(tapping.Place, tap.PressPosition)) tapping.Since = tap.PressTime;
}

// Joins presses at one place into a single tapping. Presses at 1.0, 1.5 and 2.0 give one that
// began at 1.0 and was last seen at 2.0.
void CanvasPointers::FollowTapping(const Gesture& press, const SceneObject* target, bool isOnMap) {
    const double now = press.PressTime;
    const auto isHere = [&](const Tapping& tapping) { return IsSamePlace(tapping.Place, press.Position); };
    // Nobody gets from one place to another as quickly as that, so it is another finger.
    const auto isOver = [&](Vec2 place, double last) {
        // A tapping at the pressed place lives on for 1.5 seconds, one elsewhere for 0.35.
        return now >= last + (IsSamePlace(place, press.Position) ? PauseSeconds : DoubleTapSeconds);
    };
    std::erase_if(_tappings, [&](const Tapping& tapping) { return isOver(tapping.Place, tapping.Last); });
    std::erase_if(_lastTaps, [&](const Tap& tap) { return isOver(tap.Place, tap.Time); });
    const auto same = std::ranges::find_if(_tappings, isHere);
    // A tapping that began on the map starts at infinity, so the next press there sets its
    // beginning. The target is replaced, but the price is kept.
    if (same != _tappings.end())
        *same = {press.Position, std::min(same->Since, now), now, target, same->Meant};
    else
        _tappings.push_back({press.Position, isOnMap ? std::numeric_limits<double>::infinity() : now, now, target, {}});
}

void CanvasPointers::Select(SceneObject* object) {
    if (_selected.Get() == object) return;
    Tell(std::exchange(_selected, object), &ISelectable::OnSelectionChanged, false);
    // The object that lost the selection may have selected something else in answer, and then this
    // one must not be told that it is selected.
    if (_selected.Get() == object) Tell(_selected, &ISelectable::OnSelectionChanged, true);
}

void CanvasPointers::OnPointer(PointerEvent& event) {
    if (event.Taken && event.Phase == PointerPhase::Down) return;
    const CanvasPlanes::Hit hit = _planes->HitAt(event.Position);
    Track& track = _tracks[event.Id];
    // Set before the gesture is rebuilt below, which carries the transform and press time over.
    // The whole gesture thus uses the transform it began with.
    if (event.Phase == PointerPhase::Down) {
        track.BeganOnInterface = event.Taken = hit.Object != nullptr;
        track.Now.ScreenToWorld = hit.ScreenToWorld;
        track.Now.PressTime = FrameLoop::Current().EarliestInput();
        track.IsStroke = false;
    }
    track.Now = {event.Id,          event.Position,          event.Delta,        event.PressPosition, event.IsPressed,
                 event.IsCancelled, track.Now.ScreenToWorld, track.Now.PressTime};
    // Once a stroke, it stays one until the next press, even if the pointer comes back.
    track.IsStroke |= (event.Position - event.PressPosition).Length() >= PixelsIn(StrokeInches, LeastStroke);
    // Whoever strokes is not tapping twice, so taps up to this press no longer count against later
    // ones.
    if (track.IsStroke && event.IsPressed)
        std::erase_if(_lastTaps, [&track](const Tap& tap) { return tap.Time <= track.Now.PressTime; });

    // First of all, so that whoever is entered can tell what the pointer carries.
    if (event.Phase == PointerPhase::Move && event.IsPressed) Move(track);

    // A press that moves the map passes under the interface unnoticed.
    const bool isOnMap = event.IsPressed && !track.BeganOnInterface;
    // Visits what lies between two frames first; the next line then settles on what is under the
    // pointer now.
    if (!isOnMap && IsSweep(track.Now)) HoverAlongWay(track);
    Hover(track, isOnMap ? nullptr : hit.Object);
    if (event.Phase == PointerPhase::Down) {
        // Comes before Press, so that a listener to OnPress can already attach a price to this
        // tapping.
        FollowTapping(track.Now, Nearest<IPressable>(hit.Object), !hit.Object || hit.IsInWorld);
        Press(track, hit.Object);
    }
    if (event.Phase == PointerPhase::Up) Lift(track, hit.Object);
}

void CanvasPointers::OnWheel(WheelEvent& event) {
    // Happens even for a wheel event that is taken: a press after it is not measured against
    // earlier taps.
    _lastTaps.clear();
    if (event.Taken) return;
    const CanvasPlanes::Hit hit = _planes->HitAt(event.Position);
    // An interface in the world may hear the wheel but leaves the event free for others.
    event.Taken = hit.Object && !hit.IsInWorld;
    Tell(Nearest<IWheelable>(hit.Object), &IWheelable::OnWheel, event.Notches);
}

void CanvasPointers::Press(Track& track, SceneObject* hit) {
    track.Origin = hit;
    track.Dragged = nullptr;
    track.HasLeftPress = false;
    // Asked before OnGrasp, which may bring a running list to rest. A press that means another
    // leaves the selection as it is.
    track.MeansAnother = MeansAnother(track.Now.Position) || Nearest<ScrollView>(hit, RunsPast);
    if (!track.MeansAnother) Select(Nearest<ISelectable>(hit));

    for (SceneObject* object = track.Origin.Get(); object; object = object->Parent())
        Tell(object, &IDraggable::OnGrasp);
    // Looked up again from Origin, since a listener to OnGrasp may have destroyed the object.
    track.Pressed = Nearest<IPressable>(track.Origin.Get());
    Tell(track.Pressed, &IPressable::OnPress, track.Now);

    SceneObject* eager = Nearest<IDraggable>(track.Origin.Get(), &IDraggable::DragsAtOnce);
    // An eager object starts at once only if no other draggable lies nearer, and if OnPress has
    // not already handed the drag to someone.
    if (eager && !track.Dragged && eager == Nearest<IDraggable>(track.Origin.Get())) StartDrag(track, *eager);
}

void CanvasPointers::Move(Track& track) {
    if (!track.HasLeftPress) {
        const Vec2 way = track.Now.Position - track.Now.PressPosition;
        if (way.Length() < PixelsIn(DragThresholdInches, LeastDragThreshold)) return;
        track.HasLeftPress = true;
        // The way held back so far is passed on in one piece: with a threshold of 8, steps of 3, 4
        // and 5 arrive as a first delta of 12.
        track.Now.Delta = way;
        const auto takesIt = [&track](const IDraggable& draggable) { return draggable.TakesDrag(track.Now); };
        // Searched for once in a press. If nobody takes the drag now, later moves do not ask
        // again.
        if (SceneObject* receiver = Nearest<IDraggable>(track.Origin.Get(), takesIt)) StartDrag(track, *receiver);
    }
    Tell(track.Dragged, &IDraggable::OnDragMove, track.Now);
}

void CanvasPointers::Lift(Track& track, SceneObject* hit) {
    const Gesture gesture = track.Now;
    // Both are taken out of the track first, so that a listener calling back does not find the
    // finished gesture still going on.
    const Ref<SceneObject> pressed = std::exchange(track.Pressed, nullptr);
    const Ref<SceneObject> dragged = std::exchange(track.Dragged, nullptr);
    // Worked out before any listener runs, as they may change the scene. The test for a drag is
    // needed because an object that is dragged itself stays pressed.
    const bool isTap = pressed && !dragged && !gesture.IsCancelled && Nearest<IPressable>(hit) == pressed.Get();
    track.Now.IsPressed = false;
    track.Origin = nullptr;
    // Time between taps counts from the release, and a finger that slid away from its press ends
    // the tapping.
    std::erase_if(_tappings, [&](Tapping& tapping) {
        if (tapping.Place != gesture.PressPosition) return false;
        tapping.Last = FrameLoop::Current().RealTime();
        return !IsSamePlace(gesture.Position, gesture.PressPosition);
    });

    Tell(dragged, &IDraggable::OnDragFinish, gesture);
    Tell(pressed, &IPressable::OnRelease, gesture);
    if (isTap && track.MeansAnother) {
        Tell(pressed, &IPressable::OnStrayTap);
    } else if (isTap && pressed) {
        RememberTap(gesture.Position, *pressed);
        Tell(pressed, &IPressable::OnTap, gesture);
    }
    // A lifted finger is over nothing, while the mouse still points at something.
    if (gesture.PointerId != PointerEvent::Mouse) Hover(track, nullptr);
}

void CanvasPointers::Hover(Track& track, SceneObject* hit) {
    SceneObject* hovered = Nearest<IHoverable>(hit);
    if (hovered == track.Hovered.Get()) return;
    // The new object is stored before the old one hears that it was left, and leaving comes before
    // entering.
    Tell(std::exchange(track.Hovered, hovered), &IHoverable::OnLeave, track.Now);
    Tell(track.Hovered, &IHoverable::OnEnter, track.Now);
}

// A quick finger leaps over several things between two frames.
void CanvasPointers::HoverAlongWay(Track& track) {
    const Vec2 way = track.Now.Delta, from = track.Now.Position - way;
    // A way of 100 pixels in steps of 16 gives 6 points, at 1/7 to 6/7 of it. The end is left to
    // the caller, and a way shorter than one step gives none.
    const int steps = static_cast<int>(way.Length() / PixelsIn(SweepStepInches, LeastSweepStep));
    for (int step = 1; step <= steps; ++step)
        Hover(track, _planes->HitAt(from + way * (static_cast<float>(step) / static_cast<float>(steps + 1))).Object);
}

void CanvasPointers::StartDrag(Track& track, SceneObject& receiver) {
    // Keeps Move from looking for a receiver of its own after an eager start or a handover.
    track.HasLeftPress = true;
    track.Dragged = &receiver;
    // Another object that was pressed is released as cancelled and can no longer be tapped. If the
    // receiver is the pressed object, it hears its release in Lift.
    if (track.Pressed.Get() != &receiver) {
        Tell(std::exchange(track.Pressed, nullptr), &IPressable::OnRelease, Cancelled(track.Now));
    }
    Tell(&receiver, &IDraggable::OnDragStart, track.Now);
}

float CanvasPointers::PixelsIn(float inches, float least) const {
    return std::max(_display->DotsPerInch() * inches, least);
}

bool CanvasPointers::IsSamePlace(Vec2 one, Vec2 other) const {
    return (one - other).Length() < PixelsIn(SamePlaceInches, LeastSamePlace);
}

}  // namespace Ombrel::Kit
