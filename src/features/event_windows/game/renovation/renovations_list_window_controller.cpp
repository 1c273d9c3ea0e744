/*
 * Builds the cards of the renovation list, places the row at the card that matters most to the
 * player, and keeps a card centred when scrolling ends. MakeCards joins the event schemes with the
 * player's records and gives each card its callbacks; FindCardToShow then reads the finished
 * cards. The row is filled on opening and emptied only after closing, so the cards can still play
 * their disappearance.
 */
#include "features/event_windows/game/renovation/renovations_list_window_controller.h"

#include "balance/game/events/renovation_public_model.h"
#include "events/game/renovation/renovation_event_observer.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/level_available.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"

namespace Ombrel::Tuppet {
namespace {

/// Closes the list and tells what becomes of the points.
constexpr int ComingSoonId = 10000;

// Static because cards keep a pointer to the scheme, which has to outlive the call that made them.
const RenovationEventPublicScheme& ComingSoon() {
    static const RenovationEventPublicScheme scheme = [] {
        RenovationEventPublicScheme made;
        made.IsComingSoon = true;
        return made;
    }();
    return scheme;
}

}  // namespace

COMPONENT(RenovationsListWindowController)

void RenovationsListWindowController::BeforeOpenHook() {
    // The order matters: the index can only be centred once the row has its data, and the cards
    // appear last, already in place.
    const std::vector<Card> cards = MakeCards();
    scroll->SetData(cards);
    if (const std::optional<int> shown = FindCardToShow(cards)) scroll->SetToIndexCentred(*shown);
    KeepWhileOpen(scroll->OnScrollComplete.On([this] { Snap(); }));
    appearItemsExtension->Appear();
}

void RenovationsListWindowController::BeforeCloseHook() { appearItemsExtension->Disappear(); }

// Without an entry a card lets go of its picture.
void RenovationsListWindowController::AfterCloseHook() { scroll->SetData(std::vector<Card>()); }

auto RenovationsListWindowController::MakeCards() -> std::vector<Card> {
    std::vector<Card> cards;
    for (const auto& [eventId, scheme] : _events->Content())
        cards.push_back({.EventId = eventId,
                         .PublicScheme = &scheme,
                         .IsFinished = _observer->IsFinished(eventId),
                         .ComingTitle = "renovationslist:soon"});
    // The list ends with a coming card. One is added only if the content does not already end with
    // its own, and its title depends on whether all events are finished.
    if (cards.empty() || !cards.back().PublicScheme->IsComingSoon)
        cards.push_back({.EventId = ComingSoonId,
                         .PublicScheme = &ComingSoon(),
                         .ComingTitle = _observer->AreAllFinished() ? "renovationslist:all" : "renovationslist:left"});

    for (int index = 0; Card & card : cards) {
        card.Index = index++;
        for (const auto& [id, record] : _records->Events()) {
            if (record->EventId != card.EventId) continue;
            // A date that was ahead has begun a run too early, which must not hide the present one.
            if (card.Id != 0 && !_observer->IsInTimeIntervalEvent(id)) continue;
            // The first record found is taken whatever its dates; a later one replaces it only if
            // its run is on now. With runs 3 and 7 of one event, 7 wins during its own interval,
            // otherwise 3 stays.
            card.Id = id;
            card.PrivateScheme = _records->Find({id, card.EventId});
        }
        card.OnBackgroundClick = [this, place = card.Index] { scroll->ScrollToIndexCentred(place); };
        // The run is captured by value, so the click does not depend on the card in this vector.
        card.OnButtonClick = [this, run = RunningEvent{card.Id, card.EventId}] {
            _observer->OpenWindow(run);
            FireClose();
        };
    }
    return cards;
}

std::optional<int> RenovationsListWindowController::FindCardToShow(const std::vector<Card>& cards) const {
    std::optional<int> found;
    for (const Card& card : cards) {
        const RenovationEventPublicScheme& event = *card.PublicScheme;
        if (event.IsComingSoon || !card.PrivateScheme || _player->Level() < event.Level) continue;
        // The first begun and unfinished card wins at once; finished ones are only remembered. If
        // 0 and 1 are finished and 2 is begun, the result is 2; if 2 is finished as well and 3 has
        // no record, it is still 2.
        if (!card.IsFinished) return card.Index;
        found = card.Index;
    }
    return found;
}

void RenovationsListWindowController::Snap() {
    const Item* nearest = scroll->GetCenterItem();
    // There may be no card in the centre, or one without a place in the row, and then the row
    // stays where it stopped.
    if (nearest && nearest->IsPlaced()) scroll->ScrollToIndexCentred(nearest->GetItemData()->Index);
}

}  // namespace Ombrel::Tuppet
