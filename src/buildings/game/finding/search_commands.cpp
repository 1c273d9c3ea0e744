#include "buildings/game/finding/search_commands.h"

#include "buildings/game/shop/shop_windows.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/hud_signals.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Tuppet {

Task<> ShowUnitOnShopCommand::LaunchAsync() {
    _signals->Fire<CloseAllWindowsSignal>();
    // In a lesson the shop does not put the counters in order again, and they would stay behind it.
    if (!_game->IsTutorialState()) _signals->Fire(SetHudStateSignal{{HudGroup::All}});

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
    _signals->Fire(ShotFlyTextSignal{"shop:cannot_be_built", middle});
    return {};
}

}  // namespace Ombrel::Tuppet
