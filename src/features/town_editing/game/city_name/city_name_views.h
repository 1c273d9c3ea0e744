// The parts of the town's name window that show the designs of the sign.
#pragma once

#include "features/town_editing/game/skins/change_design_scroll_element.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {
class LockitsManager;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The design that the player is looking at, large, with the name on it.
class CityNameDisplay : public Component {
public:
    void UpdateData(const ChangeDesignScrollElement::Params& design);
    void ShowName(std::string_view cityName);

private:
    Ref<Label> _skinName;
    Ref<SceneObject> _signParent;
    Ref<SceneObject> _checkMark;
    Ref<BaseViewContentButton> _contentButton;
    Ref<PriceWatch> _priceWatch;
    Ref<SceneObject> _lockedGroup;
    Ref<Label> _availableAtLevelText;

    std::string _selected;
    std::string _cityName;
    Inject<ViewTemplates> _templates;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ILevelAvailable> _player;

    RECORD_FRIEND(CityNameDisplay);
};
RECORD(CityNameDisplay, _skinName, _signParent, _checkMark, _contentButton, _priceWatch, _lockedGroup,
       _availableAtLevelText)

struct BuyCityNameSkinParams : BaseWindowParams {
    static constexpr auto WindowName = "BuyCityNameSkinSubwindow";

    BuyCityNameSkinParams();

    std::function<void()> Action;
    /// The key of the design's title.
    std::string SkinName;
    std::string BttnIcon;
    int BttnPrice = 0;
    std::string SpriteName;
    std::string IconAtlasType = "units";
    std::string ButtonAtlasType = "items";
};
RECORD_DERIVED(BuyCityNameSkinParams, BaseWindowParams, SkinName, BttnIcon, BttnPrice, SpriteName, IconAtlasType,
               ButtonAtlasType)

/// Asks before a design is paid for.
class BuyCityNameSkinSubwindow : public TypedWindowController<BuyCityNameSkinParams> {
    void BeforeOpenHook() override;

    Ref<Label> _title;
    Ref<Label> _description;
    Ref<Image> _icon;
    Ref<BaseViewContentButton> _button;
    Inject<SpriteAtlasManager> _atlases;
    Inject<LockitsManager> _lockits;

    RECORD_FRIEND(BuyCityNameSkinSubwindow);
};
RECORD_DERIVED(BuyCityNameSkinSubwindow, BaseWindowController, _title, _description, _icon, _button)

}  // namespace Ombrel::Tuppet
