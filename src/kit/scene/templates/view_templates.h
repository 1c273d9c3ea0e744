#pragma once

#include "kit/base/files.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {

class Atlases;
class TemplateReader;
class Value;
struct TemplateFile;

/// Makes views from the JSON files of a folder; the key of "Windows/FoundryWindow.json" is "Windows/FoundryWindow".
/// Folders whose names begin with a small letter only sort the files: "Windows/production/FoundryWindow.json" has that
/// key too.
/// content/views/README.md describes the format. A fault in a template is logged with its file and line, and the rest
/// of the view is still made.
class ViewTemplates {
public:
    /// Applies a key of an object that is no component's name. Returns false to leave it to an earlier definition.
    using Shorthand = std::function<bool(SceneObject& object, const Value& value, TemplateReader& reader)>;

    /// One in `folder` holds over its namesakes in the further ones.
    explicit ViewTemplates(Path folder, std::vector<Path> furtherFolders = {});
    ~ViewTemplates();

    /// A template's file is different now. Views made from now on follow it; live ones stay as they are.
    Event<> Changed;

    bool Has(std::string_view key);

    /// Fails when there is no such template, or when nothing of it can be made because it is not JSON.
    Result<> CheckFile(std::string_view key);

    /// The keys of all files in the folders, sorted.
    std::vector<std::string> Keys() const;

    /// The view as the last child of `parent`, or null, without any log, when there is no such template. All fields
    /// are set before the first hook runs. With `isActive` false it starts switched off, whatever the template says.
    SceneObject* Instantiate(std::string_view key, SceneObject& parent, bool isActive = true);

    /// Makes the view without running any hook, and tells what is wrong with it: "file:line: fault".
    std::vector<std::string> Check(std::string_view key);

    /// Gives a key a text in place of a file.
    void Define(std::string key, std::string json);

    /// The latest definition of a key is asked first. An object's components are all there before its shorthands.
    void DefineShorthand(std::string key, Shorthand shorthand);

    /// A shorthand that sets one field of a component, and adds the component where it is missing.
    void DefineShorthand(std::string key, std::string component, std::string field);

    /// Looks at the files of the templates used so far, and raises `Changed` if one is different.
    void ReloadChanged();

private:
    friend class TemplateReader;

    struct Loaded {
        std::shared_ptr<const TemplateFile> File;                // null when there is none
        std::optional<std::filesystem::file_time_type> Written;  // none for a defined text
    };

    struct Place {
        Path Folder;
        Path Name;  // below the folder

        Path File() const { return Folder / Name; }
    };

    void FindFiles();
    Place PlaceOf(std::string_view key) const;
    std::shared_ptr<const TemplateFile> Load(std::string_view key);

    std::vector<Path> _folders;
    std::map<std::string, Place, std::less<>> _places;
    Inject<Atlases> _atlases;
    Inject<Stage> _stage;
    std::map<std::string, Loaded, std::less<>> _loaded;
    std::map<std::string, std::vector<Shorthand>, std::less<>> _shorthands;
};

}  // namespace Ombrel::Kit
