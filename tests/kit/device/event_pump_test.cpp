/*
 * Pushes SDL events into the queue, lets the pump translate them, and checks what reaches the
 * input, the application events and the painter. A frame is one round of that: push, pump, then
 * deliver, because handlers hear input on delivery. The window uses SDL's dummy video driver, so
 * the tests need no screen.
 */
#include "kit/device/event_pump.h"

#include <SDL.h>

#include <csignal>

#include "kit/device/app_events.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/device/input.h"
#include "kit/device/pictures/painter.h"

namespace Ombrel::Kit {
namespace {

using testing::ElementsAre;

/// A window of 200 by 100 that nobody sees.
class EventPumps : public testing::Test {
protected:
    // SDL chooses its video driver when video starts, so the hint must be set before the window is
    // opened.
    static std::unique_ptr<Display> OpenUnseenWindow() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        return Display::Open({.Width = 200, .Height = 100}).value();
    }

    void Frame(std::vector<SDL_Event> events) {
        for (SDL_Event& event : events) SDL_PushEvent(&event);
        pump.Pump();
        input.Deliver();
    }

    // SDL gives finger positions as shares of the window, from 0 to 1, counted from the upper left
    // corner.
    static SDL_Event Finger(Uint32 type, SDL_FingerID id, float x, float y) {
        return {.tfinger = {.type = type, .fingerId = id, .x = x, .y = y}};
    }

    static SDL_Event Window(Uint8 what) { return {.window = {.type = SDL_WINDOWEVENT, .event = what}}; }

    std::unique_ptr<Display> display = OpenUnseenWindow();
    Input input;
    AppEvents app;
    // The pump is built from the three members above it, so it must stay declared after them.
    EventPump pump{*display, input, app};
};

TEST_F(EventPumps, MouseAndFingersArriveInPixelsFromTheLowerLeft) {
    Frame(
        {Finger(SDL_FINGERDOWN, 901, 0, 0), Finger(SDL_FINGERDOWN, 77, 0.5f, 0.25f), Finger(SDL_FINGERUP, 901, 0, 0)});
    Frame({Finger(SDL_FINGERDOWN, 902, 1, 1),
           {.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 30, .y = 10}}});

    std::vector<std::tuple<int, float, float>> presses;
    for (const Press& press : input.Presses()) presses.emplace_back(press.Id, press.Position.X, press.Position.Y);
    // Finger 77 became number 1 as the second one down, and finger 902 took the number 0 that
    // finger 901 had freed. Half of 200 is 100, and a quarter down from the top of 100 is 75 from
    // below. The mouse at 10 from the top is at 90 in the same way.
    EXPECT_THAT(presses,
                ElementsAre(std::tuple(1, 100, 75), std::tuple(0, 200, 0), std::tuple(PointerEvent::Mouse, 30, 90)));
}

TEST_F(EventPumps, PausesWhileHiddenAndBeforeQuitting) {
    std::string heard;
    app.PauseChanged.On([&](bool isPaused) { heard += isPaused ? "pause " : "resume "; }).Detach();
    app.Quitting.On([&] { heard += "quit"; }).Detach();

    Frame({});
    // Some desktops add that a window which they minimise stays a maximised one.
    Frame({Window(SDL_WINDOWEVENT_HIDDEN), Window(SDL_WINDOWEVENT_MINIMIZED), Window(SDL_WINDOWEVENT_MAXIMIZED)});
    EXPECT_TRUE(app.IsPaused());
    Frame({Window(SDL_WINDOWEVENT_RESTORED), {.type = SDL_QUIT}});
    EXPECT_TRUE(app.IsQuitRequested());
    app.AnnounceQuit();
    // Hiding and minimising together give one pause, and the maximising event after them does not
    // undo it. Quitting is preceded by a pause of its own, so listeners of the pause also get
    // their turn at the end.
    EXPECT_EQ(heard, "pause resume pause quit");
}

TEST_F(EventPumps, AClosedTerminalEndsTheGameAsItsUserWould) {
    // By default this signal ends the process. Getting past this line shows that it is caught, and
    // the next frame turns it into a request to quit.
    std::raise(SIGHUP);
    Frame({});
    EXPECT_TRUE(app.IsQuitRequested());
}

TEST_F(EventPumps, OnlyTheWindowsOwnCrossMayBeRefused) {
    app.MayClose = [] { return false; };
    Frame({Window(SDL_WINDOWEVENT_CLOSE)});
    EXPECT_FALSE(app.IsQuitRequested());
    // This request is granted although the same refusal is still in place.
    Frame({{.type = SDL_QUIT}});
    EXPECT_TRUE(app.IsQuitRequested());
}

TEST_F(EventPumps, WhatWasCopiedIsPastedWhereTextIsTaken) {
    std::string typed;
    input.Interface.Text.On([&](TextEvent& event) { typed += event.Text; }).Detach();
    const SDL_Event paste{.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_v, .mod = KMOD_LCTRL}}};
    SetClipboardText("AB-12");
    // Text input is still off here, so this paste must leave no text. Only the second one is
    // typed.
    Frame({paste});
    display->SetTextInput(true);
    Frame({paste});
    EXPECT_EQ(typed, "AB-12");
}

TEST_F(EventPumps, ALetterWithControlIsACommandInEveryLayoutAndNoText) {
    std::string heard;
    input.Interface.Text.On([&](TextEvent& event) { heard += event.Text; }).Detach();
    input.Interface.Keyboard
        .On([&](KeyEvent& event) { heard += event.Code == Key::SelectAll && event.IsDown ? "all " : ""; })
        .Detach();
    const auto press = [](SDL_Scancode place, SDL_Keycode letter, int modifiers) {
        return SDL_Event{.key = {.type = SDL_KEYDOWN,
                                 .keysym = {.scancode = place, .sym = letter, .mod = static_cast<Uint16>(modifiers)}}};
    };
    const auto text = [](std::string_view letter) {
        SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
        // The rest of the event is zero, so the copied letter stays properly terminated.
        std::ranges::copy(letter, event.text.text);
        return event;
    };
    SetClipboardText("pasted ");
    display->SetTextInput(true);
    constexpr SDL_Keycode RussianV = 0x43C, RussianA = 0x444;
    // The letters are Cyrillic, so the place of the key decides: V pastes and A selects
    // everything. The texts that come along with them are dropped.
    Frame({press(SDL_SCANCODE_V, RussianV, KMOD_LCTRL), text("м"), press(SDL_SCANCODE_A, RussianA, KMOD_RCTRL),
           text("ф")});
    // A French keyboard has this letter elsewhere.
    Frame({press(SDL_SCANCODE_Q, SDLK_a, KMOD_LCTRL), press(SDL_SCANCODE_A, SDLK_q, KMOD_LCTRL)});
    // The third level of some keyboards comes as both.
    Frame({press(SDL_SCANCODE_Q, SDLK_q, KMOD_LCTRL | KMOD_RALT), text("@")});
    // On the French keyboard the Latin letter decides and not the place, so just one of the two
    // presses selects everything. Control with the right Alt is no command, and its text is kept.
    EXPECT_EQ(heard, "pasted all all @");
}

TEST_F(EventPumps, TexturesAreSentAgainAfterTheGraphicsCardHasLostThem) {
    Painter painter(*display);
    Texture texture(Bitmap(1, 1));
    // The reference is taken before the first drawing. A later write through it goes unreported,
    // unlike a new call of Edit.
    Pixel& pixel = texture.Edit({0, 0, 1, 1}).At(0, 0);
    const auto drawn = [&] {
        painter.BeginFrame({0, 0, 0});
        painter.DrawQuad(texture, {0, 0, 1, 1}, painter.Clip(), {}, {});
        return painter.ReadPixels().At(9, 9);
    };
    bool isPictureLost = false;
    display->PictureLost.On([&] { isPictureLost = true; }).Detach();
    drawn();

    // Changed behind the painter's back, so it shows only when the whole texture is sent anew.
    pixel = {255, 0, 0, 255};
    Frame({{.type = SDL_RENDER_DEVICE_RESET}});
    EXPECT_TRUE(isPictureLost);
    EXPECT_EQ(drawn().R, 255);
}

}  // namespace
}  // namespace Ombrel::Kit
