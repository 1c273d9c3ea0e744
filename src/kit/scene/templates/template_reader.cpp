/*
 * Builds the objects of a view from its template, and collects faults with file and line instead
 * of stopping at the first. `Build` works in two passes: `Apply` walks the nodes, going into used
 * templates and children, and makes objects and components and sets their fields; fields that name
 * objects are put off until the whole view exists, and set then. `_place` holds the file and
 * object at hand, which decide where names are sought and what faults report, so `Apply` and
 * `ApplyFile` put it back when they are done.
 */
#include "kit/scene/templates/template_reader.h"

#include "kit/device/pictures/atlases.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/template_file.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Kit {
namespace {

// Far beyond any real view; they stop templates that use each other without end.
constexpr int MostDepth = 64;
constexpr int MostNodes = 20'000;

/// Beyond these no nearest name is sought either, which is slow.
constexpr std::size_t MostFaults = 50;

std::vector<std::string> NamesBelow(SceneObject& object) {
    std::vector<std::string> names;
    object.Visit(Search::InactiveToo, [&](SceneObject& below) {
        if (&below != &object) names.push_back(below.Name());
    });
    return names;
}

/// "Close" for the key "Common/Close".
std::string LastPart(std::string_view key) { return std::string(key.substr(key.rfind('/') + 1)); }

/// Whether a type is that base or a subclass of it. Only an object can tell, so one is made for each question that is
/// new.
bool IsKindOf(const ComponentType& type, const ComponentType& base) {
    static std::map<std::pair<const ComponentType*, const ComponentType*>, bool> known;
    const auto [answer, isNew] = known.try_emplace({&type, &base});
    if (isNew) answer->second = base.Covers(*type.Make());
    return answer->second;
}

}  // namespace

std::string UnknownName(std::string_view kind, std::string_view name, std::span<const std::string> known) {
    const std::string_view nearest = NearestName(name, std::vector<std::string_view>(known.begin(), known.end()));
    return Format(nearest.empty() ? "unknown {0} \"{1}\"" : "unknown {0} \"{1}\"; did you mean \"{2}\"?", kind, name,
                  nearest);
}

SceneObject& TemplateReader::Build(std::shared_ptr<const TemplateFile> file, SceneObject& parent) {
    // Starts switched off and stays so here; an "active" on the root is only noted in
    // `_wantsRootActive`.
    _root = &parent.AddChild({}, false);
    ApplyFile(std::move(file), *_root);
    // In a view without end, each reference would be sought among thousands of objects.
    if (_nodes > MostNodes) return *_root;

    // From here on `ReadObject` really searches; before, it gives null.
    _isViewComplete = true;
    for (const Setting& setting : _putOff) {
        // Brings back the file and object of the setting, so that "." and nearby names mean what
        // they meant there and faults name the right file.
        _place = setting.Where;
        Set(setting);
    }
    return *_root;
}

void TemplateReader::Fail(const Value& where, std::string_view fault, std::string_view path) {
    if (_faults.size() >= MostFaults) return;
    _faults.push_back(_place.File->PlaceOf(where, path) + ": " + std::string(fault));
}

void TemplateReader::FailUnknown(const Value& where, std::string_view kind, std::string_view name,
                                 std::span<const std::string> known) {
    // Asked here as well as in `Fail`, to spare the search for a nearest name.
    if (_faults.size() < MostFaults) Fail(where, UnknownName(kind, name, known));
}

bool TemplateReader::Expect(bool isRight, const Value& value, std::string_view expected) {
    if (!isRight) Fail(value, "expected " + std::string(expected));
    return isRight;
}

Component& TemplateReader::ComponentOn(SceneObject& object, std::string_view typeName) {
    const ComponentType* type = ComponentTypes::Find(typeName);
    if (!type) throw std::logic_error("No component is registered as " + std::string(typeName));
    return ComponentOn(object, *type);
}

// Looks for a component of just this class, then for one of a subclass, and adds one only when
// both fail, so that applying a type twice gives one component.
Component& TemplateReader::ComponentOn(SceneObject& object, const ComponentType& type) {
    for (const auto& component : object.Components()) {
        if (ComponentTypes::Of(*component) == &type) return *component;
    }
    // Whoever uses a shared button says "Button", whichever kind of button it is.
    for (const auto& component : object.Components()) {
        if (type.Covers(*component)) return *component;
    }
    return object.Add(MostSpecific(object, type).Make());
}

// A template that names a subclass of what the used one has gets that one component, with the fields that both set.
const ComponentType& TemplateReader::MostSpecific(const SceneObject& object, const ComponentType& type) const {
    // `_named` runs from the outermost user inwards, so the first match is the outermost's choice.
    // If a node names `ToggleButton`, derived from `Button`, and uses a template that names
    // `Button`, one `ToggleButton` is made.
    const auto isKind = [&](const auto& named) { return named.first == &object && IsKindOf(*named.second, type); };
    const auto found = std::ranges::find_if(_named, isKind);
    return found == _named.end() ? type : *found->second;
}

void TemplateReader::SetField(Component& component, std::string_view name, const Value& value) {
    const ComponentType& type = *ComponentTypes::Of(component);
    const Field* field = type.Fields->Find(name);
    if (!field) return FailUnknown(value, "field of " + type.Name, name, type.FieldNames());

    // A field that has once been put off stays so, or an earlier value would come to stand over a later one.
    const Setting setting{{_place.File, &component.Object()}, &component, field, &value};
    const bool isPutOff = _place.File->WithReferences.contains(&value) || _putOffFields.contains({&component, field});
    // Starts true for a field known to need waiting; otherwise `ReadObject` makes it true if the
    // trial read below comes to a reference.
    _hasMetReference = isPutOff;
    const std::size_t faultsBefore = _faults.size();
    if (!isPutOff) Set(setting);
    if (!_hasMetReference) return;
    // Kept with the file, so that the next view made from it skips the trial.
    _place.File->WithReferences.insert(&value);
    // `Build` will read the value again; faults of the trial would otherwise be listed twice.
    _faults.resize(faultsBefore);
    // The setting shares ownership of its file, so the pointer to the value stays good until then.
    _putOff.push_back(setting);
    _putOffFields.emplace(&component, field);
}

void TemplateReader::Set(const Setting& setting) {
    ReadWith(*setting.Source, [&](Reader& from) { setting.Target->Read(from, dynamic_cast<void*>(setting.Owner)); });
}

void TemplateReader::ReadWith(const Value& value, FunctionRef<void(Reader&)> read) {
    Reading reading{.RefusesUnknownKeys = true, .Context = static_cast<ViewLinks*>(this)};
    Walk(value, reading, read);
    for (const ReadProblem& problem : reading.Problems) Fail(value, problem.Message, problem.Path);
}

SceneObject* TemplateReader::ReadObject(Reader& from) {
    // Set even when no object is sought yet, as this is how `SetField` learns that the field must
    // wait.
    _hasMetReference = true;
    if (!_isViewComplete || from.IsNull()) return nullptr;
    const std::string name = from.ToText().value_or("");
    if (name == ".") return _place.Object;
    // Searches below the object, then tries the object itself, then does the same from its parent,
    // up to the view's root: the nearest match wins, and nothing outside the view is found.
    for (SceneObject* around = _place.Object; around != _root->Parent(); around = around->Parent()) {
        if (SceneObject* found = around->FindBelow(name)) return found;
        if (around->Name() == name) return around;
    }
    from.Complain(UnknownName("child", name, NamesBelow(*_root)));
    return nullptr;
}

SpriteRef TemplateReader::ReadSprite(Reader& from) {
    const std::optional<std::string> key = from.ToText();
    if (!key) return nullptr;
    Atlases& atlases = *_templates._atlases;
    if (SpriteRef sprite = atlases.Find(*key)) return sprite;
    if (_faults.size() < MostFaults)
        from.Complain(UnknownName("sprite", *key, atlases.Keys(key->substr(0, key->find('/')))));
    return atlases.Missing();
}

void TemplateReader::ApplyFile(std::shared_ptr<const TemplateFile> file, SceneObject& object) {
    const Place outer = std::exchange(_place, {file, &object});
    if (file->Fault.empty()) {
        Apply(file->Root, object);
    } else {
        // Goes in directly, as it already carries its file and line.
        _faults.push_back(file->Fault);
    }
    // Comes after the nodes, so that with nested use the outermost file decides: if "Shop/Exit"
    // uses "Common/Close" and has no "name", the object ends up as "Exit", with the template key
    // "Shop/Exit".
    if (!file->Root.Find("name")) object.SetName(LastPart(file->Key));
    object.SetTemplateKey(file->Key);
    _place = outer;
}

// What is used comes first, so that the node's own keys win; children before keys, so that shorthands find them.
void TemplateReader::Apply(const Value& node, SceneObject& object) {
    if (!Expect(node.IsMap(), node, "an object in braces")) return;
    // A used template counts as a node of its own, one level deeper, though it works on the same
    // object; so a template that uses itself reaches the limit too.
    if (_depth == MostDepth || ++_nodes > MostNodes)
        return Fail(node, "the view has no end: does a template use itself?");
    ++_depth;
    SceneObject* outer = std::exchange(_place.Object, &object);

    std::vector<const ComponentType*> components;
    for (const auto& [key, value] : node.AsMap()) {
        if (const ComponentType* type = ComponentTypes::Find(key)) components.push_back(type);
    }
    if (const Value* key = node.Find("use")) {
        const std::size_t namedOutside = _named.size();
        // Seen by the used template and those that it uses in turn, and taken off again
        // afterwards.
        for (const ComponentType* type : components) _named.emplace_back(&object, type);
        ApplyUse(*key, object);
        _named.resize(namedOutside);
    }
    // Made before the node's keys are applied, so that a key finds all components of the node,
    // whatever the order of the keys.
    for (const ComponentType* type : components) ComponentOn(object, *type);
    if (const Value* children = node.Find("children")) AddChildren(*children, object);
    for (const auto& [key, value] : node.AsMap()) ApplyKey(key, value, object);

    _place.Object = outer;
    --_depth;
}

void TemplateReader::ApplyUse(const Value& key, SceneObject& object) {
    if (!Expect(key.IsText(), key, "the key of a template")) return;
    std::shared_ptr<const TemplateFile> file = _templates.Load(key.AsText());
    if (!file) return FailUnknown(key, "template", key.AsText(), _templates.Keys());
    ApplyFile(std::move(file), object);
}

void TemplateReader::ApplyKey(const std::string& key, const Value& value, SceneObject& object) {
    if (key == "use" || key == "children") return;
    if (key == "change") return ChangeChildren(value, object);
    if (key == "active") return ApplyActive(value, object);
    if (const ComponentType* type = ComponentTypes::Find(key)) return ApplyFields(ComponentOn(object, *type), value);

    const auto defined = _templates._shorthands.find(key);
    if (defined == _templates._shorthands.end()) return FailUnknown(value, "component or key", key, KnownKeys());
    // The latest definition is asked first; one that returns false passes the key on to the one
    // before it.
    for (const ViewTemplates::Shorthand& shorthand : defined->second | std::views::reverse) {
        if (shorthand(object, value, *this)) return;
    }
    Fail(value, "\"" + key + "\" means nothing on this object");
}

void TemplateReader::ApplyFields(Component& component, const Value& fields) {
    if (!Expect(fields.IsMap(), fields, "the component's fields in braces")) return;
    for (const auto& [name, value] : fields.AsMap()) {
        // This switch belongs to the component itself, so it isn't sought in the field table.
        if (name == "enabled") {
            component.SetEnabled(ReadAs<bool>(value));
        } else {
            SetField(component, name, value);
        }
    }
}

void TemplateReader::ApplyActive(const Value& value, SceneObject& object) {
    const bool isActive = ReadAs<bool>(value);
    if (&object == _root) {
        _wantsRootActive = isActive;
    } else {
        object.SetActive(isActive);
    }
}

void TemplateReader::AddChildren(const Value& children, SceneObject& object) {
    if (!Expect(children.IsList(), children, "a list of objects")) return;
    for (const Value& child : children.AsList()) {
        // Past the limit, the remaining children are not even made.
        if (_nodes <= MostNodes) Apply(child, object.AddChild({}));
    }
}

void TemplateReader::ChangeChildren(const Value& changes, SceneObject& object) {
    if (!Expect(changes.IsMap(), changes, "changes by the names of children")) return;
    for (const auto& [name, node] : changes.AsMap()) {
        // The node's children have been added by now, so a change reaches them as well as those of
        // a used template. It is a full node: "children" in it are added to those that the child
        // has.
        if (SceneObject* child = object.FindBelow(name)) {
            Apply(node, *child);
        } else {
            FailUnknown(node, "child", name, NamesBelow(object));
        }
    }
}

// Has to match what `ApplyKey` accepts, or the suggestion for a misspelt key would miss some.
std::vector<std::string> TemplateReader::KnownKeys() const {
    std::vector<std::string> keys = ComponentTypes::Names();
    keys.insert(keys.end(), {"use", "children", "change", "active"});
    for (const auto& [key, definitions] : _templates._shorthands) keys.push_back(key);
    return keys;
}

}  // namespace Ombrel::Kit
