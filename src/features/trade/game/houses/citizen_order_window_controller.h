/*
 * Declares a window for a single citizen's order: hooks around opening and closing, steps that
 * show the order and let the character come and go, and handlers for its deeds. The order comes
 * from the window's parameters, while the manager, the stock, the till and the character pool are
 * injected.
 */
#pragma once

#include "buildings/game/houses/house_behaviours.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "ui/components/game/cells/smart_icon_count_field.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {
class ITill;
}

namespace Ombrel::Tuppet {

// Named only inside `Ref` and `Inject` members here, so a declaration is enough; code that calls
// these classes has to include their own headers.
class CharactersPublicModel;
class CharactersTemplatePool;
class CitizenOrderManager;
class DialogCharacter;
class IFindUnitService;

/// A citizen at the door, with a wish for goods or the offer of an advert. The `CitizenOrderManager` does the deeds.
class CitizenOrderWindowController : public TypedWindowController<CitizenOrderWindowParams> {
private:
    void Initialize() override;
    Task<> BeforeOpenHookAsync() override;
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void BeforeCloseHook() override;
    void AfterCloseHook() override;

    // Looked up in the window's parameters at each call and returned as a reference, not as a
    // share in the order. Code that needs the order across a `co_await` should copy the pointer
    // first.
    const std::shared_ptr<CitizenOrderPrivateItem>& Order() { return CustomParams().CitizenOrder; }
    void ShowAdvert();
    void ShowGoods();
    void ShowRequired();
    Task<> EnterAsync();
    void ReleaseCharacter();
    void Leave(std::string_view emotion);
    /// Tells that the order has run out.
    void LeaveTooLate();

    void OnSell();
    void Sell(bool usesTicket);
    void OnReject();
    void OnWatch();
    void OnSearch();
    void CallHintCloud(const std::string& itemId, const SceneObject& field);

    Ref<SceneObject> _characterAnchor, _normalView, _adsView;
    Ref<Label> _characterName, _message;
    Ref<BaseWindowAnimationComponent> _contentAnimation;
    Ref<SmartIconCountField> _requiredField;
    std::vector<Ref<SmartIconCountField>> _rewardFields;
    std::vector<Ref<Image>> _possibleRewards;
    Ref<Button> _sellButton, _rejectButton, _searchButton, _watchButton;

    Ref<DialogCharacter> _character;
    Subscription _stockChanged;
    ItemDescriptions _descriptions;
    Inject<CitizenOrderManager> _manager;
    Inject<CharactersTemplatePool> _charactersPool;
    Inject<CharactersPublicModel> _characters;
    Inject<IStockModel> _stock;
    Inject<ITill> _till;
    Inject<IFindUnitService> _finder;  // may be missing
    Inject<Random> _random;

    RECORD_FRIEND(CitizenOrderWindowController);
};
// Repeats the view's fields by name, so renaming one above means renaming it here. The character,
// the subscription, the descriptions and the injected services are left out.
RECORD_DERIVED(CitizenOrderWindowController, BaseWindowController, _characterAnchor, _normalView, _adsView,
               _characterName, _message, _contentAnimation, _requiredField, _rewardFields, _possibleRewards,
               _sellButton, _rejectButton, _searchButton, _watchButton)

}  // namespace Ombrel::Tuppet
