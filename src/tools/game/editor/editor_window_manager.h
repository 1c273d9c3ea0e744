#pragma once

#include "ui/windows/engine/window_manager.h"
#include "ui/windows/engine/window_manager_model.h"

namespace Ombrel::Constructor {

using namespace Engine;

/// Keeps the assets of its windows, so that a window that is released can be opened again at once.
class EditorWindowManagerModel : public WindowManagerModel {
public:
    void ReleaseWindowInstance(const std::string& name) override {
        const Ref<IWindowController> controller = WindowInstances.GetOr(name);
        if (WindowInstances.Remove(name) && controller) controller->Object().Destroy();
    }
};

/// Takes the place of the window manager in the map editor.
class EditorWindowManager : public WindowManager {
protected:
    std::unique_ptr<WindowManagerModel> CreateModel() const override {
        return std::make_unique<EditorWindowManagerModel>();
    }
};

}  // namespace Ombrel::Constructor
