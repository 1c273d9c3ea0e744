/*
 * Offers the gifts and prizes that the player has not taken, one window after another, when the
 * game starts outside a tutorial. Two numbers in the player model, LastPrize and LastGift, record
 * how far each kind has been taken; CheckGifts first puts these right, then gathers what remains
 * in _untaken. From there ShowNextGift opens a window, whose OnClose calls ShowNextGift again,
 * while TakeGift removes the entry and moves the number on. A second, separate class opens a
 * window on TechnicalMessageSignal.
 */
#include "features/account/game/prompts/gifts_manager.h"

#include "balance/engine/features/gifts_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "flow/engine/daily_bonus/base_gift_windows.h"
#include "kit/base/tasks/waits.h"
#include "net/engine/auth/auth_service.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/player/base_player_model.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {

BootDependencies GiftsManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> GiftsManager::InitializeAsync() {
    _gameStarted = _signals->On<GameStartedSignal>([this] { _tasks.Start(CheckUnlessTutorialAsync()); });
    return {};
}

Task<> GiftsManager::CheckUnlessTutorialAsync() {
    // Dropping the subscription keeps a later GameStartedSignal from starting another check.
    _gameStarted = {};
    // By then a tutorial that goes on from the last launch has said so.
    co_await NextFrame();
    if (!_gameManager->IsTutorialState()) CheckGifts();
}

void GiftsManager::CheckGifts() {
    if (_gifts->Content().empty()) return;
    const int latest = LatestId();
    // One number stood for both. What it covers may have been taken, and nothing is paid twice.
    if (_player->LastPrize() == -1) _player->SetLastPrize(Newest(true, _player->LastGift()));
    // These two have to run before the numbers are lowered below, or the ids between latest and
    // the old number would be forgotten and offered again on their day.
    RememberAhead(true, _player->LastPrize());
    RememberAhead(false, _player->LastGift());
    if (_player->LastPrize() > latest) _player->SetLastPrize(Newest(true, latest));
    if (_player->LastGift() == -1 || _player->LastGift() > latest) _player->SetLastGift(Newest(false, latest));
    if (_player->Level() < LeastLevel) return;

    const std::string userId = std::to_string(_auth->UserId());
    // The lower number is passed so that neither kind is missed: with LastGift 5 and LastPrize 9
    // it is 5, and IsTaken then sorts out a prize 7.
    for (const auto& [id, gift] : _gifts->GetUntakenGifts(std::min(_player->LastGift(), _player->LastPrize()))) {
        const bool isMeant = gift->TargetsList.empty() || std::ranges::count(gift->TargetsList, userId);
        if (isMeant && !IsTaken(*gift, id) && id <= latest) _untaken[id] = gift;
    }
    ShowNextGift();
}

// Builds the highest id that tomorrow can have: year, month, day and two more digits. On 31
// December 2029 it goes from 203001 to 20300101 to 2030010199, which still fits 32 bits.
int GiftsManager::LatestId() const {
    const auto tomorrow = (_time->CurrentDateTime() + std::chrono::days(1)).Calendar();
    const int month =
        static_cast<int>(tomorrow.year()) * 100 + static_cast<int>(static_cast<unsigned>(tomorrow.month()));
    return (month * 100 + static_cast<int>(static_cast<unsigned>(tomorrow.day()))) * 100 + 99;
}

bool GiftsManager::IsTaken(const GiftPublicScheme& gift, int id) const {
    const int last = gift.IsPrize() ? _player->LastPrize() : _player->LastGift();
    return id <= last || std::ranges::count(_player->GiftsAhead(), id) > 0;
}

void GiftsManager::RememberAhead(bool isPrize, int last) {
    const int latest = LatestId();
    if (last <= latest) return;
    std::set<int> ahead(_player->GiftsAhead().begin(), _player->GiftsAhead().end());
    // A prize is not among the gifts before its day.
    ahead.insert(last);
    for (const auto& [id, gift] : _gifts->Content())
        if (gift.IsPrize() == isPrize && id > latest && id < last) ahead.insert(id);
    _player->SetGiftsAhead({ahead.begin(), ahead.end()});
}

// Gives 0 and not -1 when nothing fits, since CheckGifts reads -1 as a number not yet set.
int GiftsManager::Newest(bool isPrize, int most) const {
    int newest = 0;
    for (const auto& [id, gift] : _gifts->Content())
        if (gift.IsPrize() == isPrize && id <= most) newest = std::max(newest, id);
    return newest;
}

void GiftsManager::ShowNextGift() {
    if (!Complete()) _tasks.Start(ShowGiftInTurn());
}

Task<> GiftsManager::ShowGiftInTurn() {
    co_await _screen->TurnOf(ScreenGuest::Gift);
    // Read after the wait and copied, as the callbacks need the id once this task has ended. A
    // gift closed without being taken is still in _untaken and comes up again.
    const auto [id, gift] = *_untaken.begin();
    if (gift->Type == GiftType::Notification) {
        const auto appeal = std::make_shared<DevelopersAppealParams>();
        appeal->Scheme = gift;
        appeal->OnCollect = [this, id] { TakeGift(id); };
        appeal->OnClose = [this] { ShowNextGift(); };
        co_return _signals->Fire(OpenWindowSignal{DevelopersAppealParams::WindowName, appeal});
    }
    const auto present = std::make_shared<GiftFromAdminWindowParams>();
    present->Header = gift->HeaderText;
    present->Message = gift->Text;
    present->Items = _ledger->WonNow(gift->GiftList);
    present->OnGranted = [this, id] { TakeGift(id); };
    present->OnClose = [this] { ShowNextGift(); };
    _signals->Fire(OpenWindowSignal{GiftFromAdminWindowParams::WindowName, present});
}

void GiftsManager::TakeGift(int id) {
    // Removed before it is recorded, so a second call for the same id throws and sends no second
    // event.
    const auto taken = _untaken.extract(id);
    if (!taken) throw std::logic_error(Format("Подарка от администрации с идентификатором {0} не существует.", id));
    taken.mapped()->IsPrize() ? _player->SetLastPrize(id) : _player->SetLastGift(id);
    _signals->Fire(AnalyticsCustomEventSignal("received_gift").Add("id", id));
}

// Subscribes on construction and holds the result in _requests, so no further call is needed to
// set it going.
TechnicalMessageManager::TechnicalMessageManager() {
    _requests = _signals->On<TechnicalMessageSignal>([this] {
        OpenWindowSignal request{"TechnicalMessageWindow"};
        request.CustomParams->WindowBehaviourType = TypeOf<CloseOtherWindowBehaviour>();
        _signals->Fire(request);
    });
}

}  // namespace Ombrel::Tuppet
