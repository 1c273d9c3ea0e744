#pragma once

/// What lies over what on the screen: the orders of canvases and their planes. Templates write the same numbers.
namespace Ombrel::Engine::CanvasOrder {

/// Parts of a window that let the HUD show.
inline constexpr int UnderHud = -11;
inline constexpr int Hud = -10;
/// Under the windows, so that those about the connection can be seen during the start-up.
inline constexpr int LoadingScreen = -1;
inline constexpr int Windows = 0;
inline constexpr int HudOverWindows = 1;
inline constexpr int Hints = 10;
/// Flying rewards and texts.
inline constexpr int Effects = 20;
inline constexpr int Tutorial = 30;
/// The windows that say why the game can't go on. They have to be answered in the middle of a tutorial too.
inline constexpr int Trouble = 40;
/// What hides the whole screen, such as the fade.
inline constexpr int Cover = 100;

}  // namespace Ombrel::Engine::CanvasOrder
