#pragma once

#include "tools/game/editor/props_palette.h"
#include "ui/windows/engine/base_window_controller.h"
#include "units/engine/unit_input_hooks.h"

namespace Ombrel::Kit {
class Input;
}

namespace Ombrel::Engine {
class TilemapGridService;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Constructor {

class MapEditor;

/// Dresses a location with props, groups of them, and animals. A tap on the map places a copy of the selected item.
/// Shift selects several, Alt removes, F mirrors. The map's own woods are hidden meanwhile.
class PropsEditorWindowController : public BaseWindowController {
public:
    static constexpr auto WindowName = "PropsEditorWindow";

    void ShowGroup(int group);
    /// Makes one item of the selected props.
    void AddPreset();
    /// Keeps the work for the next time.
    void Save();
    /// Saves, and puts all into the location's view.
    void Export();

    void Initialize() override;

protected:
    void BeforeOpenHook() override;
    void AfterCloseHook() override;

private:
    using Item = Ref<IManagableProps>;

    void OnUpdate() override;
    void MakeForestRoot();
    void OnForestPropsSelected(const Item& item);
    bool IsSelected(const IManagableProps& item) const;
    void Choose(const Item& item);
    void ClearSelection();
    void RefreshControls();
    Task<> DelayedCreateNewProps(Vec2 touch);
    void CreateNewProps(Vec2 touch);
    bool CanBecomePreset() const;
    Result<> Write(const Path& file, const Value::Map& view) const;
    Result<> WriteWork();

    Ref<PropsScrollListController> _palette;
    Ref<ScaleSliderComponent> _scaleSlider;
    Ref<Button> _presetButton;
    Ref<SceneObject> _forest;
    /// What is wrong with the saved work. It is then left alone, so that nothing of it is lost.
    std::string _faultOfWork;
    /// The woods as their file has them.
    std::string _savedWork;
    std::vector<Item> _selection;
    bool _wasFlipHeld = false;
    TaskScope _creating;
    std::optional<BlockAllUnitsHook> _unitsAreBlocked;

    Inject<Input> _input;
    Inject<MapEditor> _editor;
    Inject<Files> _files;
    Inject<TilemapGridService> _grid;
    Inject<UnitsManager> _units;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(PropsEditorWindowController);
};
RECORD_DERIVED(PropsEditorWindowController, BaseWindowController, _palette, _scaleSlider, _presetButton)

}  // namespace Ombrel::Constructor
