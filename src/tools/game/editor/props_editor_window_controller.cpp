/*
 * Runs the window in which woods are laid out by hand under one root object, _forest, which is
 * active while the window is open. A tap on an item, on the palette or on the map, arrives as
 * ClickForestPropsSignal and changes _selection; a tap on the map starts a delayed copy of the
 * single selected item. Initialize has to come first, since it reads the saved work and fills the
 * palette. Save writes the tree under _forest to the work file, and Export does the same before it
 * writes the location's data. _savedWork holds the text last read or written, against which
 * unsaved changes are found.
 */
#include "tools/game/editor/props_editor_window_controller.h"

#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/map_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/input.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "tools/game/editor/forest_files.h"
#include "tools/game/editor/map_editor.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Constructor {
namespace {

constexpr auto WorkKey = "ForestEdit";
constexpr auto WorkFile = "forest.json";
constexpr auto DataFile = "Tilemap/MainForest.json";

}  // namespace

COMPONENT(PropsEditorWindowController, ShowGroup, AddPreset, Save, Export)

// ---- The window

void PropsEditorWindowController::Initialize() {
    // Fires for moves of the slider itself. Choose sets the slider silently, so selecting an item
    // does not write a rounded scale back to it.
    Keep(_scaleSlider->OnScaleChange.On([this](float scale) {
        if (!_selection.empty() && _selection.front()) _selection.front()->SetScale(scale);
    }));
    MakeForestRoot();
    _palette->Init();
    _scaleSlider->SetScale(1);
}

void PropsEditorWindowController::MakeForestRoot() {
    SceneObject& root = GetStage().Root();
    const Path file = _editor->Folder() / WorkFile;
    if (const Result<std::string> work = _files->Read(file)) {
        _templates->Define(WorkKey, *work);
        // Faulty work is still instantiated, so that what can be read is seen, but the fault noted
        // here makes WriteWork refuse to overwrite the file.
        if (const std::vector<std::string> faults = _templates->Check(WorkKey); !faults.empty())
            _faultOfWork = faults.front();
        _forest = _templates->Instantiate(WorkKey, root);
    } else if (_files->Exists(file)) {
        // A file that exists but cannot be read counts as a fault too. Where there is no file, no
        // fault is set, and the first saving may create it.
        _faultOfWork = work.error();
    }
    if (!_forest) _forest = &root.AddChild(WorkKey);
    _forest->SetActive(false);
    // Taken from the tree and not from the file's text, so that a mere difference in formatting
    // does not count as unsaved work.
    _savedWork = TemplateText(ForestTemplate(*_forest));
    _editor->HasUnsavedWoods = [self = Ref(this)] {
        return self && TemplateText(ForestTemplate(*self->_forest)) != self->_savedWork;
    };
}

void PropsEditorWindowController::BeforeOpenHook() {
    ShowGroup(0);
    _forest->SetActive(true);
    KeepWhileOpen(
        _signals->On<ClickForestPropsSignal>([this](const auto& signal) { OnForestPropsSelected(signal.PropsItem); }));
    KeepWhileOpen(_signals->On<ClickSignal>([this](const auto& signal) {
        // With nothing selected there is nothing to copy, and with several it is not clear which
        // one is meant.
        if (_selection.size() != 1) return;
        _creating.Clear();
        _creating.Start(DelayedCreateNewProps(signal.Position));
    }));
    // To tap land that is for sale would take the camera there, and offer it.
    _signals->Fire(EnableGameInputStateSignal{InputGameState::Terraforming});
    // The signal passes a pointer into this optional, so the hook has to stay in place until
    // RemoveInputHookSignal has been fired.
    _unitsAreBlocked.emplace(*_units);
    _signals->Fire(AddInputHookSignal{&*_unitsAreBlocked});
    _signals->Fire(HidePropsSignal());
}

void PropsEditorWindowController::AfterCloseHook() {
    // A placement still waiting for its frame would otherwise add an item after the window has
    // closed.
    _creating.Clear();
    ClearSelection();
    _forest->SetActive(false);
    if (_unitsAreBlocked) _signals->Fire(RemoveInputHookSignal{&*_unitsAreBlocked});
    _unitsAreBlocked.reset();
    _signals->Fire(DisableGameInputStateSignal{InputGameState::Terraforming});
    _signals->Fire(ShowPropsSignal());
}

void PropsEditorWindowController::OnUpdate() {
    const bool isFlipHeld = _input->IsHeld(Key{'F'});
    // Flips on the frame in which the key goes down. Holding it for many frames mirrors the items
    // once.
    if (isFlipHeld && !_wasFlipHeld)
        for (const Item& item : _selection)
            if (item) item->Flip();
    _wasFlipHeld = isFlipHeld;
}

void PropsEditorWindowController::ShowGroup(int group) {
    _palette->ShowGroup(static_cast<PropsGroup>(group));
    ClearSelection();
}

// ---- The selection

void PropsEditorWindowController::OnForestPropsSelected(const Item& item) {
    // Null for an entry of the palette, which can be selected but neither removed with Alt nor
    // added with Shift.
    auto* placed = dynamic_cast<BaseEditorPropsController*>(item.Get());
    const bool isShiftHeld = _input->IsHeld(Key::Shift);
    if (placed && _input->IsHeld(Key::Alt)) {
        ClearSelection();
        placed->Object().Destroy();
    } else if (!IsSelected(*item) || (!isShiftHeld && _selection.size() != 1)) {
        const bool extends = isShiftHeld && !_selection.empty() && placed;
        // A placed item of another kind cannot join a selection: a Shift tap on it leaves the
        // selection as it was.
        if (extends && dynamic_cast<EditorPropsController*>(placed)) {
            _selection.push_back(item);
            placed->Select();
        } else if (!extends) {
            Choose(item);
        }
    }
    RefreshControls();
    _creating.Clear();
}

bool PropsEditorWindowController::IsSelected(const IManagableProps& item) const {
    return std::ranges::find(_selection, &item, &Item::Get) != _selection.end();
}

void PropsEditorWindowController::Choose(const Item& item) {
    ClearSelection();
    _selection = {item};
    _scaleSlider->SetScale(item->GetScale());
    item->Select();
}

void PropsEditorWindowController::ClearSelection() {
    // The selection is emptied before the items are told, and references to destroyed items are
    // skipped.
    for (const Item& item : std::exchange(_selection, {}))
        if (item) item->Deselect();
    RefreshControls();
}

bool PropsEditorWindowController::CanBecomePreset() const {
    // One item that has child objects, or no longer exists, rules out the whole selection.
    return _selection.size() > 1 &&
           std::ranges::all_of(_selection, [](const Item& item) { return item && item->Object().Children().empty(); });
}

void PropsEditorWindowController::RefreshControls() {
    // The size is checked first, so an empty selection never reaches element 0. For a palette
    // entry the slider shows the scale but is locked.
    _scaleSlider->SetUsable(_selection.size() == 1 && dynamic_cast<EditorPropsController*>(_selection[0].Get()));
    _presetButton->SetInteractable(CanBecomePreset());
}

// ---- Placing

// A tap on an item is heard after this one, and takes it back.
Task<> PropsEditorWindowController::DelayedCreateNewProps(Vec2 touch) {
    co_await NextFrame();
    CreateNewProps(touch);
}

void PropsEditorWindowController::CreateNewProps(Vec2 touch) {
    // Holds its own reference, because Choose replaces the selection further down while the source
    // is still the model for the copy.
    const Item source = _selection.size() == 1 ? _selection[0] : nullptr;
    const Camera* camera = GetStage().GetScenery().MainCamera();
    if (!source || !camera || _input->IsHeld(Key::Alt)) return;
    SceneObject* copy = _templates->Instantiate(source->TemplatePath(), *_forest);
    auto* item = copy ? copy->Get<BaseEditorPropsController>() : nullptr;
    if (!item) return Log::Error("{0} cannot be placed", source->TemplatePath());

    // The slider took its value from the source in Choose, so the copy gets that scale in tenths:
    // with limits of 0.6 and 1.6, a source at 1.23 gives a copy at 1.2.
    item->SetScale(_scaleSlider->Scale());
    const auto* placed = dynamic_cast<BaseEditorPropsController*>(source.Get());
    if (placed && placed->IsMirrored()) item->Flip();
    copy->SetWorldPosition(camera->ScreenToWorld(touch));
    // The new copy becomes the source for the next tap, so its scale and mirroring carry on from
    // tap to tap.
    Choose(item);
    // ClearSelection, inside Choose, refreshed the controls while the selection was still empty,
    // so they need it again now.
    RefreshControls();
}

void PropsEditorWindowController::AddPreset() {
    if (!CanBecomePreset()) return;
    std::vector<const SceneObject*> props;
    for (const Item& item : _selection) props.push_back(&item->Object());

    // Takes the lowest number free both among the templates and on disk. With Preset1 and Preset3
    // taken, the key is "Forest/Presets/Preset2".
    int number = 1;
    const auto keyOf = [](int preset) { return Format("{0}Preset{1}", PropsFolders[1], preset); };
    const auto fileOf = [&](int preset) { return _editor->Views() / (keyOf(preset) + ".json"); };
    while (_templates->Has(keyOf(number)) || _files->Exists(fileOf(number))) ++number;
    const std::string key = keyOf(number);
    const Value::Map view = PresetTemplate(props);
    // The file comes first: if writing fails, neither the template nor the palette entry is made.
    // The template must then be defined before the entry, which instantiates it.
    if (const Result<> written = Write(fileOf(number), view); !written) return _editor->Announce(written);
    _templates->Define(key, TemplateText(view));
    // What is highlighted is what the next tap on the map places.
    Choose(&_palette->AddPreset(key));
    RefreshControls();
}

// ---- Files

Result<> PropsEditorWindowController::Write(const Path& file, const Value::Map& view) const {
    return _files->Write(file, TemplateText(view));
}

Result<> PropsEditorWindowController::WriteWork() {
    if (!_faultOfWork.empty()) return Failure("the last work could not be read whole, and is kept. " + _faultOfWork);
    std::string work = TemplateText(ForestTemplate(*_forest));
    Result<> written = _files->Write(_editor->Folder() / WorkFile, work);
    // Updated only after a successful write, so that after a failure the woods still count as
    // unsaved.
    if (written) _savedWork = std::move(work);
    return written;
}

void PropsEditorWindowController::Save() { _editor->Announce(WriteWork()); }

void PropsEditorWindowController::Export() {
    Result<> written = WriteWork();
    // Skipped when the work could not be saved, so the location's data does not get ahead of the
    // work file.
    if (written) written = Write(_editor->Views() / DataFile, ForestData(*_forest, *_grid));
    _editor->Announce(written);
}

}  // namespace Ombrel::Constructor
