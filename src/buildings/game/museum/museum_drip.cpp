/*
 * Counts certain game events and, when one kind has come often enough, takes a piece from the
 * museum and gives it as a chest. A signal is matched to a deed, whose counter lives in the saved
 * model while its threshold lives only in memory. The piece is entered in the ledger at once and
 * then queued, and one task at a time waits for the screen and shows the queue.
 */
#include "buildings/game/museum/museum_drip.h"

#include "balance/game/features/museum_service_public_model.h"
#include "buildings/game/museum/museum_collection_data_provider.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/game/halvyn_game_events.h"
#include "economy/engine/rewards/reward_pieces.h"
#include "state/game/museum_collections_private_model.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {

MuseumDrip::MuseumDrip(MuseumCollectionDataProvider& museum)
    : _museum(museum),
      _deeds{{{BaseGameEvents::GameZoneOpened, &Model::OpenZoneCount, &Model::SetOpenZoneCount, &MuseumDrip::DrawZones},
              {HalvynGameEvents::DeliveryBoxFill, &Model::DeliveryOrderCount, &Model::SetDeliveryOrderCount,
               &MuseumDrip::DrawDeliveries},
              {HalvynGameEvents::MarketOrderSell, &Model::MarketOrderCount, &Model::SetMarketOrderCount,
               &MuseumDrip::DrawMarketOrders}}} {
    for (Deed& deed : _deeds) deed.Threshold = (this->*deed.Draw)();
    _events = _signals->On<GameEventSignal>(
        [this](const GameEventSignal& event) { CheckReceiveItemSignal(event.Eventname); });
}

int MuseumDrip::DrawZones() { return _rules->Content().GetRandomOpenZones(_random); }
int MuseumDrip::DrawDeliveries() { return _rules->Content().GetRandomDeliveryOrders(_random); }
int MuseumDrip::DrawMarketOrders() { return _rules->Content().GetRandomMarketOreders(_random); }

void MuseumDrip::CheckReceiveItemSignal(std::string_view event) {
    // A name matches when it contains the deed's name, and the first deed in the table wins.
    const auto deed = std::ranges::find_if(_deeds, [&](const Deed& it) { return event.contains(it.Event); });
    if (deed == _deeds.end()) return;

    const int count = (*_saved.*deed->Count)() + 1;
    // The count is saved but the threshold is not, so the count can already lie beyond a new
    // threshold: a saved 4 with threshold 3 makes 5 here, which is enough.
    const bool isEnough = count >= deed->Threshold;
    (*_saved.*deed->SetCount)(isEnough ? 0 : count);
    if (!isEnough) return;
    deed->Threshold = (this->*deed->Draw)();
    // The count has started over even when the museum has no piece to give.
    if (ItemPairs pieces = _museum.TryGiveAvailableCollectionItem(1); !pieces.empty()) HandOut(std::move(pieces));
}

namespace {

RewardSignal Gift(ItemPairs pieces) { return RewardSignal(std::move(pieces), "Museum").SetChest({}); }

}  // namespace

void MuseumDrip::HandOut(ItemPairs pieces) {
    // They are the player's with the deed that has earned them, though the chest may have to wait for its turn.
    _ledger->Record(PiecesOf(pieces), Gift(pieces));
    std::ranges::move(pieces, std::back_inserter(_queue));
    if (!_isPresenting) _presenting.Start(PresentWhenFree());
}

// Most deeds are done in a window, where the player goes on with the next crate or customer.
Task<> MuseumDrip::PresentWhenFree() {
    _isPresenting = true;
    const ScreenPass pass = co_await _screen->TurnOf(ScreenGuest::MuseumFind);
    // Taken after the wait, so that pieces which came during it share this chest.
    RewardSignal gift = Gift(std::exchange(_queue, {}));
    // Should the chest close after this object is gone, the weak pointer tells, so it must be
    // asked before any member is touched.
    gift.AddPutToTemporaryStock(false).SetOnClose([this, alive = std::weak_ptr(_alive)] {
        if (alive.expired()) return;
        _isPresenting = false;
        if (!_queue.empty()) _presenting.Start(PresentWhenFree());
    });
    _signals->Fire(gift);
}

}  // namespace Ombrel::Tuppet
