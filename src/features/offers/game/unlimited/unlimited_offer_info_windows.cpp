/*
 * Shows what is left of a running chain and draws it anew when the booking or the offers report a
 * change. Every change goes through `Init`, which looks the chain up again, restarts the timer and
 * replaces the build under way. A build first plays the escape of the taken card among the old
 * cards, then lays out the remaining steps. Taps run the other way, from card to booking, and come
 * back as a taken or refused step. The layouts differ in how they hold cards: a scrolling row, or
 * fixed points.
 */
#include "features/offers/game/unlimited/unlimited_offer_info_windows.h"

#include "assets/game/sfx.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "hud/game/icons/action_icons_group_controller.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "offers/engine/unlimited/unlimited_offers_booking.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float PauseAfterStep = 1;
// As long as a card's gold takes to fade in, so the next card is lit just as the cards reach their
// new places.
constexpr float MoveSeconds = 0.65f;

}  // namespace

COMPONENT(UnlimitedOfferInfoWindowController)
COMPONENT(MiniUnlimitedOfferInfoWindowController)
COMPONENT(MicroUnlimitedOfferInfoWindowController)

// ---- All three

void BaseUnlimitedOfferInfoWindowController::BeforeOpenHook() {
    _changes += _signals->On<UnlimitedOfferChangedSignal>([this] { Init("", false); });
    _changes += _booking->StepTaken.On([this](const std::string& offerId, const std::string& stepId) {
        // A step of another chain still causes a new build, but with an empty id, so no card here
        // plays its escape.
        Init(_offer && _offer->Id == offerId ? stepId : "", false);
    });
    _changes += _booking->StepRefused.On([this](const std::string& stepId) {
        // There may be no card for the step, for instance when it is scrolled out of the long row.
        if (Card* card = FindCard(stepId)) card->AllowClick();
    });
    // The one build with `firstInit` set, so cards grow in at the opening and not after each step.
    Init("", true);
    PlayWindowSound(SFX::UI().ActionWIndow.Window);
}

void BaseUnlimitedOfferInfoWindowController::ShowAsPage(const std::string& offerId) {
    const auto params = std::make_shared<UnlimitedOfferInfoWindowParams>();
    params->OfferID = offerId;
    HandleParams(params);
    // Set before `BeforeOpenHook`, whose `Init` may call `FireClose` when no chain is running; a
    // page must ignore that.
    _isPage = true;
    for (const Ref<Button>& button : CloseButtons()) button->Object().SetActive(false);
    if (_actionIconsGroupController) _actionIconsGroupController->Object().SetActive(false);
    BeforeOpenHook();
    CanvasGroup().SetInteractable(true);
}

void BaseUnlimitedOfferInfoWindowController::FireClose() {
    if (!_isPage) TypedWindowController::FireClose();
}

void BaseUnlimitedOfferInfoWindowController::BeforeCloseHook() {
    // Dropped first, so that nothing set off by handling the purchased offer can start another
    // build in a closing window.
    _changes.Clear();
    FadeSfx();
    if (_scheme) _manager->TryHandlePurchasedOffer(*_scheme);
}

void BaseUnlimitedOfferInfoWindowController::AfterCloseHook() {
    // The long row asks for the close from inside a build, so the build is left alone in
    // `BeforeCloseHook` and ended here.
    _building.Clear();
    _timer.Stop();
}

void BaseUnlimitedOfferInfoWindowController::Init(std::string takenStep, bool firstInit) {
    // Fetched again on every build, because the progress in it decides which steps are left. If
    // the wanted chain has ended, the first running one takes its place, which is why the lines
    // below use `_offer->Id` and not the id in the parameters.
    _offer = _manager->GetRunningOffer(CustomParams().OfferID);
    if (!_offer) {
        const std::vector<UnlimitedOffersManager::Offer> running = _manager->GetRunningOffers();
        if (running.empty()) return FireClose();
        _offer = running.front();
    }
    if (_actionIconsGroupController) _actionIconsGroupController->Init(Object().Name(), _offer->Id);
    _manager->NoteSeen(_offer->Id);
    _scheme = _manager->GetOfferPublicScheme(_offer->Id);
    _titleField->Localize(_scheme->Title);
    StartTimer();
    _building.Clear();
    // The steps and the taken id are handed over by value, since the build goes on after this call
    // has returned.
    _building.Start(UpdateVisualization(PrepareDataForScrollItems(firstInit), std::move(takenStep), firstInit));
}

std::vector<BaseUnlimitedOfferElement::Params> BaseUnlimitedOfferInfoWindowController::PrepareDataForScrollItems(
    bool firstInit) {
    std::vector<Card::Params> steps;
    // With five steps and a progress of 2, indices 2, 3 and 4 get places 0, 1 and 2. Index 2 can
    // be taken, the others are previews, and index 4 is the last. With `countToAppear` at 2, the
    // first two of them grow in at the opening. A progress equal to the number of steps gives an
    // empty list, which the layouts take as a finished chain.
    for (int index = _offer->CurrentOfferReward; index < std::ssize(_scheme->Steps); ++index) {
        const int place = static_cast<int>(steps.size());
        steps.push_back({.Step = &_scheme->Steps[index],
                         .ShowState = place == 0 ? UnlimitedOfferShowState::Show : UnlimitedOfferShowState::Preview,
                         .OnClick = [this](const std::string& stepId) { OnPurchaseClick(stepId); },
                         .IsLast = index + 1 == std::ssize(_scheme->Steps),
                         .ShouldAppear = firstInit && place < countToAppear});
    }
    return steps;
}

void BaseUnlimitedOfferInfoWindowController::StartTimer() {
    const DateTime now = _time->CurrentDateTime();
    const TimeSpan left = UnlimitedOffersObserver::GetOfferRunningPeriod(*_offer, now).End - now;
    // A chain whose end has just passed counts as 0 seconds, not as a negative time.
    const int seconds = std::max(static_cast<int>(TotalSeconds(left)), 0);
    _timer.Start(
        _time->CurrentTime(), seconds,
        [this](int secondsLeft) { _timerField->SetText(_timeConvert->SecondsToStringLocalized(secondsLeft, true)); },
        [this](float progress) { _timerSlider->SetShare(progress); }, nullptr);
}

void BaseUnlimitedOfferInfoWindowController::OnPurchaseClick(const std::string& stepId) {
    // The booking may ask for the places after the window is gone, so the callback checks its
    // reference and looks the card up at that moment. Without window or card the list is empty.
    _booking->Take(stepId, [window = Ref<BaseUnlimitedOfferInfoWindowController>(*this), stepId] {
        const Card* card = window ? window->FindCard(stepId) : nullptr;
        return card ? card->ItemPlaces() : std::vector<Vec2>();
    });
}

BaseUnlimitedOfferElement* BaseUnlimitedOfferInfoWindowController::FindCard(std::string_view stepId) const {
    // A spare card has an empty id, so an empty search would otherwise match it.
    for (Card* card : Cards())
        if (!stepId.empty() && card->Id() == stepId) return card;
    return nullptr;
}

// ---- The long row

void UnlimitedOfferInfoWindowController::BeforeOpenHook() {
    BaseUnlimitedOfferInfoWindowController::BeforeOpenHook();
    // A card's size depends on where it lies, so each scroll works it out again. Once the row
    // comes to rest, the card nearest the middle is drawn fully into it.
    KeepWhileOpen(_scroll->View().Scrolled.On([this] { ScaleCards(); }));
    KeepWhileOpen(_scroll->OnScrollComplete.On([this] { CentreNearestCard(); }));
}

void UnlimitedOfferInfoWindowController::CentreNearestCard() {
    const Item* nearest = _scroll->GetCenterItem();
    if (nearest && nearest->IsPlaced()) _scroll->ScrollToIndexCentred(nearest->GetItemData()->Index);
}

std::vector<BaseUnlimitedOfferElement*> UnlimitedOfferInfoWindowController::Cards() const {
    std::vector<Card*> cards;
    // Just the cards now placed in the row. A step that is scrolled away is not found, and its
    // escape is then skipped.
    for (Item* item : _scroll->GetPlacedItems()) cards.push_back(static_cast<Card*>(item));
    return cards;
}

void UnlimitedOfferInfoWindowController::ScaleCards() {
    const float middle = _scroll->ViewportWidth() / 2;
    for (Item* item : _scroll->GetPlacedItems()) {
        const ItemData& entry = *item->GetItemData();
        // From the card's middle to that of the view. In a view 1000 wide, a card 200 wide at 1400
        // lies 1000 off and is drawn at a quarter of its size.
        const float distance = _scroll->XOf(entry) + entry.Width / 2 - middle;
        static_cast<UnlimitedOfferScrollElement*>(item)->SetDistance(distance);
    }
}

Task<> UnlimitedOfferInfoWindowController::UpdateVisualization(std::vector<Card::Params> steps, std::string takenStep,
                                                               bool /*firstInit*/) {
    if (Card* taken = FindCard(takenStep)) {
        // The player must not scroll while the row moves by itself. A build that cuts this one
        // short unlocks the row again when it sets its own data.
        _scroll->SetInteractable(false);
        co_await Delay(PauseAfterStep);
        co_await taken->EscapeAnimation();
        // `steps` already lacks the taken step, while the row still holds the old cards, so its
        // first entry is the preview right after the taken card.
        Card* next = steps.empty() ? nullptr : FindCard(steps.front().Step->Id);
        // Started outside the build, so that it runs beside the move.
        if (next) OpeningTasks().Start(next->InAnimation());
        // To where the rest of the row will lie, which is the middle if it is short.
        const float rest = _scroll->AlignedX(static_cast<float>(steps.size()) * _scroll->ItemWidth());
        // The old row still has the taken card in front, so it goes one card further left than the
        // new row will lie. With cards 300 wide and a new row at 0 it moves to -300; the next card
        // then stands at 0, and the new data causes no jump.
        if (!steps.empty()) co_await _scroll->MoveTo(std::max(rest, 0.0f) - _scroll->ItemWidth());
    }
    if (steps.empty()) {
        FireClose();
        _signals->Fire(UnlimitedOfferChangedSignal());
        co_return;
    }
    _scroll->SetData(steps);
    _scroll->SetInteractable(true);
    // The new cards get a frame to read `ShouldAppear` and take their places before the flag is
    // cleared and the sizes are set.
    co_await NextFrame();
    // A card that is scrolled away and back from now on is simply there.
    for (ItemData& entry : _scroll->GetItemsData()) std::any_cast<Card::Params&>(entry.UserData).ShouldAppear = false;
    ScaleCards();
}

// ---- Cards on fixed places

void BasePlacedOfferWindowController::BeforeOpenHook() {
    // The view may have shown another chain before.
    for (const Placed& placed : std::exchange(_placedElements, {}))
        if (placed.Element) placed.Element->Object().Destroy();
    // A completed chain leaves them on.
    _particles->SetActive(false);
    // Comes last because it starts the first build, which would keep old cards that have a
    // matching id.
    BaseUnlimitedOfferInfoWindowController::BeforeOpenHook();
}

void BasePlacedOfferWindowController::AfterCloseHook() {
    BaseUnlimitedOfferInfoWindowController::AfterCloseHook();
    // This window's own subscriptions are gone by now, so the signal does not make it build again.
    _signals->Fire(UnlimitedOfferChangedSignal());
}

std::vector<BaseUnlimitedOfferElement*> BasePlacedOfferWindowController::Cards() const {
    std::vector<Card*> cards;
    for (const Placed& placed : _placedElements)
        if (placed.Element) cards.push_back(placed.Element.Get());
    return cards;
}

Task<> BasePlacedOfferWindowController::UpdateVisualization(std::vector<Card::Params> steps, std::string takenStep,
                                                            bool /*firstInit*/) {
    _backgroundImage->SetColor({0.7f, 0.7f, 0.7f, 1});
    // Every build starts from the unfinished look, dimmed and without the closing decorations.
    // `PlayCompletion` turns both round.
    for (const Ref<OpacityGroup>& group : _enableOnComplete) {
        group->SetAlpha(0);
        group->Object().SetActive(false);
    }
    if (FindCard(takenStep)) co_await Collect(takenStep);
    Place(steps);
    if (steps.empty()) co_await PlayCompletion();
}

Task<> BasePlacedOfferWindowController::Collect(const std::string& takenStep) {
    co_await Delay(PauseAfterStep);
    // Looked up again after the pause instead of being held across it.
    co_await FindCard(takenStep)->EscapeAnimation();
    // Entries whose card no longer exists go as well. `CloseTheGap` relies on this: it uses each
    // remaining card without a check and takes the first as the next step.
    std::erase_if(_placedElements, [&](const Placed& placed) {
        if (placed.Element && placed.Element->Id() != takenStep) return false;
        if (placed.Element) placed.Element->Object().Destroy();
        return true;
    });
    co_await CloseTheGap();
}

void BasePlacedOfferWindowController::Place(const std::vector<Card::Params>& steps) {
    // Also cards that are left of a build which was cut short.
    std::erase_if(_placedElements, [&](const Placed& placed) {
        // Cards are matched by step id, so one that stays keeps its look and can play its unlock
        // from preview to shown.
        const bool isWanted = std::ranges::any_of(
            steps, [&](const Card::Params& step) { return placed.Element && placed.Element->Id() == step.Step->Id; });
        if (!isWanted && placed.Element) placed.Element->Object().Destroy();
        return !isWanted;
    });

    // Steps beyond the last place are shown once earlier ones are taken.
    for (int place = 0; place < std::min(std::ssize(steps), std::ssize(_placementPoints)); ++place) {
        Card* card = FindCard(steps[place].Step->Id);
        if (!card) {
            SceneObject* view = _templates->Instantiate(_rewardCard, PointOf(place));
            card = view->Get<Card>();
            _placedElements.push_back({*card, place});
        }
        card->UpdateContent(steps[place]);
        // After `UpdateContent`, since the arrows of a board card depend on whether it is shown or
        // a preview.
        SetupArrows(*card, place, place + 1 == std::ssize(steps));
    }
}

Task<> BasePlacedOfferWindowController::PlayCompletion() {
    PunchScale(*_backgroundImage->Object().Parent(), {0.05f, 0.05f}, 0.6f, 4).Play();
    _curvingTool->Localize("congrats!");
    for (const Ref<OpacityGroup>& group : _enableOnComplete) {
        group->Object().SetActive(true);
        FadeTo(*group, 1, 0.3f).Play();
    }
    _particles->SetActive(true);
    // The groups fade in over the same 0.3 s without being waited for, so all is lit when this
    // ends.
    co_await TweenOf(*_backgroundImage, &Image::GetColor, &Image::SetColor, Color{1, 1, 1, 1}, 0.3f).Play();
}

Task<> MiniUnlimitedOfferInfoWindowController::CloseTheGap() {
    if (!_placedElements.empty()) OpeningTasks().Start(_placedElements.front().Element->InAnimation());
    for (Placed& placed : _placedElements) {
        // The arrows fit the old places and would point the wrong way during the move.
        // `SetupArrows` shows them again for the new ones.
        static_cast<MiniUnlimitedOfferElement&>(*placed.Element).SetArrowVisibility(false);
        // A card at point 2 goes to 1, and one at 1 to 0. The taken card held point 0 and is
        // already erased, so no card falls below it.
        SceneObject& point = PointOf(--placed.Point);
        // Keeping its place on the screen under the new parent lets the card slide from there to
        // the point's origin instead of jumping.
        placed.Element->Object().SetParent(point, Keeping::WorldPlace);
        MoveTo(placed.Element->Object(), {}, MoveSeconds).Play();
    }
    // New cards are placed after this, when the last point is free.
    co_await Delay(MoveSeconds);
}

void MiniUnlimitedOfferInfoWindowController::SetupArrows(Card& card, int place, bool isLast) {
    // Place 0 points down, 1 right, 2 up, 3 right, and 4 starts again with down. A card that moves
    // from place 1 to 0 therefore changes its arrow from right to down.
    constexpr std::array<Vec2, 4> Ways{Vec2{0, -1}, Vec2{1, 0}, Vec2{0, 1}, Vec2{1, 0}};
    auto& mini = static_cast<MiniUnlimitedOfferElement&>(card);
    mini.ChangeArrow(isLast ? Vec2() : Ways[place % 4]);
    mini.SetArrowVisibility(true);
}

// No card moves here; the wait just leaves the gap in view before the next card unlocks.
Task<> MicroUnlimitedOfferInfoWindowController::CloseTheGap() { co_await Delay(MoveSeconds); }

void MicroUnlimitedOfferInfoWindowController::SetupArrows(Card& card, int /*place*/, bool isLast) {
    static_cast<MicroUnlimitedOfferElement&>(card).SetArrows(!isLast);
}

}  // namespace Ombrel::Tuppet
