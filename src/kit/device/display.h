#pragma once

#include "kit/base/files.h"
#include "kit/base/geometry.h"
#include "kit/base/result.h"
#include "kit/base/wiring/event.h"

struct SDL_Renderer;
struct SDL_Window;

namespace Ombrel::Kit {

struct DisplayOptions {
    std::string Title;
    int Width = 1280;
    int Height = 720;
    bool IsHeadless = false;  ///< draw into memory; needs no window system
    /// The user cannot make the window smaller.
    int LeastWidth = 1;
    int LeastHeight = 1;
    /// A picture file for the title bar and the list of windows. Under Wayland a program brings none of its own.
    Path Icon;
};

/// The screen of the game: a resizable window, or a picture in memory. All sizes are pixels, origin at the lower left.
class Display {
public:
    /// Fails when a window is asked for and there is no display to show it on. One that has no room there with its
    /// frame opens maximised.
    static Result<std::unique_ptr<Display>> Open(const DisplayOptions& options);

    Event<> Resized;

    /// The picture on the screen and those in target textures are gone and must be drawn again.
    Event<> PictureLost;

    Vec2 Size() const { return _size; }
    bool IsHeadless() const { return _window == nullptr; }

    /// Pixels for each unit of the window system: above 1 on dense screens.
    float Density() const;

    /// Never 0.
    float DotsPerInch() const;

    /// The part of the screen that no notch or system bar covers.
    Rect SafeArea() const;
    void SetUnsafeMargins(float left, float bottom, float right, float top);

    /// The most frames a second that the application runs.
    int FrameRate() const { return _frameRate; }
    void SetFrameRate(int framesPerSecond) { _frameRate = std::max(framesPerSecond, 1); }

    /// Asks the system for typed text (and for the keyboard on the screen, where there is one), or ends that.
    void SetTextInput(bool isOn);

    /// Asks the window system to show a minimised window again.
    void BringToFront();

    // For the painter and the event pump.
    /// None without a window.
    const std::shared_ptr<SDL_Renderer>& Renderer() const { return _renderer; }
    /// Whether a graphics card draws.
    bool HasCard() const { return _hasCard; }
    void ReadSize();
    /// The graphics card has dropped all textures, as a phone's may in the background. A new generation begins.
    void LoseTextures();
    int TextureGeneration() const { return _textureGeneration; }

private:
    explicit Display(const DisplayOptions& options);
    Display(SDL_Window* window, std::shared_ptr<SDL_Renderer> renderer);

    SDL_Window* _window = nullptr;  // owned by the renderer's deleter, as textures may keep the renderer alive
    std::shared_ptr<SDL_Renderer> _renderer;
    bool _hasCard = false;
    int _textureGeneration = 0;
    int _frameRate = 60;
    Vec2 _size;
    Vec2 _lowerLeftMargin;
    Vec2 _upperRightMargin;
};

}  // namespace Ombrel::Kit
