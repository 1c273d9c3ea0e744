/*
 * Copies a branch of scene objects in two passes. `CopyBranch` makes all objects and components
 * and notes which copy belongs to which original; then `CopyFields` carries the values over, most
 * of them by writing a field out as data and reading it into the copy. The second pass needs the
 * first to be complete, since a field may refer to any object of the branch. A `Copier` serves for
 * one copy, as its maps are not cleared.
 */
#include "kit/scene/templates/copying.h"

#include "kit/base/wiring/inject.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {
namespace {

/// Fields travel as data, in which a reference is the id of its object.
class Copier final : private ViewLinks {
public:
    explicit Copier(FunctionRef<bool(const Component&)> takes) : _takes(takes) {}

    SceneObject& Copy(const SceneObject& original, SceneObject& parent) {
        _root = &parent.AddChild(original.Name(), false);
        CopyBranch(original, *_root);
        for (const auto& [from, to] : _components) CopyFields(*from, *to);
        return *_root;
    }

private:
    void CopyBranch(const SceneObject& original, SceneObject& copy) {
        _copies[original.Id()] = &copy;
        copy.SetTemplateKey(original.TemplateKey());
        copy.SetLayer(original.Layer());
        copy.SetLocalPosition(original.LocalPosition());
        copy.SetLocalScale(original.LocalScale());
        copy.SetLocalRotation(original.LocalRotation());
        for (const auto& component : original.Components()) {
            // Components of an unregistered class are left out, as nothing here could make them.
            if (const ComponentType* type = ComponentTypes::Of(*component); type && _takes(*component))
                _components.emplace_back(component.get(), &copy.Add(type->Make()));
        }
        for (const SceneObject* child : original.Children()) {
            // If `parent` lies within the original, the new copy is itself met here; without this
            // check it would be copied into itself without end.
            if (child != _root) CopyBranch(*child, copy.AddChild(child->Name(), child->IsActive()));
        }
    }

    void CopyFields(Component& original, Component& copy) {
        copy.SetEnabled(original.IsEnabled());
        // Field offsets count from the start of the whole object, which `dynamic_cast<void*>`
        // finds; a `Component*` may point elsewhere in it.
        auto* from = static_cast<char*>(dynamic_cast<void*>(&original));
        auto* to = static_cast<char*>(dynamic_cast<void*>(&copy));
        Reading reading{.Source = "The copy of " + original.Object().Name(), .Context = static_cast<ViewLinks*>(this)};
        for (const Field& field : ComponentTypes::Of(original)->Fields->Fields()) {
            // A downloaded picture has no key to travel by.
            if (field.Coding == &AnyCodecOf<SpriteRef>) {
                *reinterpret_cast<SpriteRef*>(to + field.Offset) = *reinterpret_cast<SpriteRef*>(from + field.Offset);
            } else if (field.Use == FieldUse::ReadAndWrite) {
                Walk(field.Write(from), reading, [&](Reader& value) { field.Read(value, to); });
            }
        }
        reading.LogProblems();
    }

    SceneObject* ReadObject(Reader& from) override {
        const int id = static_cast<int>(from.ToInteger(0, std::numeric_limits<int>::max()).value_or(0));
        const auto copy = _copies.find(id);
        // If object 7 was copied, a field with 7 gets its copy; one with 3, outside the branch,
        // gets object 3 itself.
        return copy == _copies.end() ? _root->GetStage().FindObject(id) : copy->second;
    }

    SpriteRef ReadSprite(Reader& from) override { return from.IsNull() ? nullptr : _atlases->Get(from.Text()); }

    FunctionRef<bool(const Component&)> _takes;
    Inject<Atlases> _atlases;
    SceneObject* _root = nullptr;
    std::unordered_map<int, SceneObject*> _copies;
    std::vector<std::pair<Component*, Component*>> _components;
};

}  // namespace

SceneObject& CopyOf(const SceneObject& original, SceneObject& parent, std::optional<bool> isActive) {
    SceneObject& copy = PartialCopyOf(original, parent, [](const Component&) { return true; });
    // Comes last, so that the copy is switched on only with its fields in place.
    copy.SetActive(isActive.value_or(original.IsActive()));
    return copy;
}

SceneObject& PartialCopyOf(const SceneObject& original, SceneObject& parent,
                           FunctionRef<bool(const Component&)> takes) {
    return Copier(takes).Copy(original, parent);
}

}  // namespace Ombrel::Kit
