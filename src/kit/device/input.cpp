/*
 * Queues input as it is posted and, once a frame, plays it through the listeners while keeping
 * presses and keys up to date. `Deliver` first drops what lasted for one frame, then takes the
 * queued events in order, offering each to `Interface` and then to `Map`. `ReleaseAll` goes
 * through the same queue, so its releases reach the listeners like real ones.
 */
#include "kit/device/input.h"

namespace Ombrel::Kit {
namespace {

template <class AnEvent>
void Offer(Event<AnEvent&>& listeners, AnEvent& event) {
    // Both groups get the same event object, so a mark set by the first is seen here before the
    // second is called.
    if (!event.Taken) listeners.FireGuarded(event);
}

}  // namespace

void Input::Post(AnyEvent event) {
    const auto* pointer = std::get_if<PointerEvent>(&event);
    if (pointer && pointer->Phase == PointerPhase::Move && MergeMove(*pointer)) return;
    _queue.push_back(std::move(event));
}

// Looks back for the pointer's newest event and moves it along if it is a move. After Move 10,
// Down, Move 12, a Move to 15 turns the 12 into 15 and leaves the 10. A `Down` or `Up` stops the
// search, as merging across it would shift where the press began or ended.
bool Input::MergeMove(const PointerEvent& move) {
    for (AnyEvent& queued : _queue | std::views::reverse) {
        auto* last = std::get_if<PointerEvent>(&queued);
        if (!last || last->Id != move.Id) continue;
        if (last->Phase != PointerPhase::Move) return false;
        last->Position = move.Position;
        return true;
    }
    return false;
}

void Input::ReleaseAll() {
    std::set<Key> keys = _heldKeys;
    std::map<int, Vec2> pointers;
    for (const Press& press : _presses) pointers[press.Id] = press.Position;

    // What still waits in the queue may be down by the time that the releases are delivered.
    for (const AnyEvent& queued : _queue) {
        if (const auto* key = std::get_if<KeyEvent>(&queued); key && key->IsDown) keys.insert(key->Code);
        // Later events overwrite earlier ones, so the release happens at the last queued position.
        // A pointer that turns out not to be pressed is dropped by `Deliver`.
        if (const auto* pointer = std::get_if<PointerEvent>(&queued)) pointers[pointer->Id] = pointer->Position;
    }

    for (const Key key : keys) Post(KeyEvent{.Code = key, .IsDown = false});
    for (const auto& [id, position] : pointers) {
        Post(PointerEvent{.Phase = PointerPhase::Up, .Position = position, .Id = id, .IsCancelled = true});
    }
}

void Input::Deliver() {
    _pressedKeys.clear();
    // Ended presses stay for the rest of their frame, so that `Presses` can still show them.
    std::erase_if(_presses, [](const Press& press) { return press.EndedThisFrame; });
    for (Press& press : _presses) {
        press.BeganThisFrame = false;
        press.Delta = {};
    }
    // The queue is emptied first, so what a listener posts waits for the next frame and does not
    // disturb this loop.
    for (AnyEvent& event : std::exchange(_queue, {})) {
        std::visit([this](auto& actual) { Deliver(actual); }, event);
    }
}

void Input::HandToMap(int pointerId) {
    Press* press = FindPress(pointerId);
    if (press && std::exchange(press->IsOnInterface, false)) press->HasLeftInterface = true;
}

Press* Input::FindPress(int pointerId) {
    // An id can come back within one frame, so an ended press may stand beside a new one with the
    // same id.
    const auto found = std::ranges::find_if(
        _presses, [pointerId](const Press& press) { return press.Id == pointerId && !press.EndedThisFrame; });
    return found == _presses.end() ? nullptr : &*found;
}

Press* Input::BeginPress(const PointerEvent& event) {
    const bool isAnotherDown = !std::ranges::all_of(_presses, &Press::EndedThisFrame);
    // A refused finger has no press, so its later moves and its release are dropped as well.
    if (FindPress(event.Id) || (isAnotherDown && !IsMultiTouch())) return nullptr;
    return &_presses.emplace_back(Press{.Id = event.Id, .Start = event.Position, .Position = event.Position});
}

void Input::Deliver(PointerEvent& event) {
    Press* press = event.Phase == PointerPhase::Down ? BeginPress(event) : FindPress(event.Id);
    const bool isHover = event.Phase == PointerPhase::Move && event.Id == PointerEvent::Mouse;
    if (!press && !isHover) return;

    // A new press already has the event's position, so a `Down` has a delta of 0.
    event.Delta = event.Position - (press ? press->Position : _pointerPosition);
    _pointerPosition = event.Position;
    if (press) {
        event.IsPressed = true;
        event.PressPosition = press->Start;
        press->Position = event.Position;
        press->Delta += event.Delta;
        press->EndedThisFrame = event.Phase == PointerPhase::Up;
    }

    // A press belongs to one side from its beginning, so that the map never hears half of one.
    Offer(Interface.Pointer, event);
    // A `Down` without a press has returned above, so the pointer is not null here.
    if (event.Phase == PointerPhase::Down) press->IsOnInterface = event.Taken;
    // This overrides what a listener did with a later event: taking a move does not keep it from
    // the map if the press began there.
    if (press) event.Taken = press->IsOnInterface;
    Offer(Map.Pointer, event);
}

void Input::Deliver(WheelEvent& event) {
    Offer(Interface.Wheel, event);
    Offer(Map.Wheel, event);
}

void Input::Deliver(KeyEvent& event) {
    if (event.IsDown) {
        _heldKeys.insert(event.Code);
    } else {
        _heldKeys.erase(event.Code);
    }
    Offer(Interface.Keyboard, event);
    Offer(Map.Keyboard, event);
    // Comes after both offers, since only then is it known whether anybody took the key.
    if (event.IsDown && !event.IsRepeat && !event.Taken) _pressedKeys.insert(event.Code);
}

void Input::Deliver(TextEvent& event) {
    Offer(Interface.Text, event);
    Offer(Map.Text, event);
}

}  // namespace Ombrel::Kit
