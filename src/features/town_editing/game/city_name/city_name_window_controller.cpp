#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/game_manager.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/currency_name.h"
#include "economy/game/shortage/price_prompts.h"
#include "features/town_editing/game/city_name/city_name_rules.h"
#include "features/town_editing/game/city_name/city_name_views.h"
#include "kit/canvas/controls/input_field.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/level_available.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"
#include "ui/windows/engine/universal_information_window.h"
#include "ui/windows/engine/window_names.h"
#include "units/engine/landmarks/base_city_name_behaviour.h"
#include "units/engine/skins/change_design_behaviour.h"

namespace Ombrel::Tuppet {

/// The player names the town and chooses the design of its sign. Both are taken over when the window closes; a design
/// that is bought is owned at once.
class CityNameWindowController : public TypedWindowController<CityNameWindowParams> {
    using Design = CityNameScrollElement::Params;

    void OnCreate() override {
        TypedWindowController::OnCreate();
        _inputField->SetLimit(_config->PlayerNameMaxLength());
        _inputButton->SetOnlyListener([this] { _inputField->BeginEditing(); });
        Keep(_inputField->Changed.On([this](const std::string& text) { OnCityNameChanged(text); }));
        Keep(_inputField->EditingEnded.On([this](const std::string& text) { OnEndEditInputFied(text); }));
    }

    void BeforeOpenHook() override {
        _cityName = CustomParams().CityNameBehaviour->GetCityName();
        _inputField->SetText(_cityName, Tell::Nobody);
        _display->ShowName(_cityName);

        _selectedView = _highlitedView = Designs() ? Designs()->GetCurrentView() : "";
        _scroll->SetData(PrepareDataForScrollItems());
        UpdateScroll();
    }

    void BeforeCloseHook() override {
        _inputField->EndEditing();
        const Ref sign = CustomParams().CityNameBehaviour;
        if (!sign) return;
        if (!_cityName.empty()) sign->SetCityName(_cityName);
        if (Designs()) sign->Tasks().Start(DressSignAsync(*sign, *Designs(), _selectedView));
    }

    static Task<> DressSignAsync(BaseCityNameBehaviour& sign, ChangeDesignBehaviour& designs, std::string design) {
        co_await designs.SelectView(std::move(design));
        sign.UpdateTextName();
    }

    ChangeDesignBehaviour* Designs() { return CustomParams().ChangeDesignBehaviour.Get(); }

    // ---- The name

    void OnCityNameChanged(const std::string& text) {
        const std::string name = CleanCityName(text);
        if (name != text) _inputField->SetText(name);
        _display->ShowName(name);
    }

    void OnEndEditInputFied(const std::string& text) {
        _cityName = Trim(CleanCityName(text));
        // A stray tap also ends the editing, and must not end the lesson before anything is typed.
        const Ref sign = CustomParams().CityNameBehaviour;
        const bool isNew = sign && !_cityName.empty() && _cityName != sign->GetCityName();
        if (isNew && _gameManager->IsTutorialState() && State() == WindowStatesEnum::Opened) FireClose();
    }

    // ---- The designs

    static bool IsSoldForMoney(const UnitPublicScheme& design) {
        return std::ranges::any_of(design.Config.front().Price, [](const ItemPair& part) {
            return (part.first == CurrencyName::Soft || part.first == CurrencyName::Hard) && part.second > 0;
        });
    }

    std::vector<Design> PrepareDataForScrollItems() {
        std::vector<Design> cards;
        for (const UnitPublicScheme* entry : _shop->GetUnitsByType(UnitType::Skin)) {
            if (!Designs() || !std::ranges::count(Designs()->GetSkinsNames(), entry->Id())) continue;
            if (Designs()->IsPurchased(entry->Id()) || IsSoldForMoney(*entry)) cards.push_back(CardOf(*entry));
        }
        std::ranges::stable_sort(cards, {}, &Design::RequiredLevel);
        return cards;
    }

    Design CardOf(const UnitPublicScheme& entry) {
        const std::string id = entry.Id();
        const UnitBalanceConfig& row = _shop->GetUnitBuildConfig(id, 1);
        Design card;
        card.Id = id;
        card.UnitTitleKey = entry.Title;
        card.Sprite = _atlases->GetSprite(id + "_preview", "units");
        card.Purchased = Designs()->IsPurchased(id);
        card.IsSelected = id == _selectedView;
        card.IsHighlite = id == _highlitedView;
        card.RequiredLevel = row.RequiredLevel;
        card.IsLocked = _player->Level() < row.RequiredLevel;
        if (!row.Price.empty()) {
            card.Currency = _atlases->GetSprite(row.Price.front().first, "items");
            card.Price = row.Price.front().second;
        }
        card.OnClick = [this, id] { OnUnitClick(id); };
        card.OnPanelClick = [this, id] { Show(id); };
        card.OnBuyClick = [this, id] { OnBuyClick(id); };
        return card;
    }

    // In place, so that the row stays where the player has scrolled it.
    void UpdateScroll() {
        for (ItemData& entry : _scroll->GetItemsData()) {
            const Design card = CardOf(_shop->GetShopData(std::any_cast<const Design&>(entry.UserData).Id));
            if (card.IsHighlite) _display->UpdateData(card);
            entry.UserData = card;
        }
        for (Item* card : _scroll->GetPlacedItems()) card->UpdateComponents();
    }

    void Show(std::string id) {
        if (!Designs()) return;
        _highlitedView = std::move(id);
        UpdateScroll();
    }

    void OnBuyClick(std::string id) {
        const auto [currency, count] = _shop->GetUnitBuildCost(id, 1).at(0);
        const auto params = std::make_shared<UniversalInformationWindowParams>();
        params->Title = "buy_city_signboard";
        params->Description = "buy_city_signboard_desc";
        params->SpriteName = id + "_preview";
        params->IconAtlasType = "units";
        params->BgSpriteShow = true;
        params->BttnInfo = "buy";
        params->BttnIcon = currency;
        params->BttnPrice = std::to_string(count);
        params->ButtonAtlasType = "items";
        params->Action = [self = Ref(this), id] {
            if (self && self->State() == WindowStatesEnum::Opened) self->OnUnitClick(id);
        };
        _signals->Fire(OpenWindowSignal{WindowNames::UniversalInformationWindow, params});
    }

    void OnUnitClick(std::string id) {
        if (!Designs()) return;
        if (Designs()->IsPurchased(id))
            _selectedView = id;
        else
            OnBuyUnit(id);
        Show(id);
    }

    void OnBuyUnit(const std::string& id) {
        const ItemPairs& price = _shop->GetUnitBuildCost(id, 1);
        if (!_prompts.CanPay(price, [this, id] { OnBuyUnit(id); })) return;

        const auto params = std::make_shared<BuyCityNameSkinParams>();
        params->Action = [this, id, price] { CompleteUnitBuy(id, price); };
        params->SkinName = _shop->GetShopData(id).Title;
        params->SpriteName = id + "_preview";
        std::tie(params->BttnIcon, params->BttnPrice) = price.front();
        _signals->Fire(OpenWindowSignal{WindowNames::BuyCityNameSkinSubwindow, params});
    }

    void CompleteUnitBuy(const std::string& id, const ItemPairs& price) {
        if (!Designs() || Designs()->IsPurchased(id) || !_stock->HasItems(price)) return;
        _stock->TakeItems(price, WindowNames::CityNameWindow);
        Designs()->SetPurchased(id);
        _selectedView = id;
        Show(id);
    }

    Ref<InputField> _inputField;
    Ref<Button> _inputButton;
    Ref<CityNameDisplay> _display;
    Ref<CustomizableScroll> _scroll;

    std::string _cityName;
    /// The design that the sign will wear, and the one that the player is looking at.
    std::string _selectedView;
    std::string _highlitedView;

    PricePrompts _prompts;
    Inject<ShopUnitService> _shop;
    Inject<IStockModel> _stock;
    Inject<ILevelAvailable> _player;
    Inject<IMainConfig> _config;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(CityNameWindowController);
};
RECORD_DERIVED(CityNameWindowController, BaseWindowController, _inputField, _inputButton, _display, _scroll)
COMPONENT(CityNameWindowController)

}  // namespace Ombrel::Tuppet
