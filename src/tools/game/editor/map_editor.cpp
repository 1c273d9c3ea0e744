#include "tools/game/editor/map_editor.h"

#include "core/engine/debug_options.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/container.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/town/units_model.h"
#include "tools/game/editor/editor_shop_window_controller.h"
#include "tools/game/editor/editor_unit_behaviours.h"
#include "tools/game/editor/editor_window_manager.h"
#include "tools/game/editor/props_editor_window_controller.h"
#include "tools/game/editor/units_file.h"

namespace Ombrel::Constructor {

COMPONENT(MapEditorToolbar, OpenShop, OpenProps, Save)

void MapEditor::Install(Container& container, const std::string& location) {
    const Path folder =
        location.contains('/') ? Path(location) : ContentFolder() / "../../content/locations" / location;
    if (!Files().Exists(folder / "location.json"))
        throw std::runtime_error(Format("There is no town to edit in {0}.", folder.lexically_normal().string()));
    container.Bind<MapEditor>(folder);
    container.Bind<EditorWindowManager>().As<IWindowManager>();
    container.Bind<EditorUnitBehaviourRegister>().As<IUnitBehaviourRegister>();
}

void MapEditor::Initialize() {
    _options->GoodMode = true;
    _options->FreezesTriggers = _options->SkipsDailyBonus = _options->SkipsSmartTips = true;
    _options->SkipsTutorials = _options->FreezesEvents = _options->FreezesOffers = true;
    _townShown = _signals->On<OnLoadingScreenClosedSignal>([this] { OnTownShown(); });
}

void MapEditor::OnTownShown() {
    NoteUnits();
    _templates->Instantiate("Editor/Toolbar", _stage->Root());
}

void MapEditor::NoteUnits() {
    _saved.clear();
    for (const auto& unit : _units->GetAllUnits()) _saved.emplace(unit->Index, *unit);
}

void MapEditor::SaveTown() {
    const Path file = _folder / "units.txt";
    const Result<std::string> text = _files->Read(file);
    if (!text) return Log::Error("The town is not saved: {0}", text.error());

    const UnitsById before = _saved;
    NoteUnits();
    // One that keeps a place stands nowhere, and so is missing from the list.
    for (const auto& [index, unit] : before)
        if (const auto record = _units->Get(index); record && record->Ghost && !record->Deleted)
            _saved.emplace(index, *record);
    const Result<> written = _files->Write(file, WithChangedUnits(*text, before, _saved));
    if (written) return Log::Message("The town is saved in {0}", file.string());
    _saved = before;
    Log::Error("The town is not saved: {0}", written.error());
}

void MapEditorToolbar::OpenShop() { _signals->Fire(OpenWindowSignal{EditorShopWindowController::WindowName}); }

void MapEditorToolbar::OpenProps() { _signals->Fire(OpenWindowSignal{PropsEditorWindowController::WindowName}); }

}  // namespace Ombrel::Constructor
