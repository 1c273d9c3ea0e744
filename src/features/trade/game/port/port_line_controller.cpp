/*
 * Connects one ship line to the port's data and deeds. SetData chooses a mode from that data,
 * fills the panels and boxes and hands the mode to the animation. Taps are checked against the
 * line's state and passed to the port, and after a purchase the line is drawn anew from the port's
 * data, not from a copy of its own. Starts and ends of trips come in from outside through
 * OnStartTravel and OnFinishTravel.
 */
#include "features/trade/game/port/port_line_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/game/currency_name.h"
#include "kit/canvas/controls/button.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/switches/toggleable_component.h"
#include "units/engine/locations/location_manager.h"

namespace Ombrel::Tuppet {
namespace {

using enum PortActorState;
using BoxMode = PortBoxController::Mode;

constexpr int LastLine = 2;

}  // namespace

COMPONENT(PortLineController)

void PortLineController::OnCreate() {
    Keep(sendButton->Clicked.On([this] { OnSendHandler(); }));
    for (int box = 0; box < std::ssize(boxes); ++box) boxes[box]->OnClick = [this, box] { OnBoxClick(box); };
}

bool PortLineController::IsHome() const { return _locations->Mode() == LocationMode::Home; }

bool PortLineController::IsIn(PortActorState state) const {
    // The checks go from left to right: LineData needs a port, and the index is compared with the
    // available lines before the line is looked up.
    return _port && IsHome() && index < _port->AvailableActorsCount() && LineData().State == state;
}

// ---- What it shows

void PortLineController::SetData(const PortWindowParams& params) {
    _port = params.Owner;
    Object().SetActive(index < _port->LineCount());
    if (!Object().IsActive()) return;

    ShowGoods();
    dialogsLayer->SetActive(IsHome());
    // Must come before PrepareMode, because drawing a box reads this flag for its buttons and
    // prices.
    for (const auto& box : boxes) box->SetAtHome(IsHome());
    animationController->Init(index, _port->IsActorAvailableByLevel(index));

    const Mode mode = PrepareMode();
    const std::vector<bool>& arrivals = params.AnimateTrucksArrival;
    const bool isArriving = mode == Mode::WaitForSend && index < std::ssize(arrivals) && arrivals[index];
    // An arrival needs a different mode to start from, since a passage to the mode already shown
    // is not played. The plain call also ends a passage left from earlier.
    animationController->SetMode(isArriving ? Mode::Inactive : mode, false);
    if (isArriving) animationController->SetMode(mode, true);
    animationController->Show(LastLine - index);
}

void PortLineController::ShowGoods() {
    const std::vector<std::string>& goods = _port->Settings().ActorsConfig.at(index).OffersList;
    for (std::size_t i = 0; i < offerImages.size(); ++i) {
        // Spare images are switched off, and goods beyond the number of images are not shown.
        offerImages[i]->Object().SetActive(i < goods.size());
        if (i < goods.size()) offerImages[i]->SetSprite(_atlases->GetSprite(goods[i], "items"));
    }
}

PortLineController::Mode PortLineController::PrepareMode() {
    if (index >= _port->AvailableActorsCount()) {
        levelValueText->SetText(std::to_string(_port->RequiredPlayerLevel(index)));
        if (index > _port->AvailableActorsCount()) return Mode::Inactive;
        ConfigureBuyPanel();
        return Mode::ReadyToBuy;
    }
    if (LineData().State == WaitForSend) {
        PrepareBoxes();
        return Mode::WaitForSend;
    }
    ConfigureSpeedUpPanel();
    return Mode::InTravel;
}

void PortLineController::PrepareBoxes() {
    // The extra place is for the slot on sale: two offers give a hull for three boxes. When each
    // box has an offer, the hull's own limit absorbs the extra one.
    animationController->SetBoxesCount(OffersCount() + 1, false);
    for (int box = 0; box < std::ssize(boxes); ++box) DrawBox(box, false);
    // Comes after the boxes are drawn, because a box shows points only once its mode is Sold.
    ShowEventPoints();
    UpdateTrip();
}

void PortLineController::UpdateTrip() {
    if (!IsIn(WaitForSend)) return;
    _tripText->SetText(_times->SecondsToStringLocalized(_port->TripTime(index)));
    const bool isUsed = std::ranges::any_of(LineData().Offers, &PortOfferScheme::IsSold);
    sendButton->Object().Get<ToggleableComponent>()->SetState(isUsed, true);
}

void PortLineController::ShowEventPoints() {
    // Outside the waiting state the list is empty, which clears the icons.
    const ItemPairs points = IsIn(WaitForSend) ? _port->CalculateEventReward() : ItemPairs{};
    for (const auto& box : boxes) box->EnableEventIcon(points);
}

void PortLineController::DrawBox(int box, bool isAnimated) {
    PortBoxController& view = *boxes[box];
    // With two offers, boxes 0 and 1 show them, box 2 is the slot for sale and the later ones are
    // hidden.
    if (box >= OffersCount()) {
        view.SetNewSlotPrice(_port->CalculateNextSlotPrice());
        return view.SetMode(box == OffersCount() ? BoxMode::BuyNewSlot : BoxMode::Hidden, isAnimated);
    }
    const PortOfferScheme& offer = LineData().Offers[box];
    view.SetOffer(offer.MaterialId, _port->CalculateOfferPrice(offer));
    view.SetMode(offer.IsSold ? BoxMode::Sold : BoxMode::Opened, isAnimated);
}

void PortLineController::UpdateNewSlotPrice() {
    // A ship whose boxes all have offers has no slot left to price, and the index would lie past
    // the end.
    if (IsIn(WaitForSend) && OffersCount() < std::ssize(boxes))
        boxes[OffersCount()]->SetNewSlotPrice(_port->CalculateNextSlotPrice());
}

// ---- Buying the line

void PortLineController::SetReadyToBuy() {
    if (!Object().IsActive()) return;
    ConfigureBuyPanel();
    animationController->SetMode(Mode::ReadyToBuy, true);
}

void PortLineController::ConfigureBuyPanel() {
    buyButton->ShowPrice(Bought::Shown("ship"), _port->CalculateNextActorPrice(), [this] { OnBuyHandler(); });
}

void PortLineController::OnBuyHandler() {
    if (!_port || !_port->OnBuyNewActor(index, buyButton->Object().WorldPosition())) return;
    // The port must have made the purchase first, as the boxes are drawn from its data; they must
    // be drawn before the arrival, which reads their modes.
    PrepareBoxes();
    animationController->SetMode(Mode::WaitForSend, true);
    OnBuy();
}

// ---- The trip

bool PortLineController::IsSoldOut() const {
    // Counts only offers that have a box. It would be true for none at all, but it is asked just
    // after an offer was bought.
    return std::ranges::all_of(std::span(LineData().Offers).first(OffersCount()), &PortOfferScheme::IsSold);
}

void PortLineController::OnSendHandler() {
    if (!IsIn(WaitForSend)) return;
    std::vector<Vec2> places;
    // One place per box, hidden ones included, so that the position in the list is the box's
    // number.
    for (const auto& box : boxes) places.push_back(box->EventPosition());
    _port->OnSendActor(index, places);
    for (int box = 0; box < OffersCount(); ++box)
        if (LineData().Offers[box].IsSold) boxes[box]->EnableEventIcon({});
}

void PortLineController::OnStartTravel() {
    animationController->SetMode(Mode::InTravel, true);
    ConfigureSpeedUpPanel();
    _sound->PlaySound(SFX::PortSounds::ShipDeparture);
}

void PortLineController::OnFinishTravel() {
    _tick.Reset();
    // The arrival decides by the modes of the boxes which to open, so they need the new offers
    // before it is requested.
    PrepareBoxes();
    animationController->SetMode(Mode::WaitForSend, true);
    _sound->PlaySound(SFX::PortSounds::ShipArrival);
}

void PortLineController::ConfigureSpeedUpPanel() {
    // Held in a member so that the end of the trip and switching the line off can both stop the
    // ticks.
    _tick = _port->ComebackTimer(index).SubscribeToTick([this](int secondsLeft) { OnTimerTick(secondsLeft); });
}

void PortLineController::OnTimerTick(int secondsLeft) {
    timerText->SetText(_times->SecondsToStringLocalized(secondsLeft, true));
    // The price is passed as a function, so it can be read afresh between ticks, and it gives 0 if
    // the port is gone.
    const auto price = [this] { return ItemPair(CurrencyName::Hard, _port ? _port->SpeedUpPrice(index) : 0); };
    speedUpButton->ShowPrice("delivery:hurry", price, [this] {
        if (_port) _port->OnSpeedUp(index);
    });
}

// ---- The boxes

void PortLineController::OnBoxClick(int box) {
    // The box right after the last offer is the slot for sale; those beyond it are hidden and
    // ignored.
    if (!IsIn(WaitForSend) || box > OffersCount()) return;
    box == OffersCount() ? TryBuySlot(box) : TryBuyOffer(box);
}

void PortLineController::TryBuySlot(int box) {
    if (!_port->OnBuyNewSlot(index)) return;
    // The count has grown by now. If box 2 was bought, there are three offers: the hull stretches
    // for four, box 2 opens and box 3 becomes the slot for sale.
    animationController->SetBoxesCount(OffersCount() + 1, true);
    DrawBox(box, true);
    if (box + 1 < std::ssize(boxes)) DrawBox(box + 1, true);
    OnBuySlot();
}

void PortLineController::TryBuyOffer(int box) {
    const PortOfferScheme& offer = LineData().Offers[box];
    const Vec2 position = boxes[box]->OfferPosition();
    // Room is asked about last, because that question can put a message on the screen, which would
    // be out of place for goods that are sold or cannot be paid for.
    if (offer.IsSold || !_port->CanPayFor(offer) || !HasRoom(offer.Pair(), position)) return;
    if (!_port->OnBuyOffer(index, box, position)) return;
    DrawBox(box, true);
    _sound->PlaySound(SFX::PortSounds::BoxOpenCloseSounds);
    UpdateTrip();
    // Buying the last offer sends the ship by itself. Otherwise the icon can be set at once, since
    // DrawBox has already stored the mode Sold even though the box is still closing.
    IsSoldOut() ? OnSendHandler() : boxes[box]->EnableEventIcon(_port->CalculateEventReward());
}

}  // namespace Ombrel::Tuppet
