#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/game/chest/mystery_chest_window_params.h"
#include "core/engine/signals/window_signals.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

/// Offers the one way in which this chest opens. The chest does the opening.
class MysteryChestWindowController : public TypedWindowController<MysteryChestWindowParams> {
    static constexpr auto MechanicTag = "MysteryChest";

    void BeforeOpenHook() override {
        _isOpened = false;
        _message->Localize(CustomParams().LocaleKey);
        SetupWindow();
    }

    /// However the window was closed, a chest that is still shut calls the player again.
    void AfterCloseHook() override {
        if (!_isOpened && CustomParams().OnClickClose) CustomParams().OnClickClose();
        CustomParams().OnClickOpen = nullptr;
        CustomParams().OnClickOpenByAds = nullptr;
        CustomParams().OnClickClose = nullptr;
    }

    void SetupWindow() {
        const MysteryChestType type = CustomParams().Type;
        const ItemPair key = CustomParams().ItemMaterials.empty() ? ItemPair() : CustomParams().ItemMaterials.front();
        const bool isForAdvert = type == MysteryChestType::ADS;
        const bool hasPrice = type == MysteryChestType::KEY || type == MysteryChestType::KEY_2;
        _openButton->Object().SetActive(!isForAdvert);
        _adsButton->Object().SetActive(isForAdvert);
        _itemCount->Object().SetActive(hasPrice);
        _itemIcon->Object().SetActive(hasPrice);
        _keys->SetActive(hasPrice);
        _itemCount->SetText(std::to_string(key.second));
        _priceWatch->Watch(hasPrice ? key.first : "", key.second);
        if (hasPrice) _itemIcon->SetSprite(_atlases->GetSprite(key.first, "items"));
        for (int look = 0; look < std::ssize(_chests); ++look)
            _chests[look]->SetActive(look == std::to_underlying(type));

        _openButton->SetOnlyListener([this, hasPrice] { hasPrice ? OpenByItem() : FreeOpen(); });
        _adsButton->SetOnlyListener([this] { OpenByAds(); });
    }

    void FreeOpen() {
        if (std::exchange(_isOpened, true)) return;
        if (CustomParams().OnClickOpen) CustomParams().OnClickOpen(CustomParams().Type);
        FireClose();
    }

    void OpenByItem() {
        const ItemPairs keys = CustomParams().ItemMaterials;
        const auto isShut = [self = Ref(this)] { return self && !self->_isOpened; };
        if (!isShut() || !_till->CanPay(keys, {[this] { OpenByItem(); }, isShut})) return;
        _till->Take(keys, MechanicTag);
        FreeOpen();
    }

    void OpenByAds() {
        if (!CustomParams().OnClickOpenByAds) return;
        const auto close = [self = Ref(this)] {
            if (!self) return;
            self->_isOpened = true;
            self->FireClose();
        };
        CustomParams().OnClickOpenByAds(CustomParams().Type, close, _adsButton->Object().ToWorld().Point({0, 50}));
    }

    Ref<BindLocale> _message;
    Ref<Button> _openButton;
    Ref<PriceWatch> _priceWatch;
    Ref<Button> _adsButton;
    Ref<Label> _itemCount;
    Ref<Image> _itemIcon;
    Ref<SceneObject> _keys;                 // how many the player has, and the way to more
    std::vector<Ref<SceneObject>> _chests;  // one for each type

    bool _isOpened = false;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ITill> _till;

    RECORD_FRIEND(MysteryChestWindowController);
};
RECORD_DERIVED(MysteryChestWindowController, BaseWindowController, _message, _openButton, _priceWatch, _adsButton,
               _itemCount, _itemIcon, _keys, _chests)
COMPONENT(MysteryChestWindowController)

}  // namespace Ombrel::Tuppet
