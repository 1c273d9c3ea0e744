/*
 * Finds the thing on the map that a press is meant for, and passes a tap on to it and to those who
 * listen.
 */
#include "map/engine/input/input_handler.h"

#include "core/engine/signals/input_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/scene_object.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "kit/scene/world/tap_shape.h"

namespace Ombrel::Engine {

Component* InputHandlerAt(const Scenery& scenery, Vec2 pixel) {
    if (!scenery.MainCamera()) return nullptr;

    IInputHandler* best = nullptr;
    for (const TapShape* shape : scenery.ShapesAt(scenery.MainCamera()->ScreenToWorld(pixel))) {
        auto* handler = shape->Object().FindInParents<IInputHandler>();
        // On a tie the later shape wins: answers of 3, 1 and 1 give the third.
        if (handler && (!best || handler->GetY() <= best->GetY())) best = handler;
    }
    return dynamic_cast<Component*>(best);
}

void TellOfClick(SignalBus& signals, const TouchSignal& touch, const Ref<Component>& handler) {
    // Cast anew at each use, as the listeners of the `ClickSignal` run in between and may destroy
    // the thing.
    const auto clickable = [&] { return dynamic_cast<IClickable*>(handler.Get()); };
    signals.FireGuarded(ClickSignal{touch, clickable() != nullptr});
    Guarded("Something on the map failed to answer a tap", [&] {
        if (clickable()) clickable()->OnClick();
    });
}

}  // namespace Ombrel::Engine
