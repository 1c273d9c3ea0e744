/*
 * Runs the scene through each frame: Update starts and updates components, LateUpdate follows,
 * Draw paints if something has changed, and Cleanup frees what was destroyed. The stage owns the
 * objects by id. Destroyed ones stay in memory until Cleanup, which lets hooks destroy things
 * while lists and callers still hold plain pointers to them.
 */
#include "kit/scene/stage.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/device/display.h"
#include "kit/device/pictures/painter.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"

namespace Ombrel::Kit {

Stage::Stage()
    : _scenery(std::make_unique<Scenery>()),
      _root(&Own(std::unique_ptr<SceneObject>(new SceneObject(*this, nullptr, "Stage", true)))) {
    FrameLoop& loop = FrameLoop::Current();
    _subscriptions += loop.On(Phase::Update, [this] { Update(); });
    _subscriptions += loop.On(Phase::LateUpdate, [this] { LateUpdate(); });
    _subscriptions += loop.On(Phase::Draw, [this] { Draw(); });
    _subscriptions += loop.On(Phase::Cleanup, [this] { FreeTheDead(); });
    // Draw skips frames without a change, so a resized or lost picture has to mark one.
    _subscriptions += _display->Resized.On([this] { MarkChanged(); });
    _subscriptions += _display->PictureLost.On([this] { MarkChanged(); });
}

Stage::~Stage() = default;

SceneObject* Stage::FindObject(int id) const {
    const auto found = _objects.find(id);
    // A destroyed object stays in the map until Cleanup but must no longer be found.
    return found == _objects.end() || found->second->IsDestroyed() ? nullptr : found->second.get();
}

Vec2 Stage::ScreenSize() const { return _display->Size(); }

// Paints even if nothing has changed, and leaves `_isChanged` alone, so a frame that is due is
// still drawn afterwards.
Bitmap Stage::TakePicture() {
    Paint();
    return _painter->ReadPixels();
}

void Stage::Dispose() { _root->Destroy(); }

SceneObject& Stage::Own(std::unique_ptr<SceneObject> object) {
    const int id = object->Id();
    return *(_objects[id] = std::move(object));
}

void Stage::ListForUpdates(Component& component) {
    if (!std::exchange(component._isOnUpdateList, true)) _updated.push_back(&component);
}

// Hooks may lengthen the list. What starts a component may make others, and those start in the same frame.
void Stage::Update() {
    // Goes by index and reads the size anew, as a hook that appends may move the vector's storage.
    for (std::size_t i = 0; i < _updated.size(); ++i) {
        Component& component = *_updated[i];
        if (component._isRunning && !std::exchange(component._isStarted, true)) component.CallHook(&Component::OnStart);
    }
    // Here the count is fixed: with 3 listed, a fourth added by an OnUpdate is not updated in this
    // pass.
    for (std::size_t i = 0, count = _updated.size(); i < count; ++i) {
        Component& component = *_updated[i];
        if (component._isRunning && component._isStarted && component._hasUpdate)
            component.CallHook(&Component::OnUpdate);
    }
}

void Stage::LateUpdate() {
    for (std::size_t i = 0, count = _updated.size(); i < count; ++i) {
        Component& component = *_updated[i];
        if (component._isRunning && component._isStarted && component._hasLateUpdate)
            component.CallHook(&Component::OnLateUpdate);
    }
}

void Stage::DropIdleFromUpdates() {
    std::erase_if(_updated, [](Component* component) {
        component->_isOnUpdateList = component->_isRunning && (component->_hasUpdate || component->_hasLateUpdate);
        return !component->_isOnUpdateList;
    });
}

void Stage::Draw() {
    // `_isChanged` stays set, so changes made meanwhile are painted once drawing resumes.
    if (!_isDrawing) return;
    if (_scenery->TakeSeenChange()) MarkChanged();
    if (!std::exchange(_isChanged, false)) return;
    Paint();
    _painter->EndFrame();
    ++_framesDrawn;
}

void Stage::Paint() {
    const Camera* camera = _scenery->MainCamera();
    _painter->BeginFrame((camera ? camera->Background() : Color{0, 0, 0}).WithAlpha(1));
    _scenery->DrawAll(*_painter);
    DrawingInterface.FireGuarded(*_painter);
}

void Stage::FreeTheDead() {
    // Has to precede the freeing below, or `_updated` would keep pointers to components that are
    // gone.
    DropIdleFromUpdates();
    // While nothing is drawn, all drawables of a town wait to be filed: too many to go through in every frame.
    if (!_deadComponents.empty() || !_deadObjects.empty()) _scenery->ForgetStopped();
    // The list is swapped out first, so whatever a destructor buries goes into a new one, not the
    // one being cleared.
    std::exchange(_deadComponents, {}).clear();
    for (const int id : std::exchange(_deadObjects, {})) {
        // Taken out first, as a component's destructor may come back to the stage.
        if (id != _root->Id()) _objects.extract(id);
    }
}

}  // namespace Ombrel::Kit
