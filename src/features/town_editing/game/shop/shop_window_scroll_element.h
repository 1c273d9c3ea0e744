#pragma once

#include "balance/game/units/unit_count_by_citizen_public_model.h"
#include "balance/game/units/unit_public_scheme.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/cells/icon_count_field.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/windows/engine/elements/base_shop_unit_scroll_elements.h"

namespace Ombrel::Engine {
class ILevelAvailable;
class IStockModel;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class CitizensManager;

/// A card of the shop: a unit with its price, or with what keeps the player from buying it. Its back describes the
/// unit. Its object takes the unit's id as its name, by which the tutorial and the highlight find it.
class ShopWindowScrollElement : public BaseShopUnitScrollElements, public IUITutorialTarget {
public:
    struct Params : BaseParams {
        bool IsStock() const { return CountOnStock > 0; }

        std::string Id;
        const UnitPublicScheme* Scheme = nullptr;
        bool IsNew = false;
        int CurrentCount = 0;
        /// 0 for any number.
        int MaxCount = 0;
        int CountOnStock = 0;
        int RequiredLevel = 0;
        int RequireCitizens = 0;
        /// What the unit gives: citizens, and room for them.
        int Citizens = 0;
        int MaxCitizens = 0;
        /// The first entry is shown.
        ItemPairs Price;
        /// Wanted once it has been built.
        ItemPairs Materials;
        /// The population at which the limit rises, once it is reached.
        std::optional<CitizenRequirementsScheme> NextAvailableUnitScheme;
        std::function<void(ShopWindowScrollElement&)> OnElementFlip;
    };

    void UpdateComponents() override;
    /// Also for whoever hears that the player's money has changed.
    void ShowPrice();

    bool Flipped() const { return _isFlipped; }
    void DoFlip();

    bool UpdatePosition() const override { return true; }
    Action OnClick() override;

private:
    const Params& Data() const { return UserData<Params>(); }
    void OnPanelClick() override;
    void OnInfoClick() { Data().OnElementFlip(*this); }
    void Act();

    void ShowFace();
    void ShowState(bool isLevelReached);
    int CitizensWithoutRoom() const;
    bool AreCitizensOk() const;
    void ShowCitizens();

    Ref<IconCountField> _requireField;
    Ref<IconCountField> _priceField;
    Ref<BaseViewContentButton> _buyButton;
    Ref<SceneObject> _materialsLine;
    Ref<Label> _materials;
    Ref<SceneObject> _requireLine;
    Ref<Label> _requireText;
    Ref<Label> _requireLevel;
    Ref<Label> _countTextLable;
    Ref<SceneObject> _countPlate;
    Ref<Label> _stocCountLable;
    Ref<SceneObject> _soldState;
    Ref<SceneObject> _lockedState;
    Ref<SceneObject> _unlockedState;
    Ref<SceneObject> _stockState;
    Ref<SceneObject> _blackButton;
    Ref<SceneObject> _isNewMark;
    Ref<SceneObject> _isPlaseOnWaterMark;
    Ref<Button> _infoButton;
    Ref<SceneObject> _mainContainer;
    Ref<SceneObject> _front;
    Ref<SceneObject> _back;
    Ref<Image> _backIcon;
    Color _availableByLevelColor{1, 1, 1, 1};
    Color _notAvailableByLevelColor{1, 1, 1, 0.35f};

    bool _isFlipped = false;
    Tween _turn;
    Inject<SignalBus> _signals;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ILevelAvailable> _player;
    Inject<CitizensManager> _citizens;
    Inject<IStockModel> _stock;

    RECORD_FRIEND(ShopWindowScrollElement);
};
RECORD_DERIVED(ShopWindowScrollElement, BaseShopUnitScrollElements, _materialsLine, _materials, _requireField,
               _priceField, _buyButton, _requireLine, _requireText, _requireLevel, _countTextLable, _countPlate,
               _stocCountLable, _soldState, _lockedState, _unlockedState, _stockState, _blackButton, _isNewMark,
               _isPlaseOnWaterMark, _infoButton, _mainContainer, _front, _back, _backIcon, _availableByLevelColor,
               _notAvailableByLevelColor)

}  // namespace Ombrel::Tuppet
