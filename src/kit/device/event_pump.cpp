/*
 * Drains SDL's event queue and turns what it finds into calls on the application, the display and
 * the input. SDL measures from the upper left, the mouse in window units and fingers in fractions
 * of the window, so positions are turned into screen pixels from the lower left before they are
 * posted. Input is only queued here and reaches its listeners in `Input::Deliver`, so what is
 * pumped after that step waits for the next frame. Key events also set the flag that decides
 * whether text events are passed on.
 */
#include "kit/device/event_pump.h"

#include <SDL.h>

#include "kit/device/app_events.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/device/input.h"

namespace Ombrel::Kit {
namespace {

// Letters and digits go by their distance from the first: `SDL_SCANCODE_C` lies 2 after A, which
// gives 'A' + 2 = 'C'. Places without an entry give nothing, and `HandleKey` then posts no key.
std::optional<Key> KeyAt(SDL_Scancode place) {
    if (place >= SDL_SCANCODE_A && place <= SDL_SCANCODE_Z) return Key{'A' + (place - SDL_SCANCODE_A)};
    if (place >= SDL_SCANCODE_1 && place <= SDL_SCANCODE_9) return Key{'1' + (place - SDL_SCANCODE_1)};
    switch (place) {
        // SDL numbers 0 after 9, as on the keyboard, so the range above cannot include it.
        case SDL_SCANCODE_0: return Key{'0'};
        case SDL_SCANCODE_ESCAPE:
        case SDL_SCANCODE_AC_BACK: return Key::Back;
        case SDL_SCANCODE_RETURN:
        case SDL_SCANCODE_KP_ENTER: return Key::Enter;
        case SDL_SCANCODE_BACKSPACE: return Key::Backspace;
        case SDL_SCANCODE_DELETE: return Key::Delete;
        case SDL_SCANCODE_TAB: return Key::Tab;
        case SDL_SCANCODE_SPACE: return Key::Space;
        case SDL_SCANCODE_LEFT: return Key::Left;
        case SDL_SCANCODE_RIGHT: return Key::Right;
        case SDL_SCANCODE_UP: return Key::Up;
        case SDL_SCANCODE_DOWN: return Key::Down;
        case SDL_SCANCODE_HOME: return Key::Home;
        case SDL_SCANCODE_END: return Key::End;
        case SDL_SCANCODE_LSHIFT:
        case SDL_SCANCODE_RSHIFT: return Key::Shift;
        case SDL_SCANCODE_LCTRL:
        case SDL_SCANCODE_RCTRL: return Key::Control;
        case SDL_SCANCODE_LALT:
        case SDL_SCANCODE_RALT: return Key::Alt;
        case SDL_SCANCODE_F12: return Key::F12;
        default: return std::nullopt;
    }
}

/// With Alt, Control is the third level of some keyboards, which types.
bool IsCommanding(const SDL_Keysym& key) { return (key.mod & KMOD_CTRL) && !(key.mod & (KMOD_ALT | KMOD_MODE)); }

/// The letter of a command. Where the layout has none of the Latin ones, as in Russia, the key's place counts.
char CommandOf(const SDL_Keysym& key) {
    // Without Control only Shift+Insert is a command, the older way to paste. '\0' matches no case
    // in `HandleKey`.
    if (!IsCommanding(key)) return key.sym == SDLK_INSERT && (key.mod & KMOD_SHIFT) ? 'v' : '\0';
    if (key.sym >= SDLK_a && key.sym <= SDLK_z) return static_cast<char>(key.sym);
    const bool isLetter = key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z;
    // On a Russian layout the key at the place of C has a Cyrillic symbol, but its place still
    // gives 'a' + 2 = 'c'.
    return isLetter ? static_cast<char>('a' + (key.scancode - SDL_SCANCODE_A)) : '\0';
}

PointerPhase PhaseOf(Uint32 eventType) {
    if (eventType == SDL_MOUSEBUTTONDOWN || eventType == SDL_FINGERDOWN) return PointerPhase::Down;
    return eventType == SDL_MOUSEBUTTONUP || eventType == SDL_FINGERUP ? PointerPhase::Up : PointerPhase::Move;
}

}  // namespace

void EventPump::Pump() {
    if (_display.IsHeadless()) return;
    for (SDL_Event event; SDL_PollEvent(&event);) Handle(event);
}

void EventPump::Wait(std::chrono::milliseconds longest) const {
    // With a null pointer SDL leaves the event in its queue, so the next `Pump` still gets it.
    SDL_WaitEventTimeout(nullptr, static_cast<int>(longest.count()));
}

void EventPump::Handle(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
        case SDL_APP_TERMINATING: return _app.RequestQuit();
        case SDL_APP_WILLENTERBACKGROUND: return _app.SetPaused(true);
        case SDL_APP_DIDENTERFOREGROUND: return _app.SetPaused(false);
        // A reset of the targets costs only the contents of target textures, while a reset of the
        // device costs every texture and so begins a new generation.
        case SDL_RENDER_TARGETS_RESET: return _display.PictureLost.FireGuarded();
        case SDL_RENDER_DEVICE_RESET: return _display.LoseTextures();
        case SDL_WINDOWEVENT: return HandleWindow(event.window);
        case SDL_MOUSEMOTION:
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
        case SDL_MOUSEWHEEL: return HandleMouse(event);
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: return HandleFinger(event.tfinger);
        case SDL_TEXTINPUT:
            if (!_isCommanding) _input.Post(TextEvent{event.text.text});
            return;
        case SDL_KEYDOWN:
        case SDL_KEYUP: return HandleKey(event.key);
    }
}

void EventPump::HandleKey(const SDL_KeyboardEvent& event) {
    // Set on releases too, so that letting go of Control lets text through again.
    _isCommanding = IsCommanding(event.keysym);
    // No real release will come for these keys, so both halves are posted; otherwise `Input` would
    // count them as held.
    const auto command = [this](Key key) {
        _input.Post(KeyEvent{key});
        _input.Post(KeyEvent{key, false});
    };
    if (event.type == SDL_KEYDOWN && SDL_IsTextInputActive()) {
        switch (CommandOf(event.keysym)) {
            // Pasting ends here, so the press of V itself is not posted. The other commands go on
            // and post their letter as well.
            case 'v': return _input.Post(TextEvent{ClipboardText()});
            case 'a': command(Key::SelectAll); break;
            case 'c': command(Key::Copy); break;
            case 'x': command(Key::Cut); break;
        }
    }
    if (const std::optional<Key> key = KeyAt(event.keysym.scancode))
        _input.Post(KeyEvent{*key, event.type == SDL_KEYDOWN, event.repeat != 0});
}

void EventPump::HandleWindow(const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_CLOSE: return CloseWindow();
        case SDL_WINDOWEVENT_SIZE_CHANGED: return _display.ReadSize();
        case SDL_WINDOWEVENT_EXPOSED: return _display.PictureLost.FireGuarded();
        case SDL_WINDOWEVENT_HIDDEN:
        case SDL_WINDOWEVENT_MINIMIZED: return _app.SetPaused(true);
        case SDL_WINDOWEVENT_SHOWN:
        case SDL_WINDOWEVENT_RESTORED: return _app.SetPaused(false);
        case SDL_WINDOWEVENT_FOCUS_GAINED: return _app.SetFocus(true);
        // The releases of keys that are still down may go to another window, so they are queued
        // here.
        case SDL_WINDOWEVENT_FOCUS_LOST: _input.ReleaseAll(); return _app.SetFocus(false);
    }
}

void EventPump::CloseWindow() {
    _app.CloseWindow();
    // A minimised window would hide the question that keeps it open.
    if (!_app.IsQuitRequested()) _display.BringToFront();
}

void EventPump::HandleMouse(const SDL_Event& event) {
    if (event.type == SDL_MOUSEWHEEL) {
        const SDL_MouseWheelEvent& wheel = event.wheel;
        _input.Post(WheelEvent{ToScreen(wheel.mouseX, wheel.mouseY), {wheel.preciseX, wheel.preciseY}});
    } else if (event.type == SDL_MOUSEMOTION) {
        _input.Post(PointerEvent{PointerPhase::Move, ToScreen(event.motion.x, event.motion.y)});
    } else if (event.button.button == SDL_BUTTON_LEFT) {
        _input.Post(PointerEvent{PhaseOf(event.type), ToScreen(event.button.x, event.button.y)});
    }
}

void EventPump::HandleFinger(const SDL_TouchFingerEvent& event) {
    // Fingers on a touch pad already move the mouse.
    if (SDL_GetTouchDeviceType(event.touchId) > SDL_TOUCH_DEVICE_DIRECT) return;

    // A finger keeps its slot, else takes the first free one, else a new one at the end. If
    // fingers 70 and 71 hold slots 0 and 1 and 70 lifts, the next finger gets 0 while 71 keeps 1.
    // Slots are emptied but not removed, as that would shift the ids of the others.
    auto slot = std::ranges::find(_fingers, std::optional(event.fingerId));
    if (slot == _fingers.end()) slot = std::ranges::find(_fingers, std::optional<std::int64_t>());
    if (slot == _fingers.end()) slot = _fingers.emplace(slot);
    *slot = event.type == SDL_FINGERUP ? std::nullopt : std::optional(event.fingerId);

    // At a height of 720, a y of 0.25 from the top becomes 0.75 * 720 = 540 from the bottom.
    const Vec2 position{event.x * _display.Size().X, (1 - event.y) * _display.Size().Y};
    _input.Post(PointerEvent{PhaseOf(event.type), position, static_cast<int>(slot - _fingers.begin())});
}

Vec2 EventPump::ToScreen(int windowX, int windowY) const {
    const float density = _display.Density();
    // With a density of 2 and a screen 1440 pixels high, the window's point (100, 20) becomes
    // (200, 1400).
    return {windowX * density, _display.Size().Y - windowY * density};
}

}  // namespace Ombrel::Kit
