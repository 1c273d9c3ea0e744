/*
 * Answers questions about windows from the manager's model without changing it. Open windows and
 * queued requests are separate lists, so a window that is only queued counts as opening and not as
 * opened. Both searches by name share one rule for a match.
 */
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {

namespace {

// Asked for "HelpWindow", "Help/TutorialHelpWindow" matches only with `substring`. An empty name
// then matches every window.
bool Matches(std::string_view windowName, std::string_view asked, bool substring) {
    return substring ? windowName.contains(asked) : windowName == asked;
}

}  // namespace

// Looks through the instances instead of the opened list, so any state but `Closed` counts.
// Entries may be null.
bool IWindowManager::AwaitsAnswer() const {
    return std::ranges::any_of(Model().WindowInstances.Values(), [](const Ref<IWindowController>& window) {
        return window && window->State() != WindowStatesEnum::Closed && window->MustBeAnswered();
    });
}

IWindowController* IWindowManager::GetTopWindow() const {
    return HasOpenWindow() ? &Model().OpenedWindows.back().Controller() : nullptr;
}

std::vector<IWindowController*> IWindowManager::GetOpenedWindows() const {
    std::vector<IWindowController*> controllers;
    for (const OpenedWindow& window : Model().OpenedWindows) controllers.push_back(&window.Controller());
    return controllers;
}

std::vector<IWindowController*> IWindowManager::GetAllWindowFromQueue() const {
    std::vector<IWindowController*> controllers;
    for (const auto& item : Model().WindowQueue) controllers.push_back(item->WindowController.Get());
    return controllers;
}

// The search starts at the lowest window, which wins when several match.
IWindowController* IWindowManager::GetOpenedWindow(std::string_view name, bool substring) const {
    for (const OpenedWindow& window : Model().OpenedWindows)
        if (Matches(window.Name, name, substring)) return &window.Controller();
    return nullptr;
}

bool IWindowManager::IsWindowOpened(std::string_view name, bool substring) const {
    return GetOpenedWindow(name, substring) != nullptr;
}

bool IWindowManager::IsWindowOpening(std::string_view name, bool substring) const {
    // Compares the name in the request, so a window whose view is still loading is found too.
    return std::ranges::any_of(Model().WindowQueue,
                               [&](const auto& item) { return Matches(item->WindowName, name, substring); });
}

}  // namespace Ombrel::Engine
