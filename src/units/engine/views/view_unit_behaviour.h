#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/behaviours/behaviour_roles.h"

namespace Ombrel::Engine {

class IAssetService;

struct ViewSettingsScheme : BaseSettingsScheme {
    /// Which of the views that the unit's template brings.
    int ViewIndex = 0;
    /// A template of the units' folder, to be shown in their place.
    std::string ViewKey;
};
RECORD_DERIVED(ViewSettingsScheme, BaseSettingsScheme, ViewIndex, ViewKey)

struct ViewUnitScheme {
    /// The design that the player has chosen.
    std::optional<std::string> ViewKey;
};
RECORD(ViewUnitScheme, ViewKey)

/// Decides how a unit looks in its state: as the design that the player has chosen, else as the settings say. A design
/// that cannot be loaded is passed over and stays saved, so a missing picture keeps nobody out of the town.
class ViewUnitBehaviour : public TypedUnitBehaviour<ViewSettingsScheme>, public IUnitViewBehaviour {
public:
    /// Saves the design and shows it. Throws when it cannot be loaded; the view before it then stays.
    virtual Task<> EnableView(std::string viewKey);

    /// The design of a unit for which none was chosen.
    virtual std::string GetDefautViewKey() const;
    std::string GetCurrentViewKey() const { return _data.ViewKey.value_or(GetDefautViewKey()); }

    /// The first view has been set up, or has failed to be.
    bool Inited() const { return _isInited; }
    SceneObject* CurrentView() const { return _currentView.Get(); }

    /// Texts are mirrored once more, so that they still read from left to right.
    void FlipView() override;
    const std::vector<Ref<SpriteView>>& Renderers() const override { return _renderers; }

protected:
    Task<> InitAsync() override;
    Task<> ParseSaveAsync(const Value& saved) override;
    Task<> SetupAsync() override { return SetupViewAsync(); }
    void Release() override { DisableView(); }
    void OnDestroy() override { ReleaseTemplate(); }

    /// Of two calls that overlap, the later one decides.
    virtual Task<> EnableViewAsync(std::string viewKey);

    void ReportDesign(std::string unitId, std::string viewKey);

private:
    Task<> SetupViewAsync();
    Task<bool> TryEnableViewAsync(std::string viewKey);
    void ShowBuiltInView(int index);
    void Show(SceneObject& view);
    void DisableView();
    void ReleaseTemplate();

    Inject<IAssetService> _assets;

    ViewUnitScheme _data;
    /// Empty while a view of the unit's own template is shown.
    std::string _loadedKey;
    int _lastRequest = 0;
    bool _isInited = false;
    Ref<SceneObject> _currentView;
    std::vector<Ref<SpriteView>> _renderers;
};

/// Shows no design, and only reports the change of one. It has no key in the register: a game that wants it gives it
/// one.
class AdditionalViewUnitBehaviour : public ViewUnitBehaviour {
public:
    static constexpr auto Key = "AdditionalView";

    std::string GetDefautViewKey() const override { return Settings().ViewKey; }

protected:
    Task<> EnableViewAsync(std::string viewKey) override;
};

}  // namespace Ombrel::Engine
