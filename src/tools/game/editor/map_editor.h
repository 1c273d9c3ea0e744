#pragma once

#include "kit/base/files.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/scene/component.h"
#include "state/engine/town/unit_scheme.h"

namespace Ombrel::Kit {
class AppEvents;
class Container;
struct DeviceInfo;
class SignalBus;
class Stage;
class ViewTemplates;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
struct DebugOptions;
class IWindowManager;
class UnitsModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Constructor {

using namespace Engine;

/// `./play --edit LOCATION`: the game's own runtime, in which a tap on a unit edits it, everything can be built and
/// moved for nothing, and nothing happens by itself. It begins with the town that the sources describe, and `SaveTown`
/// writes that town's units back.
///
/// Install it before the game is bound: some of its classes take the places of the game's.
class MapEditor : public IInitializable {
public:
    /// A name in content/locations, or a folder like one of those.
    static void Install(Container& container, const std::string& location);

    explicit MapEditor(Path folder) : _folder(std::move(folder)) {}
    void Initialize() override;

    /// That of the location's sources.
    const Path& Folder() const { return _folder; }
    /// The views of the content that these sources belong to.
    Path Views() const { return _folder / "../../views"; }

    /// Writes what has changed since the start, or the last saving, into units.txt. All other lines stay as they are.
    /// Then it tells what the build will refuse.
    void SaveTown();

    /// Tells the designer whether the work is in its files.
    void Announce(const Result<>& saved);

    /// Set by the window that plants the woods.
    std::function<bool()> HasUnsavedWoods;

private:
    void OnTownShown();
    /// Yes when there is unsaved work. The designer may still leave, by his answer.
    bool AsksBeforeLeaving();
    std::map<int, UnitScheme> UnitsNow() const;
    Result<> WriteTown();
    Task<> CheckTownAsync();

    Path _folder;
    Inject<DebugOptions> _options;
    Inject<SignalBus> _signals;
    Inject<Stage> _stage;
    Inject<ViewTemplates> _templates;
    Inject<UnitsModel> _units;
    Inject<Files> _files;
    Inject<DeviceInfo> _device;
    Inject<AppEvents> _app;
    Inject<IWindowManager> _windows;
    /// As they stand in the sources.
    std::map<int, UnitScheme> _saved;
    Subscription _townShown;
    Subscription _backKey;
    TaskScope _checking;
};

/// The buttons of the editor, over the map.
class MapEditorToolbar : public Component {
public:
    void OpenShop();
    void OpenProps();
    void Save() { _editor->SaveTown(); }

private:
    Inject<MapEditor> _editor;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Constructor
