/*
 * Draws one truck line from what the depot has saved, and turns taps into calls on the depot.
 * SetData has to come first, as it stores the depot that nearly everything else reads. PrepareMode
 * then picks the mode and fills the matching boxes or panel, and the animation controller shows
 * it. A tap goes by StateOf, which lays the help requests over the saved state, and ends in a
 * hint, a reward or received help. Answers that may come late are wrapped, so that they act only
 * while the same depot and order stand.
 */
#include "features/trade/game/depot/depot_line_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "balance/game/items/items_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/game/currency_name.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"
#include "ui/components/engine/hints/hint_clouds_manager.h"

namespace Ombrel::Tuppet {
namespace {

using enum DeliveryActorState;

constexpr auto Ticket = CurrencyName::TicketsID::DELIVERY_TICKET;
constexpr int LastLine = 2;

}  // namespace

COMPONENT(DepotLineController)

// ---- What it shows

void DepotLineController::SetData(const DeliveryWindowParams& params) {
    _depot = params.Owner;
    _help.Attach(*_depot, index);
    // The object has to be switched on before PrepareMode runs, because IsIn answers false for an
    // inactive one. A line that waits for goods would then fall through to InTravel.
    Object().SetActive(index < std::ssize(_depot->Settings().ActorsConfig));
    if (!Object().IsActive()) return;

    animationController->Init(_depot->IsActorAvailableByLevel(index));
    animationController->OnLoaderTurnOn = [this] { _sound->PlaySound(SFX::UI().Port.Loader); };
    animationController->OnTruckTurnOn = [this] { _sound->PlaySound(SFX::UI().Port.TruckDeparture); };
    for (int box = 0; box < std::ssize(boxes); ++box) boxes[box]->OnTapped = [this, box] { OnBoxTapped(box); };

    const Mode mode = PrepareMode();
    const std::vector<bool>& arrivals = params.AnimateTrucksArrival;
    // An arrival is played only if the line has rewards and its own entry in the list is set. A
    // list shorter than the index counts as no arrival.
    const bool isArriving = mode == Mode::TakeRewards && index < std::ssize(arrivals) && arrivals[index];
    // Jumps to the trip first, so that the animated change to TakeRewards has a trip to come back
    // from.
    if (isArriving) animationController->SetMode(Mode::InTravel, false);
    animationController->SetMode(mode, isArriving);
    // A visitor gets the barrier on the line that is for sale too, since the buy panel is not for
    // him.
    _barrier->SetActive(mode == Mode::Inactive || (mode == Mode::ReadyToBuy && !_depot->IsHome()));

    dialogsLayer->SetActive(_depot->IsHome());
    animationController->Show(LastLine - index);
}

// Fills what the mode is going to show before it returns that mode, so the caller can switch to it
// at once. With two lines available, index 2 is for sale and index 3 is inactive, and both get the
// text with the level they need.
DepotLineController::Mode DepotLineController::PrepareMode() {
    if (index >= _depot->AvailableActorsCount()) {
        levelText->SetTextKey("kz:tips:s_delivery:unlock", {std::to_string(_depot->RequiredPlayerLevel(index))});
        if (index > _depot->AvailableActorsCount()) return Mode::Inactive;
        ConfigureBuyPanel();
        return Mode::ReadyToBuy;
    }
    if (IsIn(WaitForSend)) {
        PrepareOrders();
        return Mode::WaitForSend;
    }
    if (IsIn(WaitWithRewards)) {
        PrepareRewards();
        // No timer is subscribed to in this mode, so the time and the hurry button are set once by
        // hand, for zero seconds.
        OnTimerTick(0);
        return Mode::TakeRewards;
    }
    ConfigureSpeedUpPanel();
    return Mode::InTravel;
}

// The order of the checks matters: the depot must exist and the index must be within the available
// lines before LineData looks the line up.
bool DepotLineController::IsIn(DeliveryActorState state) const {
    return _depot && Object().IsActive() && index < _depot->AvailableActorsCount() && LineData().State == state;
}

// Only a box saved as WaitLoad or NeedHelp is open to change by a request. A request with sender 0
// makes it NeedHelp, and one with sender 42 makes it Helped. Without a request the saved state
// stands, except in a town where help needs an answer: there an open box turns into Loaded.
OrderState DepotLineController::StateOf(int box) const {
    const OrderState saved = Order().State.at(box);
    const bool isOpen = saved == OrderState::WaitLoad || saved == OrderState::NeedHelp;
    const std::optional<ProfileHelpSchema> request = isOpen ? _help.RequestFor(box) : std::nullopt;
    // What a friend does not ask for looks closed: only he can fill it.
    if (!request) return isOpen && _help.NeedsAnswer() ? OrderState::Loaded : saved;
    return request->SendingUserId != 0 ? OrderState::Helped : OrderState::NeedHelp;
}

// A box that asks for help can be filled by its owner or by a friend, a plain WaitLoad box only at
// home. Tapping, loading and asking all test this again, because the state may change between the
// hint and the click.
bool DepotLineController::WaitsForGoods(int box) const {
    return IsIn(WaitForSend) && box < BoxesCount() &&
           (StateOf(box) == OrderState::NeedHelp || (StateOf(box) == OrderState::WaitLoad && _depot->IsHome()));
}

void DepotLineController::PrepareOrders() {
    animationController->SetBoxesCount(BoxesCount());
    for (int box = 0; box < BoxesCount(); ++box) {
        DrawBox(box);
        boxes[box]->SetOrder(Order().Required[box]);
    }
}

void DepotLineController::PrepareRewards() {
    animationController->SetBoxesCount(BoxesCount());
    for (int box = 0; box < BoxesCount(); ++box) {
        DrawBox(box);
        if (StateOf(box) == OrderState::Reward) boxes[box]->SetReward(Order().ShipReward[box]);
    }
}

void DepotLineController::DrawBox(int box) {
    DepotBoxController& view = *boxes[box];
    const OrderState state = StateOf(box);
    const auto& [item, count] = Order().Required[box];
    // The tutorial finds a box by its name.
    view.Object().SetName(Format(state == OrderState::Reward ? "Box{0}Reward" : "Box{0}Order", box));
    view.SetState(state, IsIn(WaitForSend) && _stock->HasItem(item, count));
    // Tests the saved state, not the one from StateOf. A box that merely looks closed to a visitor
    // counts as Loaded there, but nobody has filled it, so it gets no tick.
    if (Order().State[box] != OrderState::Loaded) view.HideTick();
    if (state == OrderState::WaitLoad) view.EnableEventIcon(_depot->CalculateEventReward(index, box));
    if (state != OrderState::Helped && state != OrderState::LoadedByFriend) return;
    const std::optional<ProfileHelpSchema> request = _help.RequestFor(box);
    // While the request exists it names the sender. Once the help is received the request is
    // forgotten, and the order's own record of the friend is used.
    view.SetAvatar(_help.AvatarOf(request ? request->SendingUserId : Order().HelpedFriendId[box]));
}

void DepotLineController::ShowEventPoints() {
    if (!IsIn(WaitForSend)) return;
    for (int box = 0; box < BoxesCount(); ++box)
        if (boxes[box]->State() == OrderState::WaitLoad)
            boxes[box]->EnableEventIcon(_depot->CalculateEventReward(index, box));
}

void DepotLineController::CheckHelpBox() {
    if (!IsIn(WaitForSend)) return;
    for (int box = 0; box < BoxesCount(); ++box) {
        // The state on show matters as well as the request: when a request has vanished, only the
        // old picture tells that the box must be redrawn.
        const OrderState shown = boxes[box]->State();
        if (_help.RequestFor(box) || shown == OrderState::NeedHelp || shown == OrderState::Helped) DrawBox(box);
        // Closes the hint of a box that can no longer be filled. The box's object id is the one
        // that ShowOrderHint opened it with.
        if (!WaitsForGoods(box)) _hints->CloseHint(DeliveryOrderHintComponent::HintCloudId, boxes[box]->Object().Id());
    }
}

void DepotLineController::ReportBox(int box, OrderState state, std::string productId) {
    _signals->Fire(ShipCrateActionSignal{index, box, std::move(productId), state});
}

// ---- Buying the line

void DepotLineController::SetReadyToBuy() {
    if (!Object().IsActive()) return;
    _barrier->SetActive(false);
    ConfigureBuyPanel();
    animationController->SetMode(Mode::ReadyToBuy, true);
}

void DepotLineController::ConfigureBuyPanel() {
    _buyButton->ShowPrice(Bought::Shown("truck"), _depot->CalculateNextActorPrice(), [this] { OnBuyHandler(); });
}

void DepotLineController::OnBuyHandler() {
    // When the depot turns the purchase down, the line stays for sale. Its order is read only
    // after the purchase has gone through.
    if (!_depot || !_depot->OnBuyNewActor(index, _buyButton->Object().WorldPosition())) return;
    PrepareOrders();
    animationController->SetMode(Mode::WaitForSend, true);
    if (OnBuy) OnBuy();
}

// ---- The trip

void DepotLineController::OnStartTravel() {
    animationController->SetMode(Mode::InTravel, true);
    ConfigureSpeedUpPanel();
}

void DepotLineController::OnFinishTravel() {
    // Ends the ticks first, so that none of them writes to the panel after the trip is over.
    _tick.Reset();
    // After a pause the trip can be over before the loader is done, who would then push the rewards into the truck.
    if (animationController->IsLoadingTruck()) animationController->SetMode(Mode::InTravel, false);
    PrepareRewards();
    _sound->PlaySound(SFX::UI().Port.TruckArrival);
    animationController->SetMode(Mode::TakeRewards, true);
}

void DepotLineController::ConfigureSpeedUpPanel() {
    if (!_depot->IsHome()) return;
    const std::string& city = LineData().TravelCityKey;
    // An empty key clears the label, or the city of an earlier trip could stay on it.
    city.empty() ? _destinationText->SetText("") : _destinationText->SetTextKey(city);
    _tick = _depot->ComebackTimer(index).SubscribeToTick([this](int secondsLeft) { OnTimerTick(secondsLeft); });
}

void DepotLineController::OnTimerTick(int secondsLeft) {
    timerText->SetText(_times->SecondsToStringLocalized(secondsLeft, true));
    // The price is asked for anew on each tick, so the button follows what the depot charges at
    // that moment.
    _speedUpButton->ShowPrice("delivery:hurry", {CurrencyName::Hard, _depot->SpeedUpPrice(index)}, [this] {
        if (_depot) _depot->OnSpeedUp(index);
    });
}

// ---- Filling a box

void DepotLineController::OnBoxTapped(int box) {
    // This comes before the test for home, since a visitor may fill a box too. Rewards and
    // received help are for the owner alone.
    if (WaitsForGoods(box)) return ShowOrderHint(box);
    if (!_depot || !_depot->IsHome() || box >= BoxesCount()) return;
    if (StateOf(box) == OrderState::Reward) return OnTakeReward(box);
    if (StateOf(box) != OrderState::Helped) return;
    _help.Receive(box, WhileOrderStands([this, box] {
                      DrawBox(box);
                      ReportBox(box, StateOf(box));
                  }));
}

// Remembers the depot and the order of this moment, and compares them again when the callback
// comes. If the view now shows another depot, or the line has gone on to its next order, the
// action is dropped. Call it only while the line has a depot, as LineData is read at once.
std::function<void()> DepotLineController::WhileOrderStands(std::function<void()> action) {
    return [self = Ref(this), depot = _depot, order = LineData().OrderData, action] {
        if (self && depot && self->_depot == depot && self->LineData().OrderData == order) action();
    };
}

void DepotLineController::ShowOrderHint(int box) {
    PortShipOrrderHintParams hint;
    hint.IsTutorialHint = _game->IsTutorialState();
    hint.SpawnPosition = boxes[box]->PopupPosition();
    hint.Require = Order().Required[box];
    hint.Reward = _depot->PayFor(index, box);
    hint.TitleKey = _items->Content().At(hint.Require.first).Title;
    hint.OnLoadClick = WhileOrderStands([this, box] { TryLoadBox(box); });
    hint.OnTicketLoadClick = WhileOrderStands([this, box] {
        if (_stock->HasItem(Ticket)) Load(box, true);
    });
    hint.ShowsAskForHelp = _help.HasFriendsToAsk();
    hint.WhyNotAskKey = _help.WhyNotAskKey(box);
    // Without this callback the hint cannot ask for help, and WhyNotAskKey supplies the text that
    // explains it.
    if (_help.CanAsk()) hint.OnAskHelpClick = WhileOrderStands([this, box] { RequestHelp(box); });
    _signals->Fire(HintCloudSignal{DeliveryOrderHintComponent::HintCloudId, hint, boxes[box]->Object().Id()});
}

void DepotLineController::TryLoadBox(int box) {
    if (!WaitsForGoods(box)) return;
    // A friend, or the owner, may fill the box while its goods are being bought.
    const auto isWanted = [self = Ref(this), depot = _depot, order = LineData().OrderData, box] {
        return self && depot && self->_depot == depot && self->LineData().OrderData == order &&
               self->WaitsForGoods(box);
    };
    // If the goods are there, the box is filled at once. Otherwise the till holds the callbacks:
    // one fills the box after the purchase, provided that isWanted still agrees, and the other
    // pays with a ticket.
    if (_till->CanPay({Order().Required[box]}, {[this, box] { Load(box, false); }, isWanted},
                      {.TicketKey = Ticket, .OnTicket = [this, box] { Load(box, true); }}))
        Load(box, false);
}

void DepotLineController::Load(int box, bool usesTicket) {
    if (!WaitsForGoods(box)) return;
    // At home and with the built-in friend no server is asked. In the tutorial goods go in
    // directly as well, while a ticket still takes the way through the server.
    if (!_help.NeedsAnswer() || (_game->IsTutorialState() && !usesTicket)) return LoadBox(box, usesTicket);
    _help.Send(box, usesTicket, WhileOrderStands([this, box, usesTicket] { LoadBox(box, usesTicket); }));
}

void DepotLineController::LoadBox(int box, bool usesTicket) {
    // A copy, so that the item can still be reported whatever OnPutMaterial does to the order.
    const auto [item, count] = Order().Required[box];
    if (!_depot->OnPutMaterial(index, box, usesTicket, boxes[box]->RewardPosition())) return;
    // The player has filled the box himself, so a request for it must not go on standing with his
    // friends.
    if (_depot->IsHome()) _help.Withdraw(box);
    // The final picture is drawn after the animation, and only if the order has not been replaced
    // meanwhile.
    boxes[box]->ShowLoadingAnimation(count, WhileOrderStands([this, box] { DrawBox(box); }));
    ReportBox(box, Order().State[box], item);
}

void DepotLineController::RequestHelp(int box) {
    if (!WaitsForGoods(box) || !_help.CanAsk()) return;
    _help.Ask(box, WhileOrderStands([this] { CheckHelpBox(); }));
    // Ask notes the request before the server answers, so the box is redrawn without waiting.
    // After a refusal CheckHelpBox redraws it.
    DrawBox(box);
    ReportBox(box, StateOf(box));
}

// ---- Taking a reward

void DepotLineController::OnTakeReward(int box) {
    if (!_depot->OnTakenReward(index, box, boxes[box]->RewardPosition())) return;
    boxes[box]->SetState(OrderState::Empty);
    boxes[box]->Object().SetName(Format("Box{0}Order", box));
    ReportBox(box, OrderState::Empty);
    // Other boxes still hold rewards, so the line stays as it is until the last one is taken.
    if (IsIn(WaitWithRewards)) return;

    // The next order is drawn only when the animation has the emptied boxes out of sight. This has
    // to be set before SetMode starts the passage that calls it, and after OnTakenReward, so that
    // it is tied to the order the line has now.
    animationController->OnHideBoxes = WhileOrderStands([this] { PrepareOrders(); });
    animationController->SetMode(Mode::WaitForSend, true);
}

}  // namespace Ombrel::Tuppet
