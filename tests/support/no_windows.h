#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {

/// Stands in for the window manager where the start-up only waits for it. No window is ever open.
class NoWindows : public BaseAsyncBootable, public IWindowManager {
public:
    Task<> InitializeAsync() override { return {}; }

    Canvas& GUI() const override { throw std::logic_error("There is no canvas for windows here"); }
    SceneObject& GUITransform() const override { throw std::logic_error("There is no canvas for windows here"); }
    WindowManagerModel& Model() const override { return _model; }
    Task<bool> OpenAsync(OpenWindowSignal, double) override { co_return false; }

private:
    mutable WindowManagerModel _model;
};

}  // namespace Ombrel::Engine
