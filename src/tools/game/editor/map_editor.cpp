/*
 * Runs the game as an editor of one town. `Install` binds the editor and its own asset delivery,
 * window manager and unit behaviours, `Initialize` sets the options and waits for the loading
 * screen to close, and `OnTownShown` then takes the first snapshot, `_saved`. Saving compares the
 * town with that snapshot and renews it after a successful write, and the same comparison decides
 * whether leaving needs a question. After the start and after each successful save, the build
 * script checks the sources on the pool.
 */
#include "tools/game/editor/map_editor.h"

#include "assets/engine/loading/shipped_content.h"
#include "assets/engine/loading/text_asset.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/child_process.h"
#include "kit/base/tasks/on_pool.h"
#include "kit/base/wiring/container.h"
#include "kit/device/app_events.h"
#include "kit/device/device_info.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/town/units_model.h"
#include "tools/game/editor/editor_shop_window_controller.h"
#include "tools/game/editor/editor_unit_behaviours.h"
#include "tools/game/editor/editor_window_manager.h"
#include "tools/game/editor/props_editor_window_controller.h"
#include "tools/game/editor/units_file.h"
#include "ui/windows/engine/message_window_params.h"
#include "units/engine/locations/location_provider.h"
#include "units/game/zones/game_zones_worker.h"

namespace Ombrel::Constructor {
namespace {

/// What a build step has to say against its sources; nothing when they are sound.
std::string RunRecipe(const Path& recipe, const Path& out) {
    ChildProcess python({"/usr/bin/python3", "-B", recipe, out}, ChildProcess::Errors::Read);
    // Read to the end before waiting: a child whose pipe is full would block, and the wait with
    // it.
    const std::string said = python.ReadAll();
    return python.Wait() == 0 ? "" : said;
}

/// Gives the game its towns as their sources stand at the start, whatever was built last. So a town that the build
/// refuses opens as well, to be mended.
class TownsAsSaved : public ShippedContent {
public:
    explicit TownsAsSaved(Path recipe) : _recipe(std::move(recipe)) {}

    // The recipe runs when the manifest is asked for, and is awaited before anything is read from
    // `out`. Text assets found there win over the shipped ones, and all else comes from the
    // shipped content. What the recipe says is dropped here, as `CheckTownAsync` reports it.
    Task<AssetHandle> LoadAsync(std::string key, TypeId kind) override {
        const Path out = _device->DataFolder / "towns";
        // It is read before the towns that it lists.
        if (key == LocationProvider::ManifestKey)
            co_await OnPool([recipe = _recipe, out] { return RunRecipe(recipe, out); });
        if (kind == TypeOf<TextAsset>())
            if (Result<std::string> built = Files().Read(out / key))
                co_return std::make_shared<TextAsset>(std::move(*built));
        co_return co_await ShippedContent::LoadAsync(std::move(key), kind);
    }

private:
    Path _recipe;
    Inject<DeviceInfo> _device;
};

}  // namespace

COMPONENT(MapEditorToolbar, OpenShop, OpenProps, Save)

void MapEditor::Install(Container& container, const std::string& location) {
    // A bare name such as `village` is looked up among the sources. Anything with a slash is taken
    // as a path, so a folder in the working directory is given as `./village`.
    const Path folder =
        location.contains('/') ? Path(location) : ContentFolder() / "../../content/locations" / location;
    if (!Files().Exists(folder / "location.json"))
        throw std::runtime_error(Format("There is no town to edit in {0}.", folder.lexically_normal().string()));
    container.Bind<MapEditor>(folder);
    container.Bind<TownsAsSaved>(folder / "../build.py").As<IContentDelivery>();
    container.Bind<EditorWindowManager>().As<IWindowManager>();
    container.Bind<EditorUnitBehaviourRegister>().As<IUnitBehaviourRegister>();
}

void MapEditor::Initialize() {
    _options->GoodMode = _options->KeepsCellsFree = true;
    _options->FreezesTriggers = _options->SkipsDailyBonus = _options->SkipsSmartTips = true;
    _options->SkipsTutorials = _options->FreezesEvents = _options->FreezesOffers = true;
    _townShown = _signals->On<OnLoadingScreenClosedSignal>([this] { OnTownShown(); });
}

void MapEditor::OnTownShown() {
    // Taken before the toolbar exists, so that whatever is changed through it counts as unsaved.
    _saved = UnitsNow();
    // The highest id is read from the file, not from the loaded units. An unreadable file counts
    // as empty.
    _units->KeepClearOf(HighestInstanceId(_files->Read(_folder / "units.txt").value_or("")));
    _templates->Instantiate("Editor/Toolbar", _stage->Root());
    _checking.Start(CheckTownAsync());
    _app->MayClose = [this] { return !AsksBeforeLeaving(); };
    _backKey = _signals->On<BackKeySignal>([this](BackKeySignal& press) {
        // A press that is already taken, or that comes while a window is open, is left alone.
        // Otherwise it is taken only if there is unsaved work to ask about.
        if (!press.IsTaken && !_windows->HasOpenWindow()) press.IsTaken = AsksBeforeLeaving();
    });
}

bool MapEditor::AsksBeforeLeaving() {
    // `HasUnsavedWoods` may be unset, which counts as no unsaved woods.
    if (AreSame(_saved, UnitsNow()) && !(HasUnsavedWoods && HasUnsavedWoods())) return false;
    // Still true, so that leaving stays barred, but the question is not asked twice.
    if (_windows->IsWindowOpened(MessageWindowParams::WindowName)) return true;
    Ask(*_signals, {.TitleKey = "exit_game:title",
                    .MessageKey = "editor:unsaved",
                    .YesKey = "windows:exit",
                    .NoKey = "exit_game:stay",
                    .OnYes = [app = &*_app] { app->RequestQuit(); }});
    return true;
}

/// Ghosts stand nowhere, but have their lines in the sources as well. Workers who clear a zone leave again.
UnitsById MapEditor::UnitsNow() const {
    UnitsById units;
    for (const auto& unit : FromValue<UnitsScheme>(_units->Serialize()).Units)
        if (!unit->Deleted && unit->LocationId == _units->LocationId &&
            unit->Id != Tuppet::GameZonesWorker::ZONE_OPEN_UNIT_ID)
            units.emplace(unit->Index, *unit);
    return units;
}

Result<> MapEditor::WriteTown() {
    const Path file = _folder / "units.txt";
    const Result<std::string> text = _files->Read(file);
    if (!text) return Failure(text.error());
    // One snapshot serves both the write and `_saved`. After a failed write `_saved` stays as it
    // was, so the next save still compares against the last state that was written.
    UnitsById now = UnitsNow();
    Result<> written = _files->Write(file, WithChangedUnits(*text, _saved, now));
    if (written) _saved = std::move(now);
    return written;
}

void MapEditor::SaveTown() {
    const Result<> written = WriteTown();
    Announce(written);
    _checking.Clear();
    if (written) _checking.Start(CheckTownAsync());
}

Task<> MapEditor::CheckTownAsync() {
    // The output goes to `checked`, not to `towns`, from which the running game loads its texts.
    // The lambda holds its own copies of the paths while it runs on the pool.
    const std::string faults = co_await OnPool(
        [recipe = _folder / "../build.py", out = _device->DataFolder / "checked"] { return RunRecipe(recipe, out); });
    if (faults.empty()) co_return;
    Log::Warning("The build refuses this town:\n{0}", faults);

    // "units.txt:23: it stands on a road"
    const std::string first = faults.substr(0, faults.find('\n'));
    // Cuts the folders off: the last slash before the first colon is found, and the text after it
    // is kept, so `/a/units.txt:23: ...` becomes `units.txt:23: ...`. Without a slash `rfind`
    // gives `npos`, and adding 1 makes that 0, so the whole line stays.
    const std::string fault = first.substr(first.rfind('/', first.find(':')) + 1);
    _signals->Fire(ShotFlyTextSignal{"editor:faulty", _stage->ScreenSize() / 2, "", {fault}});
}

void MapEditor::Announce(const Result<>& saved) {
    if (!saved) Log::Error("The work is not saved: {0}", saved.error());
    _signals->Fire(ShotFlyTextSignal{saved ? "editor:saved" : "editor:not_saved", _stage->ScreenSize() / 2});
}

void MapEditorToolbar::OpenShop() { _signals->Fire(OpenWindowSignal{EditorShopWindowController::WindowName}); }

void MapEditorToolbar::OpenProps() { _signals->Fire(OpenWindowSignal{PropsEditorWindowController::WindowName}); }

}  // namespace Ombrel::Constructor
