#pragma once

#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {

class Component;
class SceneObject;
struct ComponentType;
class ViewTemplates;
struct TemplateFile;

/// `unknown child "Mlet"; did you mean "Melt"?`
std::string UnknownName(std::string_view kind, std::string_view name, std::span<const std::string> known);

/// Makes one view from a template and collects its faults. Shorthands get it to read their values, to set fields
/// and to report faults.
class TemplateReader final : private ViewLinks {
public:
    explicit TemplateReader(ViewTemplates& templates) : _templates(templates) {}

    /// The view below `parent`, still switched off.
    SceneObject& Build(std::shared_ptr<const TemplateFile> file, SceneObject& parent);
    bool WantsRootActive() const { return _wantsRootActive; }
    const std::vector<std::string>& Faults() const { return _faults; }

    /// `where` is a value of the template, not a copy of one: it gives the line.
    void Fail(const Value& where, std::string_view fault, std::string_view path = {});
    void FailUnknown(const Value& where, std::string_view kind, std::string_view name,
                     std::span<const std::string> known);

    /// Returns `isRight`, and reports what was expected when it is false.
    bool Expect(bool isRight, const Value& value, std::string_view expected);

    /// The object's component of a registered type, added if it is missing.
    Component& ComponentOn(SceneObject& object, std::string_view typeName);

    /// Sets a field of a registered component by name, private ones too.
    void SetField(Component& component, std::string_view field, const Value& value);

    /// Reads a value of any kind but `Ref`, and reports what does not fit.
    template <class T>
    T ReadAs(const Value& value, T start = {}) {
        ReadWith(value, [&](Reader& from) { Codec<T>::Read(from, start); });
        return start;
    }

private:
    /// Where the reader is.
    struct Place {
        std::shared_ptr<const TemplateFile> File;
        SceneObject* Object = nullptr;
    };

    /// A value for a field of a component.
    struct Setting {
        Place Where;
        Component* Owner;
        const Field* Target;
        const Value* Source;
    };

    SceneObject* ReadObject(Reader& from) override;
    SpriteRef ReadSprite(Reader& from) override;
    void ReadWith(const Value& value, FunctionRef<void(Reader&)> read);
    void Set(const Setting& setting);

    void ApplyFile(std::shared_ptr<const TemplateFile> file, SceneObject& object);
    void Apply(const Value& node, SceneObject& object);
    Component& ComponentOn(SceneObject& object, const ComponentType& type);
    const ComponentType& MostSpecific(const SceneObject& object, const ComponentType& type) const;
    void ApplyUse(const Value& key, SceneObject& object);
    void ApplyKey(const std::string& key, const Value& value, SceneObject& object);
    void ApplyFields(Component& component, const Value& fields);
    void ApplyActive(const Value& value, SceneObject& object);
    void AddChildren(const Value& children, SceneObject& object);
    void ChangeChildren(const Value& changes, SceneObject& object);
    std::vector<std::string> KnownKeys() const;

    ViewTemplates& _templates;
    SceneObject* _root = nullptr;
    bool _wantsRootActive = true;
    Place _place;
    int _depth = 0;
    int _nodes = 0;

    /// The components that the users of the templates being applied name, from the outermost user on.
    std::vector<std::pair<const SceneObject*, const ComponentType*>> _named;

    // Fields that refer to other objects are read when the whole view stands.
    std::vector<Setting> _putOff;
    std::set<std::pair<const Component*, const Field*>> _putOffFields;
    bool _hasMetReference = false;
    bool _isViewComplete = false;

    std::vector<std::string> _faults;
};

}  // namespace Ombrel::Kit
