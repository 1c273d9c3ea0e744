/*
 * Carries out two steps of a search by firing signals: one clears the screen and asks for the shop
 * window, the other floats a short text over the middle of the screen. Neither waits for what it
 * has asked for.
 */
#include "buildings/game/finding/search_commands.h"

#include "buildings/game/shop/shop_windows.h"
#include "core/engine/signals/hud_signals.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/scene_object.h"
#include "ui/components/engine/hud/hud_controller.h"

namespace Ombrel::Tuppet {

Task<> ShowUnitOnShopCommand::LaunchAsync() {
    // Closing goes first, or the shop window asked for below would be closed with the rest.
    _signals->Fire<CloseAllWindowsSignal>();
    HudController::Ask(*_signals, {HudGroup::All});

    const auto params = std::make_shared<ShopContentWindowParams>();
    params->Category = _type;
    params->FocusOnUnit = _unitId;
    params->IsFocusedOnUnit = _isFocused;
    params->WindowBehaviourType = TypeOf<CloseOtherWindowBehaviour>();
    params->IgnoreSafeArea = true;
    _signals->Fire(OpenWindowSignal{ShopContentWindowParams::WindowName, params});
    return {};
}

Task<> ShowUnitTipsCommand::LaunchAsync() {
    SceneObject& screen = _windows->GUITransform();
    const Vec2 middle = screen.ToWorld().Point(screen.GetOrAdd<CanvasRect>().Area().Centre());
    _signals->Fire(ShotFlyTextSignal{_key, middle});
    return {};
}

}  // namespace Ombrel::Tuppet
