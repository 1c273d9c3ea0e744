/*
 * Fills the window from the chest in its parameters and hands the player's tap back to that chest.
 * A chest of the advert type shows the advert button, any other the ordinary one, along with the
 * price if it has one. The ordinary way closes the window when the chest reports success, while
 * the advert way leaves the closing to a callback.
 */
#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/game/chest/mystery_chest_behaviour.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

/// Offers the one way in which this chest opens. The chest does the opening.
class MysteryChestWindowController : public TypedWindowController<MysteryChestWindowParams> {
    void BeforeOpenHook() override {
        const ItemPairs price = Chest().Price();
        // Only the first item of the price is shown and watched. Without a price the pair is
        // empty, and the label and icon that would show it are hidden.
        const ItemPair key = price.empty() ? ItemPair() : price.front();
        const MysteryChestType type = Chest().MyType();
        const bool isForAdvert = type == MysteryChestType::ADS;
        _message->Localize(Chest().TextKey());
        _openButton->Object().SetActive(!isForAdvert);
        _adsButton->Object().SetActive(isForAdvert);
        _itemCount->Object().SetActive(!price.empty());
        _itemIcon->Object().SetActive(!price.empty());
        _keys->SetActive(!price.empty());
        _itemCount->SetText(std::to_string(key.second));
        _priceWatch->Watch(key.first, key.second);
        if (!price.empty()) _itemIcon->SetSprite(_atlases->GetSprite(key.first, "items"));
        // The looks are matched by position with the value of the type, so the order of `_chests`
        // must follow that of the enum.
        for (int look = 0; look < std::ssize(_chests); ++look)
            _chests[look]->SetActive(look == std::to_underlying(type));

        _openButton->SetDeed(!price.empty());
        _openButton->SetOnlyListener([this] { Open(); });
        _adsButton->SetOnlyListener([this] { OpenForAdvert(); });
    }

    /// However the window was closed, a chest that is still shut calls the player again.
    void AfterCloseHook() override {
        // The chest may be gone by the time the window has closed, and Chest() does not check for
        // that.
        if (CustomParams().Chest) Chest().ShowCloud();
    }

    MysteryChestBehaviour& Chest() { return *CustomParams().Chest; }

    void Open() {
        // The test leaves this method together with the retry, so it holds references that can
        // tell whether the window and the chest still exist. It fails once the window is closed or
        // the chest is open.
        const auto isShut = [self = Ref(this), chest = CustomParams().Chest] {
            return self && self->State() != WindowStatesEnum::Closed && chest && chest->IsShut();
        };
        // The chest receives a way to try again and the test for whether that still makes sense.
        // If it does not open now, the window stays.
        if (isShut() && Chest().Open({[this] { Open(); }, isShut})) FireClose();
    }

    void OpenForAdvert() {
        // The chest calls this in its own time, when the window may no longer exist, hence the
        // checked reference in place of a bare `this`.
        const auto close = [self = Ref(this)] {
            if (self) self->FireClose();
        };
        Chest().OpenForAdvert(close, _adsButton->Object().ToWorld().Point({0, 50}));
    }

    Ref<BindLocale> _message;
    Ref<Button> _openButton;
    Ref<PriceWatch> _priceWatch;
    Ref<Button> _adsButton;
    Ref<Label> _itemCount;
    Ref<Image> _itemIcon;
    Ref<SceneObject> _keys;                 // how many the player has, and the way to more
    std::vector<Ref<SceneObject>> _chests;  // one for each type

    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(MysteryChestWindowController);
};
RECORD_DERIVED(MysteryChestWindowController, BaseWindowController, _message, _openButton, _priceWatch, _adsButton,
               _itemCount, _itemIcon, _keys, _chests)
COMPONENT(MysteryChestWindowController)

}  // namespace Ombrel::Tuppet
