/*
 * Waits for the start of the game, because only then does it put its layer under the HUD's object
 * and subscribe to requests and windows. Each request runs as a task that loads a template, makes
 * the view in the layer and lets it fly.
 */
#include "ui/components/engine/fly_texts/ui_effect_manager.h"

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/views/canvas_orders.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/canvas/canvas_plane.h"
#include "ui/components/engine/fly_texts/i_fly_text_component.h"
#include "ui/components/engine/hud/hud_controller.h"

namespace Ombrel::Engine {

void UIEffectManager::Initialize() {
    _gameStarted = _signals->On<GameStartedSignal>([this] { OnGameStarted(); });
}

void UIEffectManager::OnGameStarted() {
    _gameStarted.Reset();
    _layer = HudController::Instance(*_stage).Object().AddChild("ParentToEffects");
    _layer->Add<CanvasRect>().FillParent();
    CanvasPlane& plane = _layer->Add<CanvasPlane>();
    plane.SetOrder(CanvasOrder::Effects);
    plane.SetTakesPointers(false);
    _requests = _signals->On<ShotFlyTextSignal>([this](auto& request) { _tasks.Start(ShowFlyTextAsync(request)); });
    _windows = _signals->On<OpenWindowSignal>([this] { OnWindowRequested(); });
}

// A text of this very moment may be the reason for the window.
void UIEffectManager::OnWindowRequested() {
    // Equal times mean that a text appeared in this same frame; the whole layer is then spared.
    if (_lastShown < FrameLoop::Current().Time()) _layer->DestroyChildren();
}

// The request is taken by value, as the task goes on after the signal's handler has returned.
Task<> UIEffectManager::ShowFlyTextAsync(ShotFlyTextSignal request) {
    const std::string key = request.Template.empty() ? DefaultTemplate : request.Template;
    const auto source = co_await _assetService->GetAssetAsync<ViewTemplate>(key, TypeOf<UIEffectManager>());
    if (!source) co_return;

    SceneObject& view = source->Instantiate(*_layer);
    auto* text = view.Get<IFlyTextComponent>();
    if (!text) {
        view.Destroy();
        throw std::logic_error(key + " is no fly text");
    }
    text->SetText(request.Key, request.Params);
    text->Fly(request.Position);
    // Set after the load, so it holds the moment the text appeared. One that is still loading when
    // a window is requested isn't cleared and appears afterwards.
    _lastShown = FrameLoop::Current().Time();
}

}  // namespace Ombrel::Engine
