/*
 * Fills in a new player's profile, keeps a loaded one in order and follows the signals that change
 * it. `Setup` writes the starting values through the setters, while `Initialize` makes sure there
 * is a state, subscribes and notes the visit. `Merge` refuses harmful nulls before the base class
 * reads the data, then corrects daily moments that lie too far ahead. The flag `_hasDefaultName`
 * is shared by the naming and language methods: it remembers a comparison made earlier, so the
 * order in which they refresh it matters.
 */
#include "state/engine/player/base_player_model.h"

#include "core/engine/main_config.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/lists.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/device/settings_store.h"
#include "state/engine/town/unit_scheme.h"

namespace Ombrel::Engine {
namespace {

constexpr std::string_view PlatformName = "Android";
constexpr std::string_view MessagingTokenSetting = "fcm_token";

/// The game never writes a null here. Read as 0, one would take the player's level or hand out a reward again.
constexpr std::string_view NeverNullKeys[] = {"FacebookLogged",
                                              "FacebookRewardReceived",
                                              "GoogleLogged",
                                              "AppleLogged",
                                              "GameCenterLogged",
                                              "Level",
                                              "LastVisit",
                                              "CreateTime",
                                              "DailyRewardTaken",
                                              "TimeMomentToNextDailyReward",
                                              "TimeMomentToNextDailyUpdate",
                                              "LastRateLevel",
                                              "AvatarShow"};

/// A daily moment beyond the next midnight of every time zone was saved on a day when the clock was wrong.
void BringBackFarMoments(BasePlayerModel& player, const TimeManager& time) {
    const int midnight = time.LocalNextMidnight();
    // Added in 64 bits and then clamped, so that a clock close to the largest int cannot wrap
    // round to a small limit.
    const int latest = ClampToInt(std::int64_t{time.LocalTime()} + TimeManager::LongestWaitForMidnight);
    if (player.TimeMomentToNextDailyReward() > latest) player.SetTimeMomentToNextDailyReward(midnight);
    if (player.TimeMomentToNextDailyUpdate() > latest) player.SetTimeMomentToNextDailyUpdate(midnight);
}

}  // namespace

void BasePlayerModel::Setup() {
    BaseRuntimeModel::Setup();
    SetupAccounts();
    SetLevel(1);
    SetCurrentLanguage(_config->DefaultLang());
    NoteVisit();
    // Copied from the visit just noted, so that both hold the same moment.
    SetCreateTime(LastVisit());
    SetAvatar(_config->DefaultAvatar());
    SetAvatarShow(false);
    SetPlayerName(_config->DefaultPlayerName());
    SetSoundLevel(1);
    SetMusicLevel(1);
    SetDailyRewardTaken(0);
    SetTimeMomentToNextDailyReward(_time->LocalNextMidnight());
    SetLastGift(-1);
    SetMessagingToken(StoredMessagingToken());
    SetLocalNextMidnightUpdate();
}

void BasePlayerModel::SetupAccounts() {
    SetFacebookLogged(false);
    SetFacebookRewardReceived(false);
    SetGoogleLogged(false);
    SetAppleLogged(false);
    SetGameCenterLogged(false);
}

void BasePlayerModel::Initialize() {
    if (!HasData()) {
        // Fields not named here take the defaults of the scheme, so the level is 1.
        Replace({.CreateTime = _time->CurrentDateTime()});
        // A player whose first game ended before its first push has nothing on the server. Were only the visit pushed
        // now, the next start would read a profile without a level.
        SetKeyDirty(&Scheme::Level, Notify::No);
    }
    // Comes before the visit and the token are noted. It clears the former subscriptions, so a
    // second `Initialize` does not make a signal run its handler twice.
    Subscribe();
    NoteVisit();
    if (Data().OS != PlatformName) Set(&Scheme::OS, std::string(PlatformName), Notify::No);
    // An empty token in the settings does not wipe the one in the profile.
    if (std::string token = StoredMessagingToken(); !token.empty() && token != MessagingToken())
        SetMessagingToken(std::move(token));
}

void BasePlayerModel::Merge(Reader& from) {
    from.ForEach([](Reader& member) {
        if (member.IsNull() && Contains(NeverNullKeys, member.Key())) member.Refuse("a value");
    });
    BaseRuntimeModel::Merge(from);
    // The data just read may bring such a moment back, so the check has to follow the merge.
    BringBackFarMoments(*this, *_time);
}

void BasePlayerModel::Subscribe() {
    SignalBus& signals = Signals();
    _subscriptions.Clear();
    _subscriptions += signals.On<ReceiveFirebaseAppToken>([this](auto& signal) { SetMessagingToken(signal.Token); });
    _subscriptions += signals.On<OnMinutePassedSignal>([this] { NoteVisit(); });
    // With the clock corrected, a moment that looked near may turn out to be too far ahead.
    _subscriptions += signals.On<OnServerTimeUpdatedSignal>([this] { BringBackFarMoments(*this, *_time); });
    _subscriptions +=
        signals.On<ChangeLanguageSignal>([this](auto& signal) { _tasks.Start(ChangeLanguage(signal.LanguageKey)); });
    // Where the old texts stay in use while the new ones load, only this tells when the default name has changed.
    _subscriptions += signals.On<LanguageChangedSignal>([this] { FollowDefaultName(); });
}

void BasePlayerModel::FollowDefaultName() {
    // The flag still tells about the old texts. If the name was "Player" and the default is now
    // "Spieler", comparing afresh would take "Player" for a name of the player's own choice.
    if (std::string name = _config->DefaultPlayerName(); _hasDefaultName && !name.empty())
        SetPlayerName(std::move(name));
}

// The language is taken by value because the signal it came from may be gone when the coroutine
// resumes.
Task<> BasePlayerModel::ChangeLanguage(std::string language) {
    // The texts of the new language may still be loading.
    co_await Until([this] { return !_config->DefaultPlayerName().empty(); });
    // Has to come before `SetCurrentLanguage`, which refreshes the flag against the new default:
    // the old name would no longer match and would stay for good.
    FollowDefaultName();
    SetCurrentLanguage(std::move(language));
}

void BasePlayerModel::SetPlayerName(std::string name) {
    Data().PlayerName = std::move(name);
    // Refreshed before the key is marked, so that whoever hears of the change finds the flag
    // already right.
    NoteWhetherNameIsDefault();
    SetKeyDirty(&Scheme::PlayerName);
}

void BasePlayerModel::SetCurrentLanguage(std::string language) {
    NoteWhetherNameIsDefault();
    Set(&Scheme::CurrentLanguage, std::move(language));
}

void BasePlayerModel::SetAvatar(std::string avatar) {
    // Copied, because the signal below takes the string itself. Its handlers can already read the
    // new avatar from the model.
    Data().Avatar = avatar;
    Signals().Fire(AvatarPlayerChanged{std::move(avatar)});
    SetKeyDirty(&Scheme::Avatar);
}

void BasePlayerModel::SetFacebookLogged(bool isLogged) {
    Set(&Scheme::FacebookLogged, isLogged);
    if (!isLogged) SetFacebookId(std::nullopt);
}

std::string BasePlayerModel::DailyRewardType() const {
    return Data().DailyRewardType.empty() ? std::string(Scheme::FirstDailyRewardType) : Data().DailyRewardType;
}

void BasePlayerModel::SetLocalNextMidnightUpdate() { SetTimeMomentToNextDailyUpdate(_time->LocalNextMidnight()); }

void BasePlayerModel::IncreaseUnitCount(std::string_view unitId) {
    AddTo(Data().UnitsCount[unitId], 1);
    SetKeyDirty(&Scheme::UnitsCount);
}

void BasePlayerModel::DecreaseUnitCount(std::string_view unitId) {
    // Looked up with `Find`, as `[]` would add an entry for an unknown kind.
    int* count = Data().UnitsCount.Find(unitId);
    if (!count) return;
    AddTo(*count, -1);
    SetKeyDirty(&Scheme::UnitsCount);
}

void BasePlayerModel::NoteOwnedUnits(std::string_view unitId, int owned) {
    int& most = Data().MostUnits[unitId];
    // Only ever rises. With 3 noted, selling down to 2 leaves 3, so `IsNextUnitNew` is false for 2
    // owned and true again for 3.
    most = std::max(most, owned);
    SetKeyDirty(&Scheme::MostUnits);
}

void BasePlayerModel::SetUnitsCountFromDefault(const SharedList<UnitScheme>& units) {
    OrderedMap<std::string, int> counts;
    // Built from nothing, so kinds missing from `units` lose their count. `MostUnits` is left as
    // it was.
    for (const auto& unit : units) ++counts[unit->Id];
    Set(&Scheme::UnitsCount, std::move(counts));
}

void BasePlayerModel::IncreaseCollectedCollectionRewardCount(std::string_view collectionId) {
    AddTo(Data().CollectedCollectionReward[collectionId], 1);
    SetKeyDirty(&Scheme::CollectedCollectionReward);
}

void BasePlayerModel::NoteVisit() { SetLastVisit(_time->CurrentDateTime()); }

void BasePlayerModel::NoteWhetherNameIsDefault() {
    // Without the first test, an empty name would match a default whose texts have not loaded yet.
    _hasDefaultName = !PlayerName().empty() && PlayerName() == _config->DefaultPlayerName();
}

std::string BasePlayerModel::StoredMessagingToken() const { return _settings->GetString(MessagingTokenSetting); }

}  // namespace Ombrel::Engine
