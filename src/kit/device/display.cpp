#include "kit/device/display.h"

#include <csignal>

#include "kit/base/log.h"
#include "kit/device/sdl_internal.h"

namespace Ombrel::Kit {
namespace {

void SetIcon(SDL_Window* window, const Path& file) {
    Result<Bitmap> icon = Bitmap::Load(file);
    if (!icon) return Log::Error(icon.error());
    const SurfacePointer surface(SDL_CreateRGBSurfaceWithFormatFrom(
        icon->Pixels().data(), icon->Width(), icon->Height(), 32, BytesPerRow(*icon), PixelFormat));
    SDL_SetWindowIcon(window, surface.get());
}

SDL_Window* OpenWindow(const DisplayOptions& options) {
    // Mouse and fingers each arrive once, as themselves.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    // A request to quit then comes only from the system, as at a logout, and nobody is asked.
    SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0");
    // A game that one plays beside other work lets the screen lock, and the desktop keep its effects.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    // What the processor has drawn goes straight into the window, and not through a card that may only be played.
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return nullptr;
    // The library turns `SIGTERM` into a request to quit. A terminal that is closed sends this one, unless it was told
    // to let the game run on.
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);

    // Where there is no display, the library falls back on drivers whose windows nobody sees.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if ((driver == "offscreen" || driver == "dummy") && !SDL_GetHint(SDL_HINT_VIDEODRIVER)) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        SDL_SetError("there is no display");
        return nullptr;
    }
    // Wayland's windows take only what a card has drawn, be it a played one.
    if (driver == "wayland") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "1");
    SDL_StopTextInput();
    return SDL_CreateWindow(options.Title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.Width,
                            options.Height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
}

/// Whether the window and its frame fit where no panel lies.
bool HasRoom(SDL_Window* window) {
    // Only now does the window system tell of the frame.
    SDL_PumpEvents();
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &room) != 0) return true;
    int width = 0, height = 0, top = 0, left = 0, bottom = 0, right = 0;
    SDL_GetWindowSize(window, &width, &height);
    SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
    return left + width + right <= room.w && top + height + bottom <= room.h;
}

/// Where there is no graphics card, a driver may play one with the processor.
bool IsCardPlayed() {
    constexpr unsigned CardName = 0x1F01;
    const auto ask = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
    const char* const answer = ask ? ask(CardName) : nullptr;
    const std::string_view card = answer ? answer : "";
    return card.contains("llvmpipe") || card.contains("softpipe");
}

SDL_Renderer* MakeRenderer(SDL_Window* window) {
    SDL_Renderer* card = SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
    if (!card || !IsCardPlayed()) return card;

    // Our own drawing takes a third of the time, and then the window only has to show it.
    SDL_DestroyRenderer(card);
    return SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
}

std::shared_ptr<SDL_Renderer> RendererFor(SDL_Window* window) {
    return {MakeRenderer(window), [window](SDL_Renderer* renderer) {
                SDL_DestroyRenderer(renderer);
                SDL_DestroyWindow(window);
                SDL_QuitSubSystem(SDL_INIT_VIDEO);
            }};
}

}  // namespace

Result<std::unique_ptr<Display>> Display::Open(const DisplayOptions& options) {
    if (options.IsHeadless) return std::unique_ptr<Display>(new Display(options));
    SDL_Window* window = OpenWindow(options);
    if (!window) return Failure(std::string("No window could be opened: ") + SDL_GetError());
    std::shared_ptr<SDL_Renderer> renderer = RendererFor(window);
    if (!renderer) return Failure(std::string("Nothing can be drawn: ") + SDL_GetError());

    // Only now: making the renderer may have made the window anew, which forgets them.
    SDL_SetWindowMinimumSize(window, options.LeastWidth, options.LeastHeight);
    if (!options.Icon.empty()) SetIcon(window, options.Icon);
    if (!HasRoom(window)) SDL_MaximizeWindow(window);

    // Making the renderer may have hidden the window and shown it again, which is no pause.
    SDL_FlushEvent(SDL_WINDOWEVENT);
    return std::unique_ptr<Display>(new Display(window, std::move(renderer)));
}

Display::Display(const DisplayOptions& options)
    : _size{static_cast<float>(std::max(options.Width, 1)), static_cast<float>(std::max(options.Height, 1))} {}

Display::Display(SDL_Window* window, std::shared_ptr<SDL_Renderer> renderer)
    : _window(window), _renderer(std::move(renderer)) {
    SDL_RendererInfo info;
    SDL_GetRendererInfo(_renderer.get(), &info);
    _hasCard = (info.flags & SDL_RENDERER_SOFTWARE) == 0;
    ReadSize();
}

float Display::Density() const {
    int width = 0;
    if (_window) SDL_GetWindowSize(_window, &width, nullptr);
    return width > 0 ? _size.X / width : 1;
}

float Display::DotsPerInch() const {
    constexpr float Usual = 96;
    float dots = 0;
    if (_window) SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(_window), &dots, nullptr, nullptr);
    return dots > 0 ? dots : Usual * Density();
}

Rect Display::SafeArea() const { return {_lowerLeftMargin, _size - _upperRightMargin}; }

void Display::SetUnsafeMargins(float left, float bottom, float right, float top) {
    _lowerLeftMargin = {left, bottom};
    _upperRightMargin = {right, top};
    Resized.FireGuarded();
}

void Display::BringToFront() {
    if (!_window) return;

    // Restoring it would also make a maximised window small again.
    SDL_ShowWindow(_window);
    SDL_RaiseWindow(_window);
}

void Display::SetTextInput(bool isOn) {
    if (_window) isOn ? SDL_StartTextInput() : SDL_StopTextInput();
}

void Display::LoseTextures() {
    ++_textureGeneration;
    PictureLost.FireGuarded();
}

void Display::ReadSize() {
    if (IsHeadless()) return;
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(_renderer.get(), &width, &height);
    const Vec2 size{static_cast<float>(std::max(width, 1)), static_cast<float>(std::max(height, 1))};
    if (std::exchange(_size, size) != size) Resized.FireGuarded();
}

}  // namespace Ombrel::Kit
