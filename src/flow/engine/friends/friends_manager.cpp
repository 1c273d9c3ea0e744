/*
 * Pulls the friends data over HTTP, puts it into the model and keeps it fresh, and turns the
 * player's wishes about friendships into socket requests. Nothing is pulled until the mailbox
 * signal has set _isActive; then a new connection, a refused request or a changed language leads
 * through Refresh to a pull. The counters _openRequests and _changes, fed by the socket classes,
 * tell a pull whether something crossed it. Each applied reply also starts the two countdowns, for
 * new suggestions and for the gift allowance.
 */
#include "flow/engine/friends/friends_manager.h"

#include "core/engine/main_config.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/lists.h"
#include "flow/engine/friends/friends_socket_request.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/text/translations.h"
#include "net/engine/http/friends_http_service.h"
#include "net/engine/profile_deleted_signal.h"
#include "net/engine/socket/socket_service.h"
#include "net/engine/sync/sync_manager.h"
#include "platform/engine/logins/i_social_adapter.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/player_identity.h"
#include "ui/windows/engine/message_window_params.h"

namespace Ombrel::Engine {
namespace {

constexpr int SecondsInHour = 3600;
/// Holds back the next question to a server that keeps answering with an old time.
constexpr int LeastSecondsBetweenSuggestions = 60;

// The countdowns take int seconds, so a time before 1970 becomes 0 and one too late for an int
// becomes the largest int.
int SecondsOf(DateTime time) {
    return static_cast<int>(std::clamp<std::int64_t>(time.UnixSeconds(), 0, std::numeric_limits<int>::max()));
}

}  // namespace

FriendsManager::FriendsManager() {
    // Subscribed in the constructor, as the mailbox may be ready before InitializeAsync runs.
    _mailboxWorks = _signals->On<FriendsMechanicReadySignal>([this] { Activate(); });
    _subscriptions += _signals->On<ProfileDeletedSignal>([this] { Dispose(); });
    _subscriptions += _signals->On<ChangeLanguageSignal>([this] {
        // The server's own neighbours have their names in the language that it was told last.
        _languagePushed = _signals->On<PushDataSuccessSignal>([this] {
            _languagePushed.Reset();
            Refresh();
        });
    });
}

BootDependencies FriendsManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> FriendsManager::InitializeAsync() {
    _subscriptions += _socket->OnStatusChanged.On([this](bool isConnected) {
        if (isConnected) Refresh();
    });
    // Holds up the start only for a pull that is already running. Without a working mailbox there
    // is none, and the start goes on at once.
    if (_isPulling) co_await Until([this] { return !_isPulling; });
}

void FriendsManager::Dispose() {
    // _isPulling is cleared by hand because clearing the tasks keeps PullDataAsync from reaching
    // its last line. With _isActive false, a later Refresh starts nothing.
    _isActive = _isPulling = false;
    _mailboxWorks.Reset();
    _languagePushed.Reset();
    _subscriptions.Clear();
    _tasks.Clear();
    PossibleRefreshTimer.Stop();
    _giftsTimer.Stop();
}

// ---- Pulling

void FriendsManager::Activate() {
    _mailboxWorks.Reset();
    _isActive = true;
    Refresh();
}

void FriendsManager::NoteRequest() {
    // The open count makes a pull wait before it asks; the change count spoils one that is already
    // on its way.
    ++_openRequests;
    ++_changes;
}

void FriendsManager::NoteAnswer(bool isRefused) {
    // Must match each NoteRequest exactly once, or the wait in PullUndisturbed would not end. The
    // count drops before Refresh, so the new pull does not wait for this very request.
    --_openRequests;
    if (isRefused && _socket->Connected()) Refresh();
}

void FriendsManager::Refresh() {
    // Counted even while a pull is running: that pull then sees the change and asks again, so no
    // second one is needed beside it.
    ++_changes;
    if (_isActive && !_isPulling) _tasks.Start(PullDataAsync());
}

Task<> FriendsManager::PullDataAsync() {
    _isPulling = true;
    try {
        co_await PullUndisturbed();
    } catch (const std::exception& error) {
        Log::Error("The friends could not be pulled: {0}", error.what());
    }
    _isPulling = false;
}

Task<> FriendsManager::PullUndisturbed() {
    FriendsHttpService http;
    FriendsHttpResponse reply;
    int changesBefore = 0;
    do {
        if (_openRequests > 0) co_await Until([this] { return _openRequests == 0; });
        // Read after the wait and right before the question. If it is 7 here and a push makes it 8
        // before the reply, the reply is dropped and the loop asks again, first waiting for any
        // request opened meanwhile.
        changesBefore = _changes;
        reply = co_await http.PullAsync();
    } while (changesBefore != _changes);
    Apply(std::move(reply));
}

void FriendsManager::Apply(FriendsHttpResponse reply) {
    // The player must not be suggested to himself; UpdatePossibleFriends takes the same care.
    std::erase(reply.Friends.Possible, _identity->UserId());
    _model->SetFriendsData(reply.Profiles, std::move(reply.Friends), reply.HelpCollection());
    // Set before the event, so that its listeners already find Ready() true.
    _isReady = true;
    OnUpdateState.FireGuarded();
    _model->AnnounceAll();
    StartPossibleTimer(0);
    StartGiftsAmountRefreshTimer();
}

void FriendsManager::StartPossibleTimer(int earliestEnd) {
    const int seconds = _config->PossibleFriendRefreshInterval() * SecondsInHour;
    // Moves the start so that the countdown cannot end before earliestEnd. With an interval of
    // 7200, a PossibleTime of 80000 and an earliestEnd of 100060, the start becomes 92860 and the
    // end 100060 instead of 87200. An earliestEnd of 0 leaves PossibleTime as it is.
    const int start = std::max(SecondsOf(_model->Data().PossibleTime), earliestEnd - seconds);
    PossibleRefreshTimer.Start(start, seconds, [this] { _tasks.Start(UpdatePossibleFriends()); });
}

Task<> FriendsManager::UpdatePossibleFriends() {
    FriendsHttpService http;
    PossibleFriendsHttpResponse reply = co_await http.GetPossibleAsync();
    std::erase_if(reply.Possible, [&](const ProfileSchema& profile) { return profile.UserId == _identity->UserId(); });
    _model->UpdatePossible(reply.Possible, reply.PossibleTime);
    StartPossibleTimer(_time->CurrentTime() + LeastSecondsBetweenSuggestions);
}

// The server counts gifts by days. One may have begun long ago, as on a laptop that slept.
void FriendsManager::StartGiftsAmountRefreshTimer() {
    const int seconds = _config->FriendGiftsRefreshInterval() * SecondsInHour;
    _giftsTimer.Start(SecondsOf(_model->Data().GiftsTime), seconds, [this] {
        // Dated to the last midnight and not to now, to keep to the server's days.
        _model->UpdateGiftAmount(_config->FriendGiftAmount(), DateTime::FromUnixSeconds(_time->PrevMidnight()));
        StartGiftsAmountRefreshTimer();
    });
}

// ---- Who is who

int FriendsManager::FriendsLimit() const {
    // The adapter may be missing, which counts as not logged in.
    return _facebook.TryGet() && _facebook->IsLoggedIn() ? _config->FriendLimitWithFB() : _config->FriendLimit();
}

bool FriendsManager::IsFriendInFriends(int userId) const { return Contains(_model->Data().Friends, userId); }
bool FriendsManager::IsFriendExistRequestOut(int userId) const { return Contains(_model->Data().Out, userId); }
bool FriendsManager::IsFriendExistRequestIn(int userId) const { return Contains(_model->Data().In, userId); }

FriendItemData FriendsManager::GetFriendProfileSchema(int userId) const {
    if (userId == FriendsPrivateModel::BotUserId)
        return {userId, _translations->Translate("neighbour:mossbury"), 99, true, "Баскетболист_Квистор_icon"};

    const ProfileSchema* known = _model->Profiles().Find(userId);
    // An unknown player gets an empty profile with just the id, from which ShownName and the
    // lowest level of 1 are taken.
    const ProfileSchema profile = known ? *known : ProfileSchema{.UserId = userId};
    return {.Id = userId,
            .Name = profile.ShownName(),
            .Level = std::max(profile.Level, 1),
            .Avatar = GetFriendAvatar(userId)};
}

std::string FriendsManager::GetFriendAvatar(int userId) const {
    const ProfileSchema* profile = _model->Profiles().Find(userId);
    // The player's own avatar comes from the player model, not from the profiles. An unknown
    // player and an empty avatar both end at the default.
    const std::string avatar = userId == _identity->UserId() ? _player->Avatar() : profile ? profile->Avatar : "";
    return avatar.empty() ? _config->DefaultAvatar() : avatar;
}

// ---- Making and ending friendships

void FriendsManager::AddToFriendProcedure(int userId) {
    const bool isAsked = IsFriendExistRequestIn(userId) || IsFriendExistRequestOut(userId);
    isAsked ? _requests->AcceptRequest(userId) : _requests->SendRequest(userId);
}

void FriendsManager::RemoveOrRejectFriend(int userId) {
    // Separate checks, as requests can stand in both directions at once and both must then end.
    if (IsFriendExistRequestOut(userId)) _requests->CancelRequest(userId);
    if (IsFriendExistRequestIn(userId)) _requests->RejectRequest(userId);
    if (IsFriendInFriends(userId)) OpenWindowDialogueForRemoveFriend(userId);
}

void FriendsManager::OpenWindowDialogueForRemoveFriend(int userId, SpriteRef picture) {
    const auto params = std::make_shared<MessageWindowParams>();
    params->TitleKey = "friends:remove";
    params->MessageKey = "friends:remove:description";
    // Another player chose the name, so it must not be able to open a tag.
    params->MessageParams = {ReplaceAll(GetFriendProfileSchema(userId).Name, "<", "‹")};
    params->IsCloseButtonVisible = params->IsFriendsMechanic = true;
    params->Picture = std::move(picture);
    params->RedButtonTextKey = "remove";
    // The request goes out on this click; opening the dialogue changes nothing yet.
    params->OnRedButtonClick = [this, userId] { _requests->RemoveFriend(userId); };
    _signals->Fire(OpenWindowSignal{MessageWindowParams::WindowName, params});
}

void FriendsManager::ProcedureAcceptInExistsOutRequests() {
    for (const int userId : _model->TakeCrossedRequests()) {
        // The player's own request is withdrawn before the other's is accepted. The model's lists
        // change later, as each answer arrives.
        _requests->CancelRequest(userId);
        _requests->AcceptRequest(userId);
    }
}

}  // namespace Ombrel::Engine
