/*
 * Keeps three linked records by window name: loaded views, waiting requests and open windows. A
 * request goes to its behaviour, which gets the model to queue itself in, and is then joined to
 * its view if one is loaded; a view that loads later is joined by another call to
 * `SetInstanceToQueueItem`. Template assets are taken and given back under the type of this class,
 * so each stored view stands for one asset to release. Queries on open windows tell those that
 * have begun to close from the rest.
 */
#include "ui/windows/engine/window_manager_model.h"

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/window_signals.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/behaviours/window_behaviours_register.h"

namespace Ombrel::Engine {

namespace {

// Throws before anything on the view is touched when the root lacks a controller; the caller then
// destroys the view.
IWindowController& Prepare(SceneObject& view) {
    auto* controller = view.Get<IWindowController>();
    if (!controller) throw std::runtime_error("Its template has no window controller at the root");
    controller->ResetTransform();

    // Components are created when they are first active, and the controller's first steps rely on them.
    view.SetActive(true);
    // Off again before `Initialize`, so the controller is set up while its view is hidden.
    view.SetActive(false);
    controller->Initialize();
    return *controller;
}

}  // namespace

// Needs both the behaviour and its controller to be set, as neither is checked.
IWindowController& OpenedWindow::Controller() const { return *Behaviour->WindowController; }

Task<std::shared_ptr<const ViewTemplate>> WindowManagerModel::GetWindowTemplate(std::string name) {
    return _assetService->GetAssetAsync<ViewTemplate>(GetTemplateName(name), TypeOf<WindowManagerModel>());
}

// `name` is taken by value because it must outlive the wait for the template; `parent` is a
// reference, so its owner has to keep it alive until the task ends. A template that is null throws
// before the `try`, where there is no asset to give back yet.
Task<> WindowManagerModel::InstantiateWindowAsync(std::string name, SceneObject& parent) {
    const std::shared_ptr<const ViewTemplate> source = co_await GetWindowTemplate(name);
    if (!source) throw std::runtime_error("Its template can't be loaded");

    Ref<SceneObject> view;
    try {
        view = source->Instantiate(parent, false);
        view->SetName(name);
        // `Prepare` runs before `Set`, so a view that fails there never gets into the map and the
        // handler can simply destroy it.
        WindowInstances.Set(name, Prepare(*view));
    } catch (...) {
        if (view) view->Destroy();
        _assetService->ReleaseAsset(GetTemplateName(name), TypeOf<WindowManagerModel>());
        throw;
    }
}

void WindowManagerModel::ReleaseWindowInstance(const std::string& name) {
    // Read before `Remove`, which drops the entry. An unknown name returns on the next line, so no
    // asset is released for a view that was not stored.
    const Ref<IWindowController> controller = WindowInstances.GetOr(name);
    if (!WindowInstances.Remove(name)) return;
    if (controller) controller->Object().Destroy();
    _assetService->ReleaseAsset(GetTemplateName(name), TypeOf<WindowManagerModel>());
}

void WindowManagerModel::AddWindowToQueue(const OpenWindowSignal& signal) {
    const auto behaviour = CreateBehaviour(signal.CustomParams->WindowBehaviourType);
    // Thrown before the queue is touched, so a refused request leaves no trace in it.
    if (!behaviour) throw std::logic_error("The request for " + signal.WindowName + " names no window behaviour");
    behaviour->AddWindowToQueue(*this, signal, _gameManager->IsTutorialState());
    SetInstanceToQueueItem(signal.WindowName);
}

std::shared_ptr<BaseWindowBehaviour> WindowManagerModel::CreateBehaviour(TypeId type) const {
    return WindowBehavioursRegister::Make(type ? type : TypeOf<NormalWindowBehaviour>());
}

void WindowManagerModel::SetInstanceToQueueItem(std::string_view name) {
    QueueItem* item = GetWindowFromQueue(name);
    if (!item) return;
    // The item and its behaviour must share one controller. It is null while no view is stored, so
    // this has to run again once the view is there.
    item->WindowController = item->WindowBehaviour->WindowController = WindowInstances.GetOr(name);
    if (!item->IsAnswered && MustBeAnswered(name)) item->CancelOpening = false;
}

bool WindowManagerModel::RemoveWindowFromQueue(std::string_view name) {
    const QueueItem* found = GetWindowFromQueue(name);
    // Compares addresses and never follows `found`; with no match it is null and nothing goes.
    // Pointers got from `GetWindowFromQueue` may dangle after this.
    return std::erase_if(WindowQueue, [found](const auto& item) { return item.get() == found; }) > 0;
}

bool WindowManagerModel::HasWindowsInQueue(bool tutorialMode) const {
    return tutorialMode ? std::ranges::any_of(WindowQueue, &QueueItem::QueuedWhileTutorial) : !WindowQueue.empty();
}

QueueItem* WindowManagerModel::GetWindowFromQueue(std::string_view name) const {
    const auto found = std::ranges::find(WindowQueue, name, &QueueItem::WindowName);
    return found == WindowQueue.end() ? nullptr : found->get();
}

bool WindowManagerModel::IsAwaited(std::string_view name) const {
    const QueueItem* request = GetWindowFromQueue(name);
    return request && !request->CancelOpening;
}

std::shared_ptr<BaseWindowBehaviour> WindowManagerModel::TopWindow() const {
    // With A open and B above it closing, B is skipped and A is the top.
    for (const OpenedWindow& window : OpenedWindows | std::views::reverse)
        if (!window.Behaviour->HasBegunToClose()) return window.Behaviour;
    return nullptr;
}

// Also finds a window that is closing, which `IsWindowOpened` filters out.
std::shared_ptr<BaseWindowBehaviour> WindowManagerModel::GetOpenedWindow(std::string_view name) const {
    const auto found = std::ranges::find(OpenedWindows, name, &OpenedWindow::Name);
    return found == OpenedWindows.end() ? nullptr : found->Behaviour;
}

bool WindowManagerModel::IsWindowOpened(std::string_view name) const {
    const auto behaviour = GetOpenedWindow(name);
    return behaviour && !behaviour->HasBegunToClose();
}

bool WindowManagerModel::MustBeAnswered(std::string_view name) const {
    const QueueItem* request = GetWindowFromQueue(name);
    const Ref<IWindowController> window = WindowInstances.GetOr(name);
    // Either side is enough: the request speaks before a view exists, the view after the request
    // has left the queue. A queued request must carry parameters.
    return (request && request->CustomParams->MustBeAnswered()) || (window && window->MustBeAnswered());
}

}  // namespace Ombrel::Engine
