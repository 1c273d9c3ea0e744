// The small windows that tell the player why something cannot be done. They are asked for by name and parameters.
#include "buildings/game/i_find_unit_service.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/currency_name.h"
#include "economy/game/stock/not_enough_money_window_params.h"
#include "features/economy/game/shortage/content_data.h"
#include "features/economy/game/shortage/message_bubble_controller.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/text/rich_text.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/controllers/prompt_windows.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "ui/windows/game/characters/personage_loader_controller.h"
#include "units/engine/unit_windows.h"

namespace Ombrel::Tuppet {

/// Offers the way to a house: one under construction, or else one in the shop.
class NotEnoughCitizensWindowController : public BaseWindowController {
    void Initialize() override {
        // The unit is looked up at the click and not here, so the button leads to whatever house
        // the service names at that moment, however long the window has stood open.
        Keep(_buildButton->Clicked.On([this] {
            _signals->Fire(RegisterCommandSignal{_findUnitService->GetFindUnitForCraft(CurrencyName::Citizens)});
        }));
    }

    Ref<Button> _buildButton;
    Inject<IFindUnitService> _findUnitService;

    RECORD_FRIEND(NotEnoughCitizensWindowController);
};
RECORD_DERIVED(NotEnoughCitizensWindowController, BaseWindowController, _buildButton)
COMPONENT(NotEnoughCitizensWindowController)

/// Offers the bank.
class NotEnoughMoneyWindowController : public TypedWindowController<NotEnoughMoneyWindowParams> {
    // Runs at each opening, as the same window serves both currencies. The check is for coins
    // alone: any other page type gets the icon and the texts of bucks. Exactly one of the two
    // icons is on afterwards.
    void BeforeOpenHook() override {
        const PageContentType page = CustomParams().PageContentType;
        const bool isCoins = page == PageContentType::coins;
        _coinsIcon->SetActive(isCoins);
        _bucksIcon->SetActive(!isCoins);
        _title->Localize(isCoins ? "not_enough_cash" : "not_enough_bucks");
        _description->Localize(isCoins ? "notenoughmoney_window:description:coins"
                                       : "notenoughmoney_window:description:bucks");
        // The page is captured by value, so the button opens the bank at the currency this opening
        // was about.
        OfferAnswer(*_goToBankButton, true, [this, page] { OpenBank(page); });
    }

    void OpenBank(PageContentType page) {
        // Its hall lies under the HUD, where other windows would hide it.
        const auto params = std::make_shared<BankWindowParams>(page);
        params->WindowBehaviourType = TypeOf<HideOtherWindowBehaviour>();
        _signals->Fire(OpenWindowSignal{BankWindowParams::WindowName, params});
    }

    Ref<Button> _goToBankButton;
    Ref<BindLocale> _description;
    Ref<BindLocale> _title;
    Ref<SceneObject> _coinsIcon;
    Ref<SceneObject> _bucksIcon;

    RECORD_FRIEND(NotEnoughMoneyWindowController);
};
RECORD_DERIVED(NotEnoughMoneyWindowController, BaseWindowController, _goToBankButton, _description, _title, _coinsIcon,
               _bucksIcon)
COMPONENT(NotEnoughMoneyWindowController)

class PaymentNotificationWindowController : public BasePaymentNotificationWindowController {
    // One prefix picks the whole set of texts: a failed payment takes
    // "payment_notification:fail_header", "payment_notification:fail_message" and
    // "payment_notification:fail_description". Both outcomes need all three keys in the
    // localization.
    void BeforeOpenHook() override {
        const Params& result = CustomParams();
        const std::string keys = result.Success ? "payment_notification:success_" : "payment_notification:fail_";
        _successIcon->SetActive(result.Success);
        _failIcon->SetActive(!result.Success);
        _header->Localize(keys + "header");
        // Error code, title and price come from the payment result, so they are escaped: a tag or
        // bracket in them must show as plain text and not act as markup. The order of the
        // arguments is that of the placeholders in the localized strings.
        _message->Localize(keys + "message", {EscapeRichText(result.ErrorCode)});
        _description->Localize(keys + "description", {EscapeRichText(result.Meta.Title),
                                                      EscapeRichText(result.Meta.Price), _config->SupportMail()});
    }

    Ref<BindLocale> _header;
    Ref<BindLocale> _message;
    Ref<BindLocale> _description;
    Ref<SceneObject> _successIcon;
    Ref<SceneObject> _failIcon;
    Inject<IMainConfig> _config;

    RECORD_FRIEND(PaymentNotificationWindowController);
};
RECORD_DERIVED(PaymentNotificationWindowController, BaseWindowController, _header, _message, _description, _successIcon,
               _failIcon)
COMPONENT(PaymentNotificationWindowController)

/// Somebody stands before a picture of the place, and says at which level it opens.
class NotAvailableUnitWindowController : public TypedWindowController<NotAvailableUnitWindowParams> {
public:
    // The two helpers need the pool and the scene references, which are not there yet at
    // construction; hence the optionals. The hooks below use them without a check, so this must
    // have run before the first opening.
    void Initialize() override {
        _person.emplace(*_charactersPool, *_characterParent);
        _bubbleController.emplace(*_bubble, _levelText);
    }

private:
    // From this level on a place counts as not yet announced: 9998 still shows the block with the
    // level, 9999 the "coming soon" one.
    static constexpr int ComingSoonLevel = 9999;

    // Looked up anew at each call and never kept, so a reused window follows the key of its
    // current parameters.
    const ContentData& Content() { return ContentData::Find(_contents, CustomParams().Key); }

    void OnParams() override { _background->SetSpriteKey(Content().Background, false); }

    // The load is returned as a task, so whoever runs the hook can wait for the character before
    // the window is seen.
    Task<> BeforeOpenHookAsync() override { return _person->LoadPersonage(Content().Personage, "", false); }

    // The two blocks are switched by opposite tests of one level, so exactly one of them shows.
    // The level text is set in either case.
    void BeforeOpenHook() override {
        const int level = CustomParams().UnlockOnLevel;
        _title->Localize(Content().TitleLocalKey);
        _unlockLevelBlock->SetActive(level < ComingSoonLevel);
        _comingSoonBlock->SetActive(level >= ComingSoonLevel);
        _bubbleController->ChangeLevelText(std::to_string(level));
        // Hiding first makes the bubble appear afresh, even if an earlier opening left it shown.
        _bubbleController->Hide();
        _bubbleController->Show();
    }

    // The counterpart of the load before opening. The hook returns nothing that could be awaited,
    // so the release runs on as a task of its own.
    void AfterCloseHook() override { Tasks().Start(_person->ReleaseCharacter()); }

    Ref<BindLocale> _title;
    Ref<BigSpriteLoader> _background;
    Ref<SceneObject> _characterParent;
    Ref<SceneObject> _bubble;
    Ref<SceneObject> _unlockLevelBlock;
    Ref<SceneObject> _comingSoonBlock;
    Ref<Label> _levelText;
    // One entry for each place, searched by the key in the window's parameters.
    std::vector<ContentData> _contents;

    std::optional<PersonageLoaderController> _person;
    std::optional<MessageBubbleController> _bubbleController;
    Inject<CharactersTemplatePool> _charactersPool;

    RECORD_FRIEND(NotAvailableUnitWindowController);
};
RECORD_DERIVED(NotAvailableUnitWindowController, BaseWindowController, _title, _background, _characterParent, _bubble,
               _unlockLevelBlock, _comingSoonBlock, _levelText, _contents)
COMPONENT(NotAvailableUnitWindowController)

}  // namespace Ombrel::Tuppet
