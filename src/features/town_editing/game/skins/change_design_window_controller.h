#pragma once

#include "events/game/trail_pass_ads_component.h"
#include "features/town_editing/game/skins/change_design_scroll_element.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "units/engine/skins/change_design_behaviour.h"

namespace Ombrel::Engine {
class AlertsManager;
class BasePlayerModel;
class TrailPassesPublicModel;
struct TrailPassPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class TrailPassEventObserver;
class UnitsPublicModel;

/// Lists the designs of one unit, sells them, and puts on the one that the player applies. A purchase is saved at once;
/// the choice only by the apply button.
class ChangeDesignWindowController : public TypedWindowController<ChangeDesignWindowParams> {
public:
    void Initialize() override;

private:
    using CardData = ChangeDesignScrollElement::Params;

    void BeforeOpenHook() override { ShowDesigns(); }

    void ShowDesigns();
    bool IsOffered(const CardData& skin);
    bool IsPurchasedOrInRewards(const std::string& skinId);
    const TrailPassPublicScheme* CurrentTrailPass() const;
    bool IsSkinIncludedInTrailPass(const std::string& skinId) const;
    std::shared_ptr<CardData> PrepareCard(const UnitPublicScheme& skin);

    /// Shows the design large, and chooses it if the player owns it.
    void Inspect(const std::string& skinId);
    void OnUnitClick(const std::string& skinId);
    Task<> ApplyAsync();
    void OpenTraillPassWindow();

    Ref<CustomizableScroll> _scroll;
    Ref<Button> _applyButton;
    Ref<Button> _getButton;
    Ref<Image> _preview;
    Ref<Label> _description;
    Ref<TrailPassAdsComponent> _trailPassAdsComponent;

    std::string _selectedView;
    std::string _highlitedView;
    std::vector<std::shared_ptr<CardData>> _cards;

    Inject<UnitsPublicModel> _catalogue;
    Inject<ShopUnitService> _shop;
    Inject<BasePlayerModel> _player;
    Inject<AlertsManager> _alerts;
    Inject<SpriteAtlasManager> _atlases;
    Inject<TrailPassesPublicModel> _trailPasses;
    Inject<TrailPassEventObserver> _trailPass;

    RECORD_FRIEND(ChangeDesignWindowController);
};
RECORD_DERIVED(ChangeDesignWindowController, BaseWindowController, (_scroll, "loopScrollController"), _applyButton,
               _getButton, _preview, _description, _trailPassAdsComponent)

}  // namespace Ombrel::Tuppet
