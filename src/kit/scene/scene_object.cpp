/*
 * Keeps the tree of scene objects, with their places, layers and activity, and tells components
 * when any of these change. Parents and children are linked by plain pointers, while the stage
 * owns the memory and frees it only in its Cleanup phase. World places are cached and marked stale
 * down the branch by a move, then computed when read. Activity is spread over a branch first and
 * acted on afterwards, so hooks find settled flags; Destroy goes the same way before it buries the
 * objects.
 */
#include "kit/scene/scene_object.h"

#include "kit/scene/stage.h"

namespace Ombrel::Kit {

SceneObject::SceneObject(Stage& stage, SceneObject* parent, std::string name, bool isActive)
    : _stage(stage),
      _id(stage.NextId()),
      _name(std::move(name)),
      _parent(parent),
      _isActive(isActive),
      _isActiveInScene(isActive && (!parent || parent->_isActiveInScene)),
      _layer(parent ? parent->_layer : 0) {}

SceneObject& SceneObject::AddChild(std::string name, bool isActive) {
    SceneObject& child =
        _stage.Own(std::unique_ptr<SceneObject>(new SceneObject(_stage, this, std::move(name), isActive)));
    _children.push_back(&child);
    ReportChildrenChanged();
    // Comes after the child is in `_children`, so that its Unlink can take it out again. The
    // caller still gets a valid reference, as the memory stays until Cleanup.
    if (_isDestroyed) child.Destroy();
    return child;
}

void SceneObject::SetParent(SceneObject& parent, Keeping keeping) {
    if (_isDestroyed || &parent == _parent) return;
    if (parent.IsAtOrBelow(*this)) throw std::logic_error("\"" + _name + "\" can't be put below itself");
    if (parent._isDestroyed) return Destroy();

    // The world place has to be read while the old parent is still set. An object at (5, 0) in the
    // world, put below a plain parent at (2, 0), gets the local place (3, 0). A parent with a
    // scale of 0 has no inverse, and the local values then stay as they are.
    const std::optional<Affine> fromWorld = parent.ToWorld().Inverse();
    if (keeping == Keeping::WorldPlace && fromWorld) {
        const Affine local = *fromWorld * ToWorld();
        _position = local.Origin;
        _scale = local.Scale();
        _rotation = local.Degrees();
    }
    Unlink();
    _parent = &parent;
    parent._children.push_back(this);
    // Like a new child, one without a layer of its own is seen by its parent's camera.
    if (_layer == 0 && parent._layer != 0) SetLayer(parent._layer);
    parent.ReportChildrenChanged();
    ReportMoved();
    for (Component* component : GetAll<Component>()) component->OnParentChanged(keeping == Keeping::WorldPlace);
    // Comes last, so the OnParentChanged hooks above still see the activity from before the move.
    RefreshActivity();
}

bool SceneObject::IsAtOrBelow(const SceneObject& ancestor) const {
    return this == &ancestor || (_parent && _parent->IsAtOrBelow(ancestor));
}

int SceneObject::SiblingIndex() const {
    if (!_parent) return 0;
    return static_cast<int>(std::ranges::find(_parent->_children, this) - _parent->_children.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    if (!_parent || _isDestroyed) return;
    std::vector<SceneObject*>& siblings = _parent->_children;
    index = std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
    if (siblings[index] == this) return;
    // `index` counts in the finished list: moving A to 2 in [A, B, C, D] leaves [B, C, D] and then
    // [B, C, A, D].
    std::erase(siblings, this);
    siblings.insert(siblings.begin() + index, this);
    _parent->ReportChildrenChanged();
}

SceneObject* SceneObject::FindChild(std::string_view name) const {
    const auto found = std::ranges::find(_children, name, &SceneObject::_name);
    return found == _children.end() ? nullptr : *found;
}

// Not breadth first: after the direct children, the whole branch of the first is searched before
// that of the second.
SceneObject* SceneObject::FindBelow(std::string_view name) const {
    if (SceneObject* child = FindChild(name)) return child;
    for (const SceneObject* child : _children) {
        if (SceneObject* found = child->FindBelow(name)) return found;
    }
    return nullptr;
}

void SceneObject::Visit(Search search, FunctionRef<void(SceneObject&)> visitor) {
    visitor(*this);
    for (SceneObject* child : _children) {
        // Only the child's own flag is asked. A switched-off child hides its whole branch, but the
        // object where the search starts is visited even if it is switched off.
        if (child->IsIn(search)) child->Visit(search, visitor);
    }
}

void SceneObject::Destroy() {
    if (_isDestroyed) return;

    // All are marked before any hook runs, so that no hook can save one of them, or destroy it a second time.
    std::vector<SceneObject*> doomed;
    Visit(Search::InactiveToo, [&doomed](SceneObject& object) {
        if (!std::exchange(object._isDestroyed, true)) doomed.push_back(&object);
    });
    Unlink();
    RefreshActivity();

    // Gathered only now, as the hooks run by RefreshActivity may have added or removed components.
    // All of them End before the first is retired.
    std::vector<Component*> components;
    for (SceneObject* object : doomed) object->Collect(components);
    for (Component* component : components) component->End();
    for (Component* component : components) component->Retire();
    for (SceneObject* object : doomed) {
        object->Retire();
        _stage.Bury(*object);
    }
}

void SceneObject::DestroyChildren() {
    // Loops over a copy, because each Destroy takes the child out of `_children`.
    for (SceneObject* child : std::vector(_children)) {
        // A hook of an earlier one may have taken it away, back to its pool for example.
        if (child->_parent == this) child->Destroy();
    }
}

void SceneObject::SetActive(bool isActive) {
    if (std::exchange(_isActive, isActive) == isActive) return;
    // The parent hears of it first, so its hooks see the new IsActive but still the old
    // IsActiveInScene.
    if (_parent) _parent->ReportChildrenChanged();
    RefreshActivity();
}

void SceneObject::SetLayer(int layer) {
    if (layer < 0 || layer >= LayerCount) throw std::logic_error("A layer is a number from 0 to 31");
    // Overwrites the layers of the whole branch, also those that were set separately.
    Visit(Search::InactiveToo, [layer](SceneObject& object) { object._layer = layer; });
    _stage.MarkChanged();
}

void SceneObject::SetLocalPosition(Vec2 position) {
    if (std::exchange(_position, position) != position) ReportMoved();
}

void SceneObject::SetLocalScale(Vec2 scale) {
    if (std::exchange(_scale, scale) != scale) ReportMoved();
}

void SceneObject::SetLocalRotation(float degrees) {
    if (std::exchange(_rotation, degrees) != degrees) ReportMoved();
}

void SceneObject::SetWorldPosition(Vec2 position) {
    SetLocalPosition(_parent ? _parent->WorldToLocal(position) : position);
}

const Affine& SceneObject::ToWorld() const {
    if (_isToWorldStale) {
        const Affine local = Affine::Of(_position, _scale, _rotation);
        // Asking the parent refreshes it first. That keeps the rule that a fresh object has only
        // fresh ancestors, on which the early return in ReportMoved rests.
        _toWorld = _parent ? _parent->ToWorld() * local : local;
        _isToWorldStale = false;
    }
    return _toWorld;
}

Vec2 SceneObject::WorldToLocal(Vec2 point) const {
    const std::optional<Affine> fromWorld = ToWorld().Inverse();
    return fromWorld ? fromWorld->Point(point) : Vec2{};
}

Component& SceneObject::Add(std::unique_ptr<Component> made) {
    Component& component = *_components.emplace_back(std::move(made));
    component._object = this;
    if (_isDestroyed) component.Destroy();
    component.CreateIfDue();
    component.RunOrStop();
    return component;
}

// The flags of the whole branch are right before any hook runs. Each component then acts on the state that it finds,
// so hooks may switch, move and destroy objects meanwhile.
void SceneObject::RefreshActivity() {
    std::vector<Component*> affected;
    SpreadActivity(affected);
    // The pointers outlast hooks that destroy components, because Remove hands these to the stage
    // instead of freeing them.
    for (Component* component : affected) component->CreateIfDue();
    for (Component* component : affected) component->RunOrStop();
}

void SceneObject::SpreadActivity(std::vector<Component*>& affected) {
    const bool isActiveInScene = _isActive && !_isDestroyed && (!_parent || _parent->_isActiveInScene);
    // No change here means none below, since each child's value follows from its parent's.
    // Switching on an object below a switched-off one therefore ends at once.
    if (std::exchange(_isActiveInScene, isActiveInScene) == isActiveInScene) return;
    for (const auto& component : _components) affected.push_back(component.get());
    for (SceneObject* child : _children) child->SpreadActivity(affected);
}

void SceneObject::ReportChildrenChanged() {
    if (!_isActiveInScene) return;
    _stage.MarkChanged();
    for (const auto& component : _components) {
        if (component->_isRunning) component->OnChildrenChanged();
    }
}

// Whether a move shows is for the components to say: cameras, drawables and the rectangles of the interface.
void SceneObject::ReportMoved() {
    // Everything below a stale object is stale already, so there is nothing to mark. It also means
    // that OnMoved comes again only after something has read ToWorld; a component that wants to
    // hear of each move has to read it.
    if (std::exchange(_isToWorldStale, true)) return;
    for (SceneObject* child : _children) child->ReportMoved();
    for (const auto& component : _components) {
        if (component->_isRunning) component->OnMoved();
    }
}

void SceneObject::Remove(Component& component) {
    const auto found = std::ranges::find(_components, &component, &std::unique_ptr<Component>::get);
    _stage.Bury(std::move(*found));
    _components.erase(found);
}

void SceneObject::Unlink() {
    if (!_parent) return;
    // The parent's hooks run when the object is already out of the list. `_parent` itself stays
    // set, and SetParent overwrites it.
    std::erase(_parent->_children, this);
    _parent->ReportChildrenChanged();
}

}  // namespace Ombrel::Kit
