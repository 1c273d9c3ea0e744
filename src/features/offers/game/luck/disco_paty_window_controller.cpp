/*
 * Runs one prize roulette: it deals the prizes over the board, spins, shows the prize and keeps
 * the button and dancers in step. Init comes first, since each lookup rests on the action id it
 * stores. Opening the parent window starts SpreadPrizes, which unlocks the button at its end. A
 * click takes the prize from the manager, the light walks to it, and the prize is shown; closing
 * that prize ends the round. Stop cuts the spreading, the light and the timer.
 */
#include "features/offers/game/luck/disco_paty_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/offers/prize_roulette_public_model.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

COMPONENT(DiscoPatyWindowController)

void DiscoPatyWindowController::OnCreate() {
    Keep(_startButton->Clicked.On([this] { OnStartButtonClick(); }));
}

void DiscoPatyWindowController::Init(const std::string& actionId, Countdown* timer, std::function<void()> onSelected) {
    _actionId = actionId;
    _onSelected = std::move(onSelected);
    _titleField->SetTextKey(Roulette().Title);
    _currencyIcon->SetSprite(_atlases->GetSprite(Roulette().CurrencyId, "items"));
    // Stays disabled until SpreadPrizes has filled the places over which the light walks.
    _startDisabler->SetEnabled(true);
    ShowButton();
    Dance(false);
    // Without a timer the time field is left as it is.
    if (timer)
        _tick = timer->SubscribeToTick(
            [this](int secondsLeft) { _timerField->SetText(_times->SecondsToStringLocalized(secondsLeft, true)); });
}

void DiscoPatyWindowController::OnBeforeOpenParentWindowHook() { _spreading.Start(SpreadPrizes()); }

void DiscoPatyWindowController::OnCloseParentWindowHook() {
    // The light is stopped first, and the prize is then shown directly instead of through
    // OnRouletteSpinComplete.
    Stop();
    ShowPrize();
}

void DiscoPatyWindowController::Stop() {
    _inLotteryProcess = false;
    _tick = {};
    _spreading.Clear();
    _rouletteProcessor.Destroy();
}

const PrizeRoulettePublicScheme& DiscoPatyWindowController::Roulette() const {
    if (const PrizeRoulettePublicScheme* roulette = _manager->GetPrizeRoulettePublicScheme(_actionId)) return *roulette;
    throw std::out_of_range(Format("There is no prize roulette {0}", _actionId));
}

bool DiscoPatyWindowController::IsFree() const {
    const PrizeItemScheme* prize = NextPrize();
    // When no prize is left the answer is false, not free.
    return prize && prize->Price == 0;
}

// ---- The board

std::vector<int> DiscoPatyWindowController::GetShuffledItems(const PrizeRoulettePublicScheme& roulette,
                                                             Random& random) {
    std::vector<const PrizeSegmentScheme*> segments;
    for (const PrizeSegmentScheme& segment : roulette.Segments) segments.push_back(&segment);
    // The shuffled order of the segments decides whose prize comes first within each bucket.
    random.Shuffle(segments);

    std::vector<std::vector<int>> buckets(segments.size());
    for (const PrizeSegmentScheme* segment : segments) {
        std::vector<int> ids;
        for (const PrizeItemScheme& prize : segment->Items) ids.push_back(prize.Id);
        random.Shuffle(ids);
        // Two segments shuffled to {4, 1} and {0, 3, 2} fill the buckets {4, 0, 2} and {1, 3},
        // which gives the order 4, 0, 2, 1, 3. The modulo starts again at the first bucket when a
        // segment has more prizes than there are buckets.
        for (std::size_t i = 0; i < ids.size(); ++i) buckets[i % buckets.size()].push_back(ids[i]);
    }
    std::vector<int> order;
    for (const std::vector<int>& bucket : buckets) order.insert(order.end(), bucket.begin(), bucket.end());
    return order;
}

/// A board that a new balance has changed is dealt anew; what is won stays won.
std::vector<int> DiscoPatyWindowController::PlacementOrder() {
    std::vector<int> order = _boards->GetPlacementOrder(_actionId).value_or(std::vector<int>());
    std::vector<int> sorted = order;
    std::ranges::sort(sorted);
    // The sorted copy serves the comparison alone, and the saved order is what is returned. A
    // saved 2, 0, 1 matches the prizes 0, 1, 2, while an added prize 3 causes a new deal. The
    // model must list its prizes by ascending id.
    if (std::ranges::equal(sorted, Roulette().GetAllPrizes(), {}, {}, [](const auto* prize) { return prize->Id; }))
        return order;
    order = GetShuffledItems(Roulette(), *_random);
    // Stored so that the next opening finds the same places.
    _boards->SetPlacementOrder(_actionId, order);
    return order;
}

Task<> DiscoPatyWindowController::SpreadPrizes() {
    co_await Delay(0.2f);
    const std::vector<int> order = PlacementOrder();
    // Checked before the first place is filled. Spare places are allowed and are not touched.
    if (order.size() > _prizeItems.size()) throw std::logic_error("The board has fewer places than prizes");
    for (std::size_t place = 0; place < order.size(); ++place) {
        co_await Frames(1);
        const bool isWon = _boards->IsPrizeCompleted(_actionId, order[place]);
        // The id also serves as the index into the list of prizes, so the two have to agree.
        _prizeItems[place]->Init(*Roulette().GetAllPrizes().at(order[place]),
                                 isWon ? PrizeItemStates::Completed : PrizeItemStates::Normal);
    }
    // The button is freed only after the last place is filled, and stays disabled if no prize is
    // left.
    _startDisabler->SetEnabled(!NextPrize());
}

// ---- The spin

void DiscoPatyWindowController::OnStartButtonClick() {
    // The running round is tested first, so a second click does not reach Spin. A null prize
    // leaves the page unchanged.
    const PrizeItemScheme* prize = _inLotteryProcess ? nullptr : _manager->Spin(_actionId, _prize);
    if (!prize) return;
    _inLotteryProcess = true;
    _startDisabler->SetEnabled(true);
    Dance(true);
    // The winner is already settled, and its id tells the light where to end.
    _rouletteProcessor.Start(_prizeItems, prize->Id, _animationCurve, [this] { OnRouletteSpinComplete(); });
}

void DiscoPatyWindowController::OnRouletteSpinComplete() {
    Dance(false);
    ShowButton();
    ShowPrize();
}

void DiscoPatyWindowController::ShowPrize() {
    // The page may be gone when the prize is closed, so the reference is tested before use.
    _prize.Show([self = Ref(this)] {
        if (self) self->OnRewardClosed();
    });
}

void DiscoPatyWindowController::OnRewardClosed() {
    _inLotteryProcess = false;
    _startDisabler->SetEnabled(!NextPrize());
    // Sent only when the last prize has been won, not after each spin.
    if (!NextPrize()) _signals->Fire(RefreshPrizeRouletteActionsSignal{});
}

// ---- What it shows

void DiscoPatyWindowController::ShowButton() {
    const PrizeItemScheme* prize = NextPrize();
    // A price of 0 shows the free label, a higher one shows the price, and with no prize left
    // neither is shown.
    const bool hasPrice = prize && !IsFree();
    _freePrice->Object().SetActive(IsFree());
    _startPrice->Object().SetActive(hasPrice);
    _startPrice->SetText(prize ? ConvertToCashForm(prize->Price) : "");
    _startButton->SetDeed(!IsFree());
    _startButton->SetPrice({Roulette().Title, prize ? prize->Price : 0});
    for (const Ref<SceneObject>& object : _freePriceDisableComponents) object->SetActive(hasPrice);
}

void DiscoPatyWindowController::Dance(bool isOn) {
    for (const Ref<Skeleton>& dancer : _people) dancer->Play(isOn ? "Happy" : "Normal");
    for (const Ref<SceneObject>& object : _environment) object->SetActive(isOn);
    // The prize with id 0 being next is taken as the sign that no spin has been made. Both
    // messages are hidden during the dance, and also when no prize is left.
    const bool isFirst = NextPrize() && NextPrize()->Id == 0;
    _startSpinMessage->SetActive(!isOn && isFirst);
    _nextSpinMessage->SetActive(!isOn && !isFirst && NextPrize());
}

}  // namespace Ombrel::Tuppet
