#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {

class Bitmap;
class Display;
class Painter;
class Scenery;

/// Holds the one tree of scene objects, and takes it through each frame: updates, drawing, the end of what was
/// destroyed. A frame in which nothing has marked a change is not drawn.
class Stage : public IDisposable {
public:
    Stage();
    ~Stage() override;

    /// Paints in screen pixels, after all cameras. Layout belongs in the frame loop's `Phase::Layout`.
    Event<Painter&> DrawingInterface;

    /// Always active; everything else hangs below it.
    SceneObject& Root() const { return *_root; }

    /// Null for an id whose object is destroyed.
    SceneObject* FindObject(int id) const;

    Scenery& GetScenery() const { return *_scenery; }
    Display& GetDisplay() const { return *_display; }
    Painter& GetPainter() const { return *_painter; }
    Vec2 ScreenSize() const;

    /// Has the next frame drawn. Objects and the kit's components call this themselves.
    void MarkChanged() { _isChanged = true; }

    /// While off, frames run but draw nothing: in the background, or on the way to a screenshot.
    void SetDrawing(bool isOn) { _isDrawing = isOn; }
    std::int64_t FramesDrawn() const { return _framesDrawn; }

    /// Draws the stage as it stands and reads the picture back.
    Bitmap TakePicture();

    /// Destroys all objects, while their collaborators are still there.
    void Dispose() override;

private:
    friend class Component;
    friend class SceneObject;

    int NextId() { return ++_lastId; }
    SceneObject& Own(std::unique_ptr<SceneObject> object);
    void Bury(SceneObject& object) { _deadObjects.push_back(object.Id()); }
    void Bury(std::unique_ptr<Component> component) { _deadComponents.push_back(std::move(component)); }
    void ListForUpdates(Component& component);

    void Update();
    void LateUpdate();
    void DropIdleFromUpdates();
    void Draw();
    void Paint();
    void FreeTheDead();

    Inject<Display> _display;
    Inject<Painter> _painter;
    std::unique_ptr<Scenery> _scenery;

    int _lastId = 0;
    std::unordered_map<int, std::unique_ptr<SceneObject>> _objects;
    SceneObject* _root;
    std::vector<int> _deadObjects;
    std::vector<std::unique_ptr<Component>> _deadComponents;
    std::vector<Component*> _updated;  // in the order in which they began to run

    bool _isChanged = true;
    bool _isDrawing = true;
    std::int64_t _framesDrawn = 0;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Kit
