// The buttons of the HUD that do one fixed thing. Templates are their only users, so they need no header.
#include "buildings/game/shop/shop_windows.h"
#include "core/engine/boot/game_start.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/map_signals.h"
#include "economy/engine/buying/bank_window_params.h"
#include "economy/engine/buying/base_buy_item_windows.h"
#include "flow/engine/friends/friend_services.h"
#include "hud/engine/base_general_button_controller.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/buttons/ombrel_bump_button.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {
namespace {

// Makes parameters of the given type, passing the arguments to its constructor, and has the window
// hide the others. The type must have a WindowBehaviourType, as BaseWindowParams does.
template <class Params, class... Arguments>
std::shared_ptr<Params> HidingOthers(Arguments... arguments) {
    auto params = std::make_shared<Params>(arguments...);
    params->WindowBehaviourType = TypeOf<HideOtherWindowBehaviour>();
    return params;
}

}  // namespace

// Like the other plain buttons here, it only names its window; the base class handles the click
// and the signal.
class SettingsButtonController : public BaseGeneralButtonController {
    void OnCreate() override { Initialize("OptionsWindow"); }
};
// It adds no fields of its own: what a template can set is what the base class records.
RECORD_DERIVED(SettingsButtonController, BaseGeneralButtonController)
COMPONENT(SettingsButtonController)

class StockButtonController : public BaseGeneralButtonController {
    // Without parameters the signal is sent with its CustomParams untouched.
    void OnCreate() override { Initialize("StockWindow"); }
};
RECORD_DERIVED(StockButtonController, BaseGeneralButtonController)
COMPONENT(StockButtonController)

class ShopButtonController : public BaseGeneralButtonController {
    void OnCreate() override { Initialize(ShopWindowParams::WindowName); }
};
RECORD_DERIVED(ShopButtonController, BaseGeneralButtonController)
COMPONENT(ShopButtonController)

class StorageStockButtonController : public BaseGeneralButtonController {
    // Needs no special parameters, so the base type is enough to carry the behaviour.
    void OnCreate() override { Initialize("TemporaryStorageStockWindow", HidingOthers<BaseWindowParams>()); }
};
RECORD_DERIVED(StorageStockButtonController, BaseGeneralButtonController)
COMPONENT(StorageStockButtonController)

class HardButtonController : public BaseGeneralButtonController {
    void OnCreate() override {
        // The same window as for the soft currency button, but opened at the page for bucks.
        Initialize(BankWindowParams::WindowName, HidingOthers<BankWindowParams>(PageContentType::bucks));
    }
};
RECORD_DERIVED(HardButtonController, BaseGeneralButtonController)
COMPONENT(HardButtonController)

class SoftButtonController : public BaseGeneralButtonController {
    void OnCreate() override {
        // The page is the only difference from the button for bucks.
        Initialize(BankWindowParams::WindowName, HidingOthers<BankWindowParams>(PageContentType::coins));
    }
};
RECORD_DERIVED(SoftButtonController, BaseGeneralButtonController)
COMPONENT(SoftButtonController)

/// Leads to the bank. Like a deed it has to be seen first; but it takes nothing, so the touch that closes a hint
/// counts.
class BankButton : public OmbrelBumpButton {
    // Left empty on purpose: it replaces what the base class does when a touch is passed over.
    void PassOver() override {}
};
RECORD_DERIVED(BankButton, OmbrelBumpButton)
COMPONENT(BankButton)

class RelocationButtonController : public BaseGeneralButtonController {
    void OnCreate() override {
        const auto params = std::make_shared<BaseWindowParams>();
        // Set on the one parameter object that is kept, so it holds for each opening of this
        // window.
        params->IgnoreSafeArea = true;
        Initialize("TerraformingWindow", params);
    }
};
RECORD_DERIVED(RelocationButtonController, BaseGeneralButtonController)
COMPONENT(RelocationButtonController)

class BuyItemPackButtonController : public BaseGeneralButtonController {
    void OnCreate() override {
        const auto params = std::make_shared<BuyItemPackWindowParams>();
        // It stands beside a counter of another window.
        params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
        // Read once, at creation: a later change of _itemId would not reach the window.
        params->ItemId = _itemId;
        Initialize(BuyItemPackWindowParams::WindowName, params);
    }

    // Comes from the template and says which item the window is to sell.
    std::string _itemId;

    RECORD_FRIEND(BuyItemPackButtonController);
};
// Templates write the field as itemId, without the underscore.
RECORD_DERIVED(BuyItemPackButtonController, BaseGeneralButtonController, (_itemId, "itemId"))
COMPONENT(BuyItemPackButtonController)

/// Shows while the list of friends is at hand.
class SocialButtonController : public BaseGeneralButtonController {
    void OnCreate() override {
        Initialize("FriendsWindow");
        // Kept for the component's whole life and not just while it is shown: UpdateIconStatus
        // hides this very object, and a button that stopped listening then could not come back.
        if (_friends.TryGet()) Keep(_friends->OnUpdateState.On([this] { UpdateIconStatus(); }));
        // The list may have become ready before this button existed, in which case no further
        // change would announce it; the start of the game gives one sure look.
        Keep(_gameStart.Then([this] { UpdateIconStatus(); }));
    }
    // The friends' service may be absent, so it is tested before it is asked; without it the
    // button stays hidden unless the template forces it on.
    bool IsActivatedCondition() const override { return _friends.TryGet() && _friends->Ready(); }

    Inject<IFriendsManager> _friends;
    GameStart _gameStart;
};
RECORD_DERIVED(SocialButtonController, BaseGeneralButtonController)
COMPONENT(SocialButtonController)

/// Ends a visit.
class BackToMainButtonController : public Component {
    // Not based on the general button, because it loads a location and opens no window.
    void OnCreate() override {
        // The main location is asked for at the click, not at creation.
        Keep(_button->Clicked.On([this] { _signals->Fire(LoadLocationSignal{_config->GetMainLocationId()}); }));
    }

    Ref<Button> _button;
    Inject<SignalBus> _signals;
    Inject<IMainConfig> _config;

    RECORD_FRIEND(BackToMainButtonController);
};
RECORD(BackToMainButtonController, _button)
COMPONENT(BackToMainButtonController)

}  // namespace Ombrel::Tuppet
