#pragma once

union SDL_Event;
struct SDL_KeyboardEvent;
struct SDL_WindowEvent;
struct SDL_TouchFingerEvent;

namespace Ombrel::Kit {

class AppEvents;
class Display;
class Input;
struct Vec2;

/// Hands what the window system reports to the input, the display and the program's life cycle.
class EventPump {
public:
    EventPump(Display& display, Input& input, AppEvents& app) : _display(display), _input(input), _app(app) {}

    /// Takes all events that wait. Call it before each frame.
    void Pump();

    /// Sleeps until an event comes or the time is over.
    void Wait(std::chrono::milliseconds longest) const;

private:
    void Handle(const SDL_Event& event);
    void HandleWindow(const SDL_WindowEvent& event);
    void CloseWindow();
    void HandleKey(const SDL_KeyboardEvent& event);
    void HandleMouse(const SDL_Event& event);
    void HandleFinger(const SDL_TouchFingerEvent& event);
    Vec2 ToScreen(int windowX, int windowY) const;

    Display& _display;
    Input& _input;
    AppEvents& _app;

    // Control is down, so that a letter is a command and no text.
    bool _isCommanding = false;

    // The system's numbers of the fingers that are down; the place of each is its pointer id.
    std::vector<std::optional<std::int64_t>> _fingers;
};

}  // namespace Ombrel::Kit
