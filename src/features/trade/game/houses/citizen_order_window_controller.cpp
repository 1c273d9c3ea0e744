/*
 * Runs the window of one citizen's order, which is either a sale of goods or an advert to watch
 * for a prize. Before opening it borrows a character from the pool and fills the view that fits
 * the order; after opening, the character enters and then the content. Selling, rejecting, a
 * watched advert and a lapsed order all end in Leave, which plays an emotion and asks for the
 * window to close. The character goes back to the pool only after closing.
 */
#include "features/trade/game/houses/citizen_order_window_controller.h"

#include "balance/game/items/item_public_scheme.h"
#include "balance/game/messages/characters_public_model.h"
#include "buildings/game/houses/citizen_order_manager.h"
#include "buildings/game/i_find_unit_service.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/lists.h"
#include "core/game/halvyn_game_events.h"
#include "economy/engine/buying/base_buy_item_windows.h"
#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/buttons/i_till.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"
#include "ui/components/engine/switches/toggleable_component.h"
#include "ui/windows/game/characters/characters_template_pool.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto TicketId = CitizenOrderManager::TicketId;

}  // namespace

COMPONENT(CitizenOrderWindowController)

void CitizenOrderWindowController::Initialize() {
    Keep(_sellButton->Clicked.On([this] { OnSell(); }));
    Keep(_rejectButton->Clicked.On([this] { OnReject(); }));
    Keep(_watchButton->Clicked.On([this] { OnWatch(); }));
    Keep(_searchButton->Clicked.On([this] { OnSearch(); }));
}

// ---- Opening and closing

Task<> CitizenOrderWindowController::BeforeOpenHookAsync() {
    // Stops the opening here, because the hooks that follow read the order without testing it.
    if (!Order()) throw std::logic_error("The window has no order");
    // Gives back a character that is still held before another is fetched, or the assignment below
    // would lose it to the pool.
    ReleaseCharacter();
    _character = co_await _charactersPool->GetFreeUnit(Order()->Character);
    // The window also works without a character, which is why each later use tests for one.
    if (!_character) co_return;
    _character->Normalize(*_characterAnchor);
    // Keeps the character out of sight until EnterAsync plays its entrance.
    _character->Object().SetLocalScale({0, 0});
}

void CitizenOrderWindowController::BeforeOpenHook() {
    const CharacterPublicScheme& character = _characters->Content().At(Order()->Character);
    _characterName->SetTextKey(character.Name);
    _characterName->SetColor(character.ColorName);
    _normalView->SetActive(!Order()->IsAdsOrder);
    _adsView->SetActive(Order()->IsAdsOrder);
    Order()->IsAdsOrder ? ShowAdvert() : ShowGoods();
    // The content is filled but stays hidden until the character has come in and OpenAsync shows
    // it.
    _contentAnimation->Object().SetActive(false);
    // The signal also comes for other orders, so the id decides whether this window is the one to
    // leave.
    KeepWhileOpen(_signals->On<GameEventSignal>([this](const GameEventSignal& event) {
        if (event.Eventname == HalvynGameEvents::CitizenOrderLifetimeOut &&
            event.GetParam<int>(EventParams::ID) == Order()->Id)
            LeaveTooLate();
    }));
}

void CitizenOrderWindowController::AfterOpenHook() { OpeningTasks().Start(EnterAsync()); }

// One after the other: the content waits for the character's entrance, or opens straight away when
// there is none.
Task<> CitizenOrderWindowController::EnterAsync() {
    if (_character) co_await _character->InAnimation();
    co_await _contentAnimation->OpenAsync();
}

void CitizenOrderWindowController::BeforeCloseHook() {
    // From here on a change of stock no longer redraws a window that is closing.
    _stockChanged.Reset();
    if (_character) OpeningTasks().Start(_character->OutAnimation());
}

void CitizenOrderWindowController::AfterCloseHook() { ReleaseCharacter(); }

// The field is emptied before the release, so a second call does nothing. That matters because
// both the opening and the closing call this.
void CitizenOrderWindowController::ReleaseCharacter() {
    if (const auto character = std::exchange(_character, nullptr)) _charactersPool->ReleaseUnit(character->Index());
}

void CitizenOrderWindowController::Leave(std::string_view emotion) {
    if (_character) _character->PlayAnimation(emotion);
    FireClose();
}

void CitizenOrderWindowController::LeaveTooLate() {
    _signals->Fire(ShotFlyTextSignal{"citizenorderwindow:too_late", _sellButton->Object().WorldPosition()});
    Leave("Sad");
}

// ---- What it shows

void CitizenOrderWindowController::ShowAdvert() {
    _message->SetTextKey("citizenorderwindow:watchadlable");
    const ItemPairs prizes = _manager->GetPossibleAdsReward(*Order());
    // With five fields and three prizes, fields 0 to 2 show an icon and fields 3 and 4 are
    // switched off. Prizes beyond the last field are not shown.
    for (std::size_t i = 0; i < _possibleRewards.size(); ++i) {
        _possibleRewards[i]->Object().SetActive(i < prizes.size());
        if (i < prizes.size()) _possibleRewards[i]->SetSprite(_descriptions.IconOf(prizes[i].first, "items"));
    }
}

void CitizenOrderWindowController::ShowGoods() {
    const std::vector<std::string>& tips = _characters->Content().At(Order()->Character).MarketTips;
    // A character without tips gets an empty message, as there is nothing to pick at random.
    tips.empty() ? _message->SetText("") : _message->SetTextKey(GetRandomElement(*_random, tips));
    ShowRequired();
    // Held in a field of its own, so that Sell can drop it before the window closes.
    _stockChanged = _signals->On<StockChangedSignal>([this] { ShowRequired(); });

    const ItemPairs& reward = Order()->Reward();
    for (std::size_t i = 0; i < _rewardFields.size(); ++i) {
        _rewardFields[i]->Object().SetActive(i < reward.size());
        if (i < reward.size()) _rewardFields[i]->Initialize(reward[i].first, reward[i].second);
    }
}

// Drawn on opening and again at each change of stock. With 3 held of 5 needed the button's state
// is off and the field shows a lack; at 5 both turn. It reads the first required item, so the
// order must have at least one.
void CitizenOrderWindowController::ShowRequired() {
    const auto& [id, need] = Order()->Required().at(0);
    const int held = _stock->TotalCount(id);
    _sellButton->Object().Get<ToggleableComponent>()->SetState(held >= need, true);
    _requiredField->Initialize(id, held, need, held < need, {}, {},
                               [this](const std::string& item) { CallHintCloud(item, _requiredField->Object()); });
}

void CitizenOrderWindowController::CallHintCloud(const std::string& itemId, const SceneObject& field) {
    const ItemPublicScheme* item = _descriptions.FindItem(itemId);
    // An item that is unknown or not real gets no hint.
    if (!item || !item->IsReal()) return;
    const Vec2 head = field.Get<CanvasRect>()->WorldBounds().PointAt({0.5f, 1});
    _signals->Fire(
        HintCloudSignal{ItemDescriptions::MaterialHint, _descriptions.OfMaterial(itemId, head), Object().Id()});
}

// ---- The buttons. The order may have run out while the window was open.

void CitizenOrderWindowController::OnSell() {
    if (!_manager->IsOpen(Order())) return Leave("Sad");
    // Buying the missing goods may outlast the window or the order, so the till can ask whether
    // the sale is still wanted. The window is tested before its state is read, as it may be gone
    // by then.
    const auto isOpen = [self = Ref(this), order = Order()] {
        return self && self->State() != WindowStatesEnum::Closed && self->_manager->IsOpen(order);
    };
    // With all goods in stock the sale goes through at once. Otherwise the till is left with two
    // ways to finish it: after a purchase, or with a ticket.
    if (_till->CanPay(Order()->Required(), {[this] { Sell(false); }, isOpen},
                      {.TicketKey = TicketId, .OnTicket = [this] { Sell(true); }}))
        Sell(false);
}

void CitizenOrderWindowController::Sell(bool usesTicket) {
    // What has just been sold is not missing.
    _stockChanged.Reset();
    // The positions of the reward fields are collected in their own order, and before Leave starts
    // the closing.
    std::vector<Vec2> places;
    for (const auto& field : _rewardFields) places.push_back(field->Object().WorldPosition());
    _manager->CompleteOrder(Order(), usesTicket, places, _sellButton->Object().WorldPosition());
    Leave("Happy");
}

void CitizenOrderWindowController::OnReject() {
    _manager->OnRejectOrder(Order());
    Leave("Sad");
}

void CitizenOrderWindowController::OnWatch() {
    if (!_manager->IsOpen(Order())) return Leave("Sad");
    const auto onGiven = [self = Ref(this), order = Order()] {
        // An advert can end after the window was closed or given another order. Then the window is
        // left alone, and only a fully open one with the same order says goodbye.
        if (!self || self->State() != WindowStatesEnum::Opened || self->Order() != order) return;
        self->_adsView->SetActive(false);
        self->Leave("Happy");
    };
    _manager->ShowAd(Order(), onGiven, _watchButton->Object().WorldPosition());
}

void CitizenOrderWindowController::OnSearch() {
    // The finder may have no building to offer for the item, and then the tap does nothing. This
    // button does not close the window itself.
    if (auto command = _finder->GetFindUnitForCraft(Order()->Required().at(0).first))
        _signals->Fire(RegisterCommandSignal{command});
}

}  // namespace Ombrel::Tuppet
