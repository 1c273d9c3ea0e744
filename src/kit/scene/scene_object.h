#pragma once

#include "kit/device/pictures/affine.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {

/// What stays as it is when an object gets another parent.
enum class Keeping { LocalPlace, WorldPlace };

/// Whether a search below an object enters children that are switched off.
enum class Search { ActiveOnly, InactiveToo };

/// A named node of the stage's tree, with a place, components and ordered children. The stage owns it: hold it by
/// `Ref<SceneObject>`. Make one with `AddChild`, from a template (`ViewTemplates`) or as a copy (`CopyOf`).
class SceneObject final : public Referable {
public:
    static constexpr int LayerCount = 32;

    Stage& GetStage() const { return _stage; }

    /// Unique on the stage, never 0.
    int Id() const { return _id; }
    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }

    /// The key of the template that this object is the root of, or empty.
    const std::string& TemplateKey() const { return _templateKey; }
    void SetTemplateKey(std::string key) { _templateKey = std::move(key); }

    // ---- The tree

    /// Null only for the stage's root.
    SceneObject* Parent() const { return _parent; }

    /// From back to front. Take a copy for a loop that adds, moves or destroys children.
    const std::vector<SceneObject*>& Children() const { return _children; }

    SceneObject& AddChild(std::string name, bool isActive = true);

    /// Becomes the last child of `parent`. Throws for a parent that lies below this object.
    void SetParent(SceneObject& parent, Keeping keeping = Keeping::LocalPlace);
    bool IsAtOrBelow(const SceneObject& ancestor) const;

    int SiblingIndex() const;

    /// The others shift; an index beyond either end means that end.
    void SetSiblingIndex(int index);
    void MoveToBack() { SetSiblingIndex(0); }
    void MoveToFront() { SetSiblingIndex(std::numeric_limits<int>::max()); }

    /// A direct child. A name may contain "/".
    SceneObject* FindChild(std::string_view name) const;

    /// The first object of that name at any depth below, active or not; direct children come first.
    SceneObject* FindBelow(std::string_view name) const;

    /// Visits this object and all below it, depth first in child order. The visitor may not change the tree.
    void Visit(Search search, FunctionRef<void(SceneObject&)> visitor);

    /// Disables and destroys the components here and below at once. From then on every `Ref` to them reads as null
    /// and the object counts for no order, layout or search. Its memory stays until the end of the frame, so an
    /// object may destroy itself in its own hooks and handlers.
    void Destroy();
    void DestroyChildren();
    bool IsDestroyed() const { return _isDestroyed; }

    // ---- Switches

    /// The object's own flag.
    bool IsActive() const { return _isActive; }
    void SetActive(bool isActive);

    /// Active, with all its ancestors.
    bool IsActiveInScene() const { return _isActiveInScene; }

    /// From 0 to 31; a camera draws the layers that it is told to. A new child starts on its parent's layer.
    int Layer() const { return _layer; }

    /// Also for all objects below.
    void SetLayer(int layer);

    // ---- The place, y up. Local values are in the parent's space.

    Vec2 LocalPosition() const { return _position; }
    void SetLocalPosition(Vec2 position);

    /// A negative x mirrors the object and all below it.
    Vec2 LocalScale() const { return _scale; }
    void SetLocalScale(Vec2 scale);

    /// Degrees, anticlockwise.
    float LocalRotation() const { return _rotation; }
    void SetLocalRotation(float degrees);

    Vec2 WorldPosition() const { return ToWorld().Origin; }
    void SetWorldPosition(Vec2 position);
    const Affine& ToWorld() const;

    /// Zero where a scale of 0 leaves no answer.
    Vec2 WorldToLocal(Vec2 point) const;

    // ---- Components. `T` may be a class, a base class or an interface.

    /// On an object that is active in the scene, `OnCreate` and `OnEnable` run inside this call.
    template <std::derived_from<Component> T, class... Arguments>
    T& Add(Arguments&&... arguments) {
        return static_cast<T&>(Add(std::make_unique<T>(std::forward<Arguments>(arguments)...)));
    }
    Component& Add(std::unique_ptr<Component> made);

    /// In the order of adding.
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }

    template <class T>
    T* Get() const {
        for (const auto& component : _components) {
            if (T* found = dynamic_cast<T*>(component.get())) return found;
        }
        return nullptr;
    }

    template <class T>
    std::vector<T*> GetAll() const {
        std::vector<T*> all;
        Collect(all);
        return all;
    }

    template <class T>
    T& GetOrAdd() {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }

    /// On this object, else below it, depth first in child order.
    template <class T>
    T* FindInChildren(Search search = Search::ActiveOnly) const {
        if (T* found = Get<T>()) return found;
        for (const SceneObject* child : _children) {
            if (T* found = child->IsIn(search) ? child->FindInChildren<T>(search) : nullptr) return found;
        }
        return nullptr;
    }

    template <class T>
    std::vector<T*> FindAllInChildren(Search search = Search::ActiveOnly) {
        std::vector<T*> all;
        Visit(search, [&all](SceneObject& object) { object.Collect(all); });
        return all;
    }

    /// On this object, else on the nearest ancestor that has one.
    template <class T>
    T* FindInParents() const {
        if (T* found = Get<T>()) return found;
        return _parent ? _parent->FindInParents<T>() : nullptr;
    }

private:
    friend class Component;
    friend class Stage;

    SceneObject(Stage& stage, SceneObject* parent, std::string name, bool isActive);

    template <class T>
    void Collect(std::vector<T*>& all) const {
        for (const auto& component : _components) {
            if (T* found = dynamic_cast<T*>(component.get())) all.push_back(found);
        }
    }

    bool IsIn(Search search) const { return _isActive || search == Search::InactiveToo; }
    void RefreshActivity();
    void SpreadActivity(std::vector<Component*>& affected);
    void ReportChildrenChanged();
    void ReportMoved();
    void Remove(Component& component);
    void Unlink();

    Stage& _stage;
    int _id;
    std::string _name;
    std::string _templateKey;
    SceneObject* _parent;
    std::vector<SceneObject*> _children;
    std::vector<std::unique_ptr<Component>> _components;
    bool _isActive;
    bool _isActiveInScene;
    bool _isDestroyed = false;
    int _layer;

    Vec2 _position;
    Vec2 _scale{1, 1};
    float _rotation = 0;
    mutable Affine _toWorld;
    mutable bool _isToWorldStale = true;  // if so, it is for all below as well
};

}  // namespace Ombrel::Kit
