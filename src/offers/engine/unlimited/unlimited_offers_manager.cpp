/*
 * Brings together the saved records and the balance's schemes by id, decides which chains may run,
 * and hands those records to the observer, which keeps their states up to date from then on. The
 * lists and icons come from the observer's chains that are in action. At game start, free steps
 * already paid for are given before old records are removed, new runs are saved before the
 * observer starts, and signals are heard only after that. Later, a new level, a trigger or a taken
 * step changes the observer's list, whose signal leads back here and refreshes the icons.
 */
#include "offers/engine/unlimited/unlimited_offers_manager.h"

#include "balance/engine/offers/offer_rewards.h"
#include "balance/engine/offers/unlimited_offers_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/lists.h"
#include "kit/base/tasks/waits.h"
#include "net/engine/sync/sync_manager.h"
#include "offers/engine/unlimited/unlimited_offer_window_params.h"
#include "offers/engine/unlimited/unlimited_offers_booking.h"
#include "state/engine/player/level_available.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Engine {

using enum ActiveUnlimitedOfferStates;

BootDependencies UnlimitedOffersManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> UnlimitedOffersManager::InitializeAsync() {
    _subscriptions += _signals->On<GameStartedSignal>([this] { OnGameStarted(); });
    return {};
}

// The two scopes hold waits that use this object's members, so they are cleared along with the
// subscriptions.
void UnlimitedOffersManager::Dispose() {
    _subscriptions.Clear();
    _opening.Clear();
    _ending.Clear();
    _observer->Stop();
}

// ---- What runs

std::vector<UnlimitedOffersManager::Offer> UnlimitedOffersManager::GetRunningOffers() const {
    // This is a copy, so filtering and sorting leave the observer's own list and its order alone.
    std::vector<Offer> running = _observer->Offers();
    std::erase_if(running, [](const Offer& offer) { return offer->State != InAction; });
    std::ranges::stable_sort(running, {}, [](const Offer& offer) { return offer->EndDate; });
    return running;
}

// A chain that is watched but pausing, or that has yet to begin, gives null as well.
UnlimitedOffersManager::Offer UnlimitedOffersManager::GetRunningOffer(std::string_view id) const {
    for (const Offer& offer : GetRunningOffers())
        if (offer->Id == id) return offer;
    return nullptr;
}

const UnlimitedOfferPublicScheme* UnlimitedOffersManager::GetOfferPublicScheme(std::string_view id) const {
    return _balance->GetOffer(id);
}

std::vector<const UnlimitedOfferPublicScheme*> UnlimitedOffersManager::GetOfferIconsData() const {
    // An id that the balance does not know is passed over, so this list can be shorter than the
    // running offers.
    Schemes schemes;
    for (const Offer& offer : GetRunningOffers())
        if (const UnlimitedOfferPublicScheme* scheme = GetOfferPublicScheme(offer->Id)) schemes.push_back(scheme);
    return schemes;
}

std::vector<OfferIcon> UnlimitedOffersManager::GetOfferIcons() const {
    std::vector<OfferIcon> icons;
    for (const Offer& offer : GetRunningOffers()) {
        const UnlimitedOfferPublicScheme* scheme = GetOfferPublicScheme(offer->Id);
        if (!scheme) continue;
        // The stored end date belongs to the first run. A repeating offer of one hour from 10:00
        // has 11:00 stored, so the end of a later run has to be worked out from the current time.
        const DateTime end = UnlimitedOffersObserver::GetOfferRunningPeriod(*offer, _time->CurrentDateTime()).End;
        // The id and the window are captured by value because the icon may be opened after the
        // offer has left the list. The manager itself must still exist then.
        const auto open = [this, id = offer->Id, window = scheme->WindowPath] {
            const auto params = std::make_shared<UnlimitedOfferInfoWindowParams>();
            params->OfferID = id;
            _signals->Fire(OpenWindowSignal{window, params});
        };
        icons.push_back(
            {.Id = offer->Id, .IconPath = scheme->IconPath, .EndDate = end, .Order = *scheme, .Open = open});
    }
    return icons;
}

bool UnlimitedOffersManager::TryHandlePurchasedOffer(const UnlimitedOfferPublicScheme& scheme) {
    const Offer offer = _saved->GetOffer(scheme.Id);
    // The record counts the steps taken: with five steps, 4 means that one is left and 5 means
    // that the chain is done.
    if (!offer || offer->CurrentOfferReward < std::ssize(scheme.Steps)) return false;
    HandlePurchaseSuccess(offer);
    return true;
}

void UnlimitedOffersManager::HandlePurchaseSuccess(const Offer& offer) {
    // The record is kept in storage, since the observer holds on to the chain in its list of
    // purchased ones and needs its purchase count later.
    _observer->TryAddPurchasedOffer(offer);
    _observer->RemoveOffers({offer->Id}, false);
}

// ---- What starts

void UnlimitedOffersManager::OnGameStarted() {
    // Frozen offers get no observer, no subscriptions and no ObservationStarted.
    if (_options.TryGet() && _options->FreezesOffers) return;
    // This has to come before the two removals below, because it finds the steps it owes through
    // the saved records.
    GiveWhatIsPaid();
    _saved->TryRemoveCompletedOffers(_time->CurrentDateTime(), [this](std::string_view id) {
        // Without a date of its own, only the record tells that the offer has had its one run.
        const UnlimitedOfferPublicScheme* scheme = GetOfferPublicScheme(id);
        // A trigger offer is excluded because StartTriggerAction dates each of its runs anew,
        // whatever an earlier record says.
        return scheme && scheme->StartDate == DateTime() && scheme->Type != UnlimitedOfferTypes::Trigger;
    });
    // The loop after the observer's start dereferences each scheme without a check, so records
    // without an enabled offer must be gone by then.
    RemoveInactiveOffers();
    StartOffers(false);
    _observer->Start(_saved->GetOffers());
    // Start has put all saved records on watch, including chains whose steps are all taken,
    // perhaps by GiveWhatIsPaid above. This takes those off again.
    for (const Offer& offer : _saved->GetOffers()) TryHandlePurchasedOffer(*GetOfferPublicScheme(offer->Id));

    // The steps above fire change signals of their own. Subscribing only now lets the single
    // OfferIconsChanged below stand for them all.
    _subscriptions += _signals->On<LevelUpSignal>([this] { OnLevelUp(); });
    _subscriptions += _signals->On<UnlimitedOfferChangedSignal>([this] {
        GiveWhatIsPaid();
        OfferIconsChanged.FireGuarded();
    });
    _subscriptions += _booking->StepTaken.On([this](const std::string& id, auto&) { _ending.Start(EndWhenTaken(id)); });
    OfferIconsChanged.FireGuarded();
    ObservationStarted.FireGuarded();
}

// A payment may be delivered when no window shows the chain. One that does still has to celebrate its last step.
Task<> UnlimitedOffersManager::EndWhenTaken(std::string offerId) {
    // The id is a copy because the event's argument may be gone when the wait is over.
    co_await Until([this] { return !_windows->HasOpenWindow(); });
    // This runs after each step, and does nothing until the last one is taken.
    if (const UnlimitedOfferPublicScheme* scheme = GetOfferPublicScheme(offerId)) TryHandlePurchasedOffer(*scheme);
}

void UnlimitedOffersManager::GiveWhatIsPaid() {
    for (const Offer& offer : _saved->GetOffers()) {
        const UnlimitedOfferPublicScheme* scheme = GetOfferPublicScheme(offer->Id);
        // A chain that still runs is left alone, since the player can take its free steps there.
        if (!scheme || !IsOver(*offer, *scheme)) continue;
        // The game may have been closed at the end.
        if (!scheme->Steps.empty() && !_rewards->Drawn(scheme->Steps.front().Id))
            _rewards->TrySetItemsRewardData(*scheme);
        _booking->GiveWhatIsPaid(*scheme);
    }
}

bool UnlimitedOffersManager::IsOver(const UnlimitedOfferPrivateScheme& offer,
                                    const UnlimitedOfferPublicScheme& scheme) const {
    // Being switched off or out of the level range ends a chain whatever its dates say.
    if (!scheme.IsActive || !scheme.CheckLevelAvailability(_player->Level())) return true;
    const DateTime now = _time->CurrentDateTime();
    // A repeating offer only pauses, so time alone does not end it. The end itself is outside the
    // run: one that lasts until 12:00 is over at 12:00 sharp.
    return offer.Periodicity <= 0 && UnlimitedOffersObserver::GetOfferRunningPeriod(offer, now).End <= now;
}

void UnlimitedOffersManager::RemoveInactiveOffers() {
    for (const Offer& offer : _saved->GetOffers())
        if (!_balance->GetEnabledOffer(offer->Id)) _saved->RemoveOffer(offer->Id);
}

std::vector<UnlimitedOffersManager::Offer> UnlimitedOffersManager::StartOffers(bool onlyNew) {
    const DateTime now = _time->CurrentDateTime();
    std::vector<Offer> started;
    for (const UnlimitedOfferPublicScheme* scheme : _balance->GetEnabledOffers()) {
        // A watched chain would otherwise be saved again and returned as news on each level.
        if (onlyNew && _observer->IsOfferExists(scheme->Id)) continue;
        _rewards->TrySetItemsRewardData(*scheme);
        if (!CanStart(*scheme)) continue;
        started.push_back(_saved->SetOrUpdateObservableOffers(scheme->Id, BuildOfferDataForSave(*scheme, now)));
    }
    return started;
}

bool UnlimitedOffersManager::CanStart(const UnlimitedOfferPublicScheme& scheme) {
    if (scheme.Type == UnlimitedOfferTypes::Trigger || !scheme.CheckLevelAvailability(_player->Level())) return false;
    // An offer whose start is still ahead passes too. It is saved and watched, so that the
    // observer can switch it to running on time.
    const UnlimitedOfferRun run = BuildOfferDataForSave(scheme, _time->CurrentDateTime());
    const bool isOver = run.Periodicity <= 0 && _time->CurrentDateTime() >= run.EndDate;
    // This is more than a question: a chain whose steps are all taken is put away here instead of
    // being started again.
    return !isOver && !TryHandlePurchasedOffer(scheme);
}

UnlimitedOfferRun UnlimitedOffersManager::BuildOfferDataForSave(const UnlimitedOfferPublicScheme& scheme,
                                                                DateTime now) const {
    UnlimitedOfferRun run{
        .StartDate = scheme.StartDate, .Duration = scheme.Duration, .Periodicity = scheme.Periodicity};
    // Without a date in the balance, an offer starts when the player first gets it.
    if (scheme.StartDate == DateTime()) FollowOnlyRun(run, _saved->GetOffer(scheme.Id).get(), now);
    // The end follows the start, so it is set only after FollowOnlyRun may have changed the start.
    run.EndDate = run.StartDate + std::chrono::seconds(run.Duration);
    const auto [from, until] = UnlimitedOffersObserver::GetOfferRunningPeriod(run, now);
    // With a start at 10:00 and a duration of 3600, the run is in action at 10:59:59. At 11:00 it
    // is pending if it repeats, and otherwise keeps its default state, as does one that has yet to
    // begin.
    if (from <= now && now < until)
        run.State = InAction;
    else if (now >= until && run.Periodicity > 0)
        run.State = Pending;
    return run;
}

void UnlimitedOffersManager::StartTriggerAction(const UnlimitedOfferPublicScheme& scheme) {
    UnlimitedOfferRun run = BuildOfferDataForSave(scheme, _time->CurrentDateTime());
    // Only the duration and the periodicity of the built run are kept, for a trigger offer starts
    // at this moment.
    run.StartDate = _time->CurrentDateTime();
    run.EndDate = run.StartDate + std::chrono::seconds(run.Duration);
    run.State = InAction;
    // The rewards come before AddOffers, whose signal may make others show the chain at once.
    _rewards->TrySetItemsRewardData(scheme);
    _observer->AddOffers({_saved->SetTriggerOffer(scheme.Id, run)});
    _opening.Start(OpenAllOffers(scheme.Id));
}

Task<> UnlimitedOffersManager::OpenAllOffers(std::string offerId) {
    co_await Delay(ScreenOwner::Breath);
    // If the screen is taken after the pause, the window is given up and not queued. The chain
    // runs on all the same.
    if (!_screen->IsFreeFor(ScreenGuest::TimelyOffer)) co_return;
    const auto params = std::make_shared<UnlimitedOffersWindowParams>();
    params->OfferToShowOnStart = std::move(offerId);
    _signals->Fire(OpenWindowSignal{UnlimitedOffersWindowParams::WindowName, params});
}

// ---- A new level

void UnlimitedOffersManager::OnLevelUp() {
    const std::vector<Offer> started = StartOffers(true);
    // AddOffers fires its signal even for an empty list, hence the check.
    if (!started.empty()) _observer->AddOffers(started);
    CloseOffersOfOtherLevels();
    if (started.empty()) return;

    // One window tells of the offers of all levels that were reached in the meantime.
    for (const Offer& offer : started) _news.push_back(offer->Id);
    // An earlier wait is replaced, but its ids stay in the news. If level 5 opened A and level 6
    // opens B before the window had its turn, one wait covers both.
    _opening.Clear();
    _opening.Start(OpenWindowWhenFree());
}

void UnlimitedOffersManager::CloseOffersOfOtherLevels() {
    // Removal below deletes the records, so the paid steps must be given first.
    GiveWhatIsPaid();
    // The ids are gathered first because RemoveOffers changes the records that this loop walks
    // through.
    std::vector<std::string> closed;
    for (const Offer& offer : _saved->GetOffers()) {
        const UnlimitedOfferPublicScheme* scheme = GetOfferPublicScheme(offer->Id);
        if (!scheme || !scheme->CheckLevelAvailability(_player->Level())) closed.push_back(offer->Id);
    }
    _observer->RemoveOffers(closed, true);
}

Task<> UnlimitedOffersManager::OpenWindowWhenFree() {
    if (GetRunningOffers().empty()) co_return;
    if (_windows->IsWindowOpened(UnlimitedOffersWindowParams::WindowName))
        _signals->Fire(CloseWindowSignal{UnlimitedOffersWindowParams::WindowName});

    const ScreenPass pass = co_await _screen->TurnOf(ScreenGuest::Offer);
    // The news is read only after the wait, as NoteSeen may have struck out some of it. With A and
    // B waiting and A seen meanwhile, B opens; with both seen, nothing does.
    const std::vector<std::string> news = std::exchange(_news, {});
    const std::vector<OfferIcon> icons = GetOfferIcons();
    const auto first = std::ranges::find_if(icons, [&](const OfferIcon& icon) { return Contains(news, icon.Id); });
    if (first != icons.end()) first->Open();
}

}  // namespace Ombrel::Engine
