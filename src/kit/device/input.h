#pragma once

#include "kit/base/geometry.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Kit {

enum class PointerPhase { Down, Move, Up };

/// What the mouse or one finger did. Positions are screen pixels, origin at the lower left.
/// Of the mouse only the primary button counts; it also moves while it is not pressed.
struct PointerEvent {
    static constexpr int Mouse = -1;

    PointerPhase Phase = PointerPhase::Move;
    Vec2 Position;
    int Id = Mouse;  ///< fingers count from 0; a number is used again after its finger was lifted

    // Filled in by `Input`.
    Vec2 Delta;
    Vec2 PressPosition;
    bool IsPressed = false;    ///< true from `Down` up to and including `Up`
    bool IsCancelled = false;  ///< an `Up` that the player did not make (focus was lost): no click

    bool Taken = false;  ///< set it to keep the event from the map; taking a `Down` takes the whole press
};

struct WheelEvent {
    Vec2 Position;
    Vec2 Notches;  ///< y above 0: away from the player
    bool Taken = false;
};

/// A key by its place on the keyboard. Letters and digits are their capitals: `Key{'W'}`, `Key{'1'}`.
enum class Key {
    Back = 256,  ///< Escape, or a phone's back button
    Enter,
    Backspace,
    Delete,
    Tab,
    Space,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Shift,
    Control,
    Alt,
    F12,
    // Pressed and released at once, beside their letters, while text is taken.
    SelectAll,
    Copy,
    Cut,
};

struct KeyEvent {
    Key Code = Key::Back;
    bool IsDown = true;
    bool IsRepeat = false;
    bool Taken = false;  ///< a taken press is not reported by `WasPressed` either
};

struct TextEvent {
    std::string Text;  ///< UTF-8
    bool Taken = false;
};

/// A pointer that is pressed, or was released in this frame.
struct Press {
    int Id = PointerEvent::Mouse;
    Vec2 Start;
    Vec2 Position;
    Vec2 Delta;  ///< in this frame
    bool BeganThisFrame = true;
    bool EndedThisFrame = false;
    bool IsOnInterface = false;
    bool HasLeftInterface = false;  ///< by `HandToMap`
};

/// Mouse, fingers and keys in one form. The events of a frame are delivered at its start, in order: each to the
/// listeners of `Interface`, then, unless one of them took it, to those of `Map`. A pointer moves at most once
/// between two other events of its own, so a drag gets one event a frame. The state can also be asked for.
class Input {
public:
    struct Listeners {
        Event<PointerEvent&> Pointer;
        Event<WheelEvent&> Wheel;
        Event<KeyEvent&> Keyboard;
        Event<TextEvent&> Text;
    };
    using AnyEvent = std::variant<PointerEvent, WheelEvent, KeyEvent, TextEvent>;

    Listeners Interface;
    Listeners Map;

    /// Queues an event for the next frame: from the window system, a test or a tutorial's simulated tap.
    void Post(AnyEvent event);

    /// Queues the release of every key and pointer, for when the real releases will not arrive.
    void ReleaseAll();

    /// The first step of a frame.
    void Deliver();

    /// In the order in which they began.
    std::span<const Press> Presses() const { return _presses; }

    /// Where a pointer was last seen.
    Vec2 PointerPosition() const { return _pointerPosition; }

    /// Lets the map hear the rest of a press that the interface took: a card that is dragged out into the town.
    void HandToMap(int pointerId);

    /// For as long as anybody keeps one of these, a finger that comes down beside another is ignored. So whoever needs
    /// that neither knows nor disturbs the others: a window says `KeepWhileOpen(_input->KeepToOneFinger())`.
    Subscription KeepToOneFinger() {
        return _keptToOneFinger.On([] {});
    }
    bool IsMultiTouch() const { return !_keptToOneFinger.HasListeners(); }

    bool IsHeld(Key key) const { return _heldKeys.contains(key); }

    /// Whether the key went down in this frame.
    bool WasPressed(Key key) const { return _pressedKeys.contains(key); }

    /// As `WasPressed`, but only the first to ask hears yes: one press of the back key closes one window.
    bool TakePress(Key key) { return _pressedKeys.erase(key) > 0; }

private:
    bool MergeMove(const PointerEvent& move);
    Press* FindPress(int pointerId);
    Press* BeginPress(const PointerEvent& event);
    void Deliver(PointerEvent& event);
    void Deliver(WheelEvent& event);
    void Deliver(KeyEvent& event);
    void Deliver(TextEvent& event);

    std::vector<AnyEvent> _queue;
    std::vector<Press> _presses;
    Vec2 _pointerPosition;
    Event<> _keptToOneFinger;  // never fired: it only counts who keeps it
    std::set<Key> _heldKeys;
    std::set<Key> _pressedKeys;
};

}  // namespace Ombrel::Kit
