#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/engine/landmarks/base_city_name_behaviour.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/game_manager.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/lists.h"
#include "features/town_editing/game/city_name/city_name_rules.h"
#include "features/town_editing/game/city_name/city_name_views.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "kit/canvas/controls/input_field.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"
#include "units/engine/skins/change_design_behaviour.h"

namespace Ombrel::Tuppet {

/// The player names the town and chooses the design of its sign. Both count at once, as the game may be closed next.
/// Whoever leaves has also confirmed the name that the town has.
class CityNameWindowController : public TypedWindowController<CityNameWindowParams> {
    using Design = ChangeDesignScrollElement::Params;

    bool IsInLesson() const { return _gameManager->IsTutorialState() && State() == WindowStatesEnum::Opened; }

    // The lesson is there for a name. Whoever likes the one that the town has may leave with it, but not by a stray
    // tap.
    void FireClose() override {
        IsInLesson() && _isEmptied ? _inputField->BeginEditing() : TypedWindowController::FireClose();
    }
    void MissClick() override { IsInLesson() ? _inputField->BeginEditing() : TypedWindowController::MissClick(); }

    void Initialize() override {
        _inputField->SetLimit(_config->PlayerNameMaxLength());
        _inputButton->SetOnlyListener([this] { _inputField->BeginEditing(); });
        Keep(_inputField->Changed.On([this](const std::string& text) { OnCityNameChanged(text); }));
        Keep(_inputField->Confirmed.On([this] { _isMeant = true; }));
        Keep(_inputField->EditingEnded.On([this](const std::string& text) { OnEndEditInputFied(text); }));
    }

    void BeforeOpenHook() override {
        _isMeant = _isEmptied = _isNamed = false;
        _cityName = CustomParams().CityNameBehaviour->GetCityName();
        _inputField->SetText(_cityName, Tell::Nobody);
        _display->ShowName(_cityName);

        _selectedView = _highlitedView = Designs() ? Designs()->GetCurrentView() : "";
        PrepareDataForScrollItems();
        _scroll->SetData(_cards);
        UpdateScroll();
        const auto worn = std::ranges::find(_cards, _selectedView, [](const auto& card) { return card->Id; });
        const auto latest = std::ranges::find_if(_cards, [this](const auto& card) { return IsNew(card->Id); });
        const auto& shown = latest == _cards.end() ? worn : latest;
        if (shown != _cards.end()) _scroll->SetToIndexCentred(static_cast<int>(shown - _cards.begin()));
    }

    void BeforeCloseHook() override {
        _inputField->EndEditing();
        NameTown();
    }

    ChangeDesignBehaviour* Designs() { return CustomParams().ChangeDesignBehaviour.Get(); }

    // ---- The name

    void NameTown() {
        const Ref sign = CustomParams().CityNameBehaviour;
        if (!sign || _isEmptied || _cityName.empty()) return;
        if (!std::exchange(_isNamed, true) || _cityName != sign->GetCityName()) sign->SetCityName(_cityName);
    }

    void OnCityNameChanged(const std::string& text) {
        _isMeant = true;
        const std::string name = CleanCityName(text);
        if (name != text) _inputField->SetText(name);
        _display->ShowName(name);
    }

    void OnEndEditInputFied(const std::string& text) {
        // A town always has a name: whoever leaves the field empty gets the last one back, and has named nothing.
        const std::string typed(Trim(CleanCityName(text)));
        _isEmptied = typed.empty();
        if (_isEmptied) {
            _isMeant = false;
            _inputField->SetText(_cityName, Tell::Nobody);
            return _display->ShowName(_cityName);
        }
        _cityName = typed;
        // A stray tap also ends the editing.
        if (_isMeant) IsInLesson() ? FireClose() : NameTown();
    }

    // ---- The designs

    void PrepareDataForScrollItems() {
        _cards.clear();
        for (const UnitPublicScheme* entry : _shop->GetUnitsByType(UnitType::Skin)) {
            const std::string& id = entry->Id();
            if (!Designs() || !Contains(Designs()->GetSkinsNames(), id)) continue;

            const auto card = std::make_shared<Design>(*entry, *_shop, *_atlases);
            card->OnPanelClick = [this, id] { Show(id); };
            card->OnClick = [self = Ref(this), id] {
                if (self && self->State() == WindowStatesEnum::Opened) self->OnUnitClick(id);
            };
            if (card->IsSoldForMoney() || Designs()->IsPurchased(id)) _cards.push_back(card);
        }
        std::ranges::stable_sort(_cards, {}, &Design::RequiredLevel);
    }

    /// Won, and not seen yet.
    bool IsNew(const std::string& id) const {
        return _alerts->HasAlert({id, "gold"}) || _alerts->HasAlert({id, "free"});
    }

    // In place, so that the row stays where the player has scrolled it.
    void UpdateScroll() {
        for (const auto& card : _cards) {
            card->Purchased = Designs()->IsPurchased(card->Id);
            card->IsSelected = card->Id == _selectedView;
            card->IsHighlite = card->Id == _highlitedView;
            if (card->IsHighlite) _display->UpdateData(*card);
        }
        for (Item* view : _scroll->GetPlacedItems()) view->UpdateComponents();
    }

    void Show(std::string id) {
        if (!Designs()) return;
        _highlitedView = std::move(id);
        UpdateScroll();
    }

    void OnUnitClick(std::string id) {
        if (!Designs()) return;
        Designs()->IsPurchased(id) ? Wear(id) : OnBuyUnit(id);
        Show(id);
    }

    void Wear(const std::string& id) {
        _selectedView = id;
        Designs()->Tasks().Start(Designs()->SelectView(id));
    }

    void OnBuyUnit(const std::string& id) {
        const ItemPairs& price = _shop->GetUnitBuildCost(id, 1);
        if (!_till->CanPay(price, [this, id] { OnBuyUnit(id); }, {.TitleKey = "required", .ListsOnlyMissing = true}))
            return;

        const auto params = std::make_shared<BuyCityNameSkinParams>();
        params->Action = [this, id] {
            if (!Designs() || !Designs()->Buy(id, CityNameWindowParams::WindowName, {})) return;
            Wear(id);
            Show(id);
        };
        params->SkinName = _shop->GetShopData(id).Title;
        params->SpriteName = id + "_preview";
        std::tie(params->BttnIcon, params->BttnPrice) = price.front();
        _signals->Fire(OpenWindowSignal{BuyCityNameSkinParams::WindowName, params});
    }

    Ref<InputField> _inputField;
    Ref<Button> _inputButton;
    Ref<CityNameDisplay> _display;
    Ref<CustomizableScroll> _scroll;

    std::string _cityName;
    /// The player has typed or confirmed it, and may well like the name that the town has.
    bool _isMeant = false;
    bool _isEmptied = false;
    /// The town has been told of a name in this opening.
    bool _isNamed = false;
    /// The design that the sign wears, and the one that the player is looking at.
    std::string _selectedView;
    std::string _highlitedView;
    std::vector<std::shared_ptr<Design>> _cards;

    Inject<ITill> _till;
    Inject<AlertsManager> _alerts;
    Inject<ShopUnitService> _shop;
    Inject<IMainConfig> _config;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(CityNameWindowController);
};
RECORD_DERIVED(CityNameWindowController, BaseWindowController, _inputField, _inputButton, _display, _scroll)
COMPONENT(CityNameWindowController)

}  // namespace Ombrel::Tuppet
