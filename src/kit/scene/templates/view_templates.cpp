/*
 * Indexes template files by key, parses each on first use and gives every view a reader of its
 * own. Load is the common way in: it answers from the cache, or asks PlaceOf for a path, parses
 * that file and caches the outcome. Define writes straight into the cache, so its text wins over a
 * file with the same key. ReloadChanged indexes again and drops stale entries; parsing waits for
 * the next Load.
 */
#include "kit/scene/templates/view_templates.h"

#include "kit/scene/stage.h"
#include "kit/scene/templates/template_file.h"
#include "kit/scene/templates/template_reader.h"

namespace Ombrel::Kit {
namespace {

/// A file that is missing has a time too, so that its arrival is noticed.
std::filesystem::file_time_type TimeOf(const Path& file) {
    // With an error code the call returns the earliest possible time on failure instead of
    // throwing.
    std::error_code error;
    return std::filesystem::last_write_time(file, error);
}

std::string KeyOf(const Path& name) {
    Path key;
    for (const Path& folder : name.parent_path()) {
        // Folders that start with a small letter are left out: "Units/old/Boss.json" becomes
        // "Units/Boss". The cast is needed because islower is undefined for negative chars.
        if (!std::islower(static_cast<unsigned char>(folder.native().front()))) key /= folder;
    }
    return (key / name.stem()).generic_string();
}

template <class T>
ViewTemplates::Shorthand Setting(void (SceneObject::*set)(T)) {
    return [set](SceneObject& object, const Value& value, TemplateReader& reader) {
        (object.*set)(reader.ReadAs<T>(value));
        return true;
    };
}

bool ApplyScale(SceneObject& object, const Value& value, TemplateReader& reader) {
    // One number serves both axes, so 2 gives {2, 2}. A pair starts from {1, 1}, so that whatever
    // reading leaves untouched doesn't shrink the object to nothing.
    object.SetLocalScale(value.IsNumber() ? Vec2{1, 1} * reader.ReadAs<float>(value)
                                          : reader.ReadAs<Vec2>(value, {1, 1}));
    return true;
}

bool ApplyLayer(SceneObject& object, const Value& value, TemplateReader& reader) {
    const int layer = reader.ReadAs<int>(value);
    // A layer of -1 is reported and the object keeps the one it has. The key counts as handled
    // either way, so no earlier definition sees the value.
    if (reader.Expect(layer >= 0 && layer < SceneObject::LayerCount, value, "a layer from 0 to 31"))
        object.SetLayer(layer);
    return true;
}

}  // namespace

ViewTemplates::ViewTemplates(Path folder, std::vector<Path> furtherFolders) : _folders(std::move(furtherFolders)) {
    // The main folder goes in front because FindFiles lets the first folder with a key win;
    // indexing has to come after this.
    _folders.insert(_folders.begin(), std::move(folder));
    FindFiles();
    DefineShorthand("name", Setting(&SceneObject::SetName));
    DefineShorthand("at", Setting(&SceneObject::SetLocalPosition));
    DefineShorthand("rotation", Setting(&SceneObject::SetLocalRotation));
    DefineShorthand("scale", ApplyScale);
    DefineShorthand("layer", ApplyLayer);
    DefineShorthand("sprite", "SpriteView", "_sprite");
}

ViewTemplates::~ViewTemplates() = default;

bool ViewTemplates::Has(std::string_view key) { return Load(key) != nullptr; }

std::vector<std::string> ViewTemplates::Keys() const {
    const auto keys = std::views::keys(_places);
    return {keys.begin(), keys.end()};
}

SceneObject* ViewTemplates::Instantiate(std::string_view key, SceneObject& parent, bool isActive) {
    std::shared_ptr<const TemplateFile> file = Load(key);
    if (!file) return nullptr;
    TemplateReader reader(*this);
    SceneObject& view = reader.Build(std::move(file), parent);
    for (const std::string& fault : reader.Faults()) Log::Error(fault);
    // Build leaves the view off, so switching it on comes last, when its fields are set. Either
    // the caller or the template can keep it off.
    view.SetActive(isActive && reader.WantsRootActive());
    return &view;
}

Result<> ViewTemplates::CheckFile(std::string_view key) {
    const std::shared_ptr<const TemplateFile> file = Load(key);
    if (!file) return Failure(UnknownName("template", key, Keys()));
    if (!file->Fault.empty()) return Failure(file->Fault);
    return {};
}

std::vector<std::string> ViewTemplates::Check(std::string_view key) {
    std::shared_ptr<const TemplateFile> file = Load(key);
    if (!file) return {UnknownName("template", key, Keys())};
    TemplateReader reader(*this);
    reader.Build(std::move(file), _stage->Root()).Destroy();
    return reader.Faults();
}

void ViewTemplates::Define(std::string key, std::string json) {
    // Written stays empty, which exempts the entry from ReloadChanged. Views under construction
    // keep the old file through their shared pointer.
    _loaded[key] = {std::make_shared<TemplateFile>(TemplateFile::Parse(key, key + ".json", std::move(json)))};
}

void ViewTemplates::DefineShorthand(std::string key, Shorthand shorthand) {
    _shorthands[std::move(key)].push_back(std::move(shorthand));
}

void ViewTemplates::DefineShorthand(std::string key, std::string component, std::string field) {
    DefineShorthand(std::move(key),
                    [component, field](SceneObject& object, const Value& value, TemplateReader& reader) {
                        reader.SetField(reader.ComponentOn(object, component), field, value);
                        return true;
                    });
}

void ViewTemplates::ReloadChanged() {
    // Indexing comes first so that the times below belong to the places where the keys are found
    // now.
    FindFiles();
    const auto isStale = [this](const auto& entry) {
        const auto& [key, loaded] = entry;
        // Any difference counts, not just a later time, so restoring an older file or deleting one
        // is noticed too.
        return loaded.Written && *loaded.Written != TimeOf(PlaceOf(key).File());
    };
    // The stale entries are gone before the event fires, so a handler that makes a view gets the
    // new text.
    if (std::erase_if(_loaded, isStale) > 0) Changed.FireGuarded();
}

std::shared_ptr<const TemplateFile> ViewTemplates::Load(std::string_view key) {
    if (const auto known = _loaded.find(key); known != _loaded.end()) return known->second.File;
    if (!IsSafeRelativePath(key)) return nullptr;

    const Place place = PlaceOf(key);
    Loaded& loaded = _loaded[std::string(key)];
    // The time is taken before the text: a write in between then shows up as a change at the next
    // ReloadChanged. If reading fails, the entry stays with a null file, and the miss is
    // remembered until that time changes.
    loaded.Written = TimeOf(place.File());
    if (Result<std::string> text = Files().Read(place.File())) {
        loaded.File = std::make_shared<TemplateFile>(
            TemplateFile::Parse(std::string(key), place.Name.generic_string(), std::move(*text)));
    }
    return loaded.File;
}

void ViewTemplates::FindFiles() {
    _places.clear();
    for (const Path& folder : _folders) {
        for (const Path& file : Files().List(folder)) {
            if (file.extension() != ".json") continue;
            const Path name = file.lexically_relative(folder);
            // An existing key is kept, so earlier folders hide later ones silently. Only a clash
            // within one folder, such as "Windows/a/X.json" with "Windows/b/X.json", is logged.
            const auto& [known, isNew] = _places.try_emplace(KeyOf(name), folder, name);
            if (!isNew && known->second.Folder == folder)
                Log::Error("{0} and {1} are the same template", known->second.Name.native(), name.native());
        }
    }
}

ViewTemplates::Place ViewTemplates::PlaceOf(std::string_view key) const {
    const auto known = _places.find(key);
    // An unindexed key still gets a path in the first folder, which gives Load something to try
    // and ReloadChanged a time to compare.
    return known == _places.end() ? Place{_folders.front(), std::string(key) + ".json"} : known->second;
}

}  // namespace Ombrel::Kit
