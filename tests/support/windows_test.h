#pragma once

#include "core/engine/signals/window_signals.h"
#include "support/stage_test.h"
#include "ui/windows/engine/base_window_controller.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {

/// A screen with the window manager, and the assets, texts and sounds that windows need. Bind what else the test
/// needs, then call `Boot`.
class WindowsTest : public StageTest {
protected:
    WindowsTest();

    /// Runs the start-up to its end, be that good or bad.
    void Boot();
    /// Runs no frame.
    void BeginBoot();

    /// Both only fire the request.
    template <class Behaviour = NormalWindowBehaviour>
    void Open(std::string name, int weight = 0) {
        OpenWindowSignal request{std::move(name)};
        request.CustomParams->WindowBehaviourType = TypeOf<Behaviour>();
        request.CustomParams->Weight = weight;
        signals.Fire(request);
    }
    void Close(std::string name) { signals.Fire(CloseWindowSignal{std::move(name)}); }

    /// Lets all animations end.
    void Settle() { Pass(2); }

    /// The names of the open windows, the lowest first, as in "Shop Message".
    std::string Stack();

    /// Both throw when there is no such object. Of several, the first that is switched on counts.
    SceneObject& Named(std::string_view name);
    void TapOn(std::string_view name);

    IWindowManager& Windows() { return container.Get<IWindowManager>(); }

    /// The windows' signals so far: "+Shop" for opened, "-Shop" for closed.
    std::vector<std::string> heard;
};

}  // namespace Ombrel::Tuppet
