#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {

class SceneObject;
class Stage;

/// One side of a scene object: how it looks, or what it does. Made by `SceneObject::Add` or by a view template
/// (see component_types.h). Its life: fields and collaborators set, `OnCreate`, `OnEnable`, `OnStart`, updates,
/// `OnDisable`, `OnDestroy`. An error thrown by a hook is logged and stops nothing else.
class Component : public Referable {
public:
    Component();
    virtual ~Component();
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    /// Not yet known in the constructor.
    SceneObject& Object() const { return *_object; }
    Stage& GetStage() const;

    /// The component's own switch, apart from its object's.
    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);

    /// Between `OnEnable` and `OnDisable`: enabled, on an object that is active in the scene.
    bool IsRunning() const { return _isRunning; }

    /// Also while it is being switched on: its owner above is created and enabled first, and may use it then.
    bool IsRunningOrAboutTo() const;

    /// Takes the component off its object, in the way of `SceneObject::Destroy`.
    void Destroy();

    /// For work that stops when the component is disabled or its object is switched off.
    TaskScope& Routines();

    /// For work that also runs while the object is off, and ends when the component is destroyed.
    TaskScope& Tasks();

    /// Ends a subscription at the call of `Destroy`. One in a member lasts until the end of that frame, when the
    /// component's `Ref` fields already read as null.
    void Keep(Subscription subscription);

    /// Ends a subscription before the next `OnDisable`.
    void KeepWhileRunning(Subscription subscription);

protected:
    /// Once, inside the call that first makes the object active in the scene; also for a disabled component.
    /// All components that wake together are created, parents first, before any is enabled.
    virtual void OnCreate() {}
    virtual void OnEnable() {}

    /// Once, before the first update.
    virtual void OnStart() {}
    virtual void OnDisable() {}

    /// Only after `OnCreate`. The object's parent, children and other components can still be reached.
    virtual void OnDestroy() {}

    // The next three may not change the tree, but `OnParentChanged` may add components. It alone also reaches a
    // component that is not running.

    /// The world placement has changed. Not called again until someone has read the new one.
    virtual void OnMoved() {}
    virtual void OnParentChanged(bool /*keptWorldPlace*/) {}

    /// A child came, went, changed its place in the order, or was switched on or off.
    virtual void OnChildrenChanged() {}

    /// Call it whenever the looks change: a frame without any change is not drawn.
    void MarkChanged() const;

    /// Sets a field that bears on the looks. Returns whether it changed.
    template <class T>
    bool Change(T& field, const std::type_identity_t<T>& value) {
        if (field == value) return false;
        field = value;
        MarkChanged();
        return true;
    }

private:
    friend class SceneObject;
    friend class Stage;
    struct Work;

    // Override these as you need them. The versions here take the component off the stage's lists, so that only
    // those who override are called; that is why an override can't call them.
    virtual void OnUpdate() { _hasUpdate = false; }
    virtual void OnLateUpdate() { _hasLateUpdate = false; }

    void CallHook(void (Component::*hook)());
    void CreateIfDue();
    void RunOrStop();
    void End();
    Work& OwnWork();

    SceneObject* _object = nullptr;
    std::unique_ptr<Work> _work;  // most components never need any
    bool _isEnabled = true;
    bool _isCreated = false;
    bool _isStarted = false;
    bool _isRunning = false;
    bool _isDestroyed = false;
    bool _hasUpdate = true;
    bool _hasLateUpdate = true;
    bool _isOnUpdateList = false;
};

}  // namespace Ombrel::Kit
