#pragma once

#include "kit/base/wiring/event.h"
#include "state/engine/base_runtime_model.h"
#include "state/engine/player/level_available.h"
#include "state/engine/player/player_scheme.h"
#include "state/engine/stored_forms.h"

namespace Ombrel::Kit {
class SettingsStore;
}

namespace Ombrel::Engine {

class IMainConfig;
class TimeManager;
struct UnitScheme;

/// The player's profile. It notes the time of the visit every minute, so a push is asked for at least that often.
class BasePlayerModel : public BaseRuntimeModel<PlayerScheme>, public ILevelAvailable {
public:
    std::string_view DataName() const override { return "player"; }
    void Setup() override;
    void Initialize() override;

    /// Refuses a null in place of the level, a flag of the accounts, a date or the bookkeeping of rewards.
    void Merge(Reader& from) override;

    /// False while there is no state, or a pulled one without a level: such a state is not worth saving.
    bool IsReady() const { return HasData() && Level() > 0; }

    int Level() const override { return Data().Level; }
    void SetLevel(int level) { Set(&Scheme::Level, level); }

    // What others see

    const std::string& PlayerName() const { return Data().PlayerName; }
    void SetPlayerName(std::string name);
    /// Whether the player has kept the default name, which then follows the language.
    bool DefaultPlayerNameNeedLocalization() const { return _hasDefaultName; }

    const std::string& Avatar() const { return Data().Avatar; }
    void SetAvatar(std::string avatar);
    bool AvatarShow() const { return Data().AvatarShow; }
    void SetAvatarShow(bool isShown) { Set(&Scheme::AvatarShow, isShown); }
    const std::string& InviteLink() const { return Data().InviteLink; }
    void SetInviteLink(std::string link) { Set(&Scheme::InviteLink, std::move(link)); }

    DateTime LastVisit() const { return Data().LastVisit; }
    void SetLastVisit(DateTime time) { Set(&Scheme::LastVisit, time); }
    DateTime CreateTime() const { return Data().CreateTime; }
    void SetCreateTime(DateTime time) { Set(&Scheme::CreateTime, time); }

    // Accounts

    /// Logging out of Facebook also forgets its id.
    bool FacebookLogged() const { return Data().FacebookLogged; }
    void SetFacebookLogged(bool isLogged);
    const SocialId& FacebookId() const { return Data().FacebookId; }
    void SetFacebookId(SocialId id) { Set(&Scheme::FacebookId, std::move(id)); }
    bool FacebookRewardReceived() const { return Data().FacebookRewardReceived; }
    void SetFacebookRewardReceived(bool isReceived) { Set(&Scheme::FacebookRewardReceived, isReceived); }

    bool GoogleLogged() const { return Data().GoogleLogged; }
    void SetGoogleLogged(bool isLogged) { Set(&Scheme::GoogleLogged, isLogged); }
    const SocialId& GoogleId() const { return Data().GoogleId; }
    void SetGoogleId(SocialId id) { Set(&Scheme::GoogleId, std::move(id)); }

    bool AppleLogged() const { return Data().AppleLogged; }
    void SetAppleLogged(bool isLogged) { Set(&Scheme::AppleLogged, isLogged); }
    const SocialId& AppleId() const { return Data().AppleId; }
    void SetAppleId(SocialId id) { Set(&Scheme::AppleId, std::move(id)); }

    bool GameCenterLogged() const { return Data().GameCenterLogged; }
    void SetGameCenterLogged(bool isLogged) { Set(&Scheme::GameCenterLogged, isLogged); }
    const SocialId& GameCenterId() const { return Data().GameCenterId; }
    void SetGameCenterId(SocialId id) { Set(&Scheme::GameCenterId, std::move(id)); }

    // The device and the settings

    const std::string& AppVersion() const { return Data().AppVersion; }
    void SetAppVersion(std::string version) { Set(&Scheme::AppVersion, std::move(version)); }
    const std::string& MessagingToken() const { return Data().MessagingToken; }
    void SetMessagingToken(std::string token) { Set(&Scheme::MessagingToken, std::move(token)); }
    const std::string& CurrentLanguage() const { return Data().CurrentLanguage; }
    void SetCurrentLanguage(std::string language);

    float SoundLevel() const { return Data().SoundLevel; }
    void SetSoundLevel(float volume) { Set(&Scheme::SoundLevel, volume); }
    float MusicLevel() const { return Data().MusicLevel; }
    void SetMusicLevel(float volume) { Set(&Scheme::MusicLevel, volume); }

    const std::vector<std::string>& DisabledNotifications() const { return Data().DisabledNotifications; }
    void SetDisabledNotifications(std::vector<std::string> ids) { Set(&Scheme::DisabledNotifications, std::move(ids)); }

    // Daily rewards and gifts. The moments are seconds of the local clock.

    int DailyRewardTaken() const { return Data().DailyRewardTaken; }
    void SetDailyRewardTaken(int taken) { Set(&Scheme::DailyRewardTaken, taken); }
    /// Never empty.
    std::string DailyRewardType() const;
    void SetDailyRewardType(std::string type) { Set(&Scheme::DailyRewardType, std::move(type)); }

    int TimeMomentToNextDailyReward() const { return Data().TimeMomentToNextDailyReward; }
    void SetTimeMomentToNextDailyReward(int moment) { Set(&Scheme::TimeMomentToNextDailyReward, moment); }
    int TimeMomentToNextDailyUpdate() const { return Data().TimeMomentToNextDailyUpdate; }
    void SetTimeMomentToNextDailyUpdate(int moment) { Set(&Scheme::TimeMomentToNextDailyUpdate, moment); }
    void SetLocalNextMidnightUpdate();

    int LastGift() const { return Data().LastGift; }
    void SetLastGift(int gift) { Set(&Scheme::LastGift, gift); }
    /// -1 in a town that remembers the gift alone, whichever of the two came last.
    int LastPrize() const { return Data().LastPrize; }
    void SetLastPrize(int prize) { Set(&Scheme::LastPrize, prize); }
    /// Gifts and prizes that count as taken, though a clock that was wrong, then or later, has put their day ahead.
    const std::vector<int>& GiftsAhead() const { return Data().GiftsAhead; }
    void SetGiftsAhead(std::vector<int> ids) { Set(&Scheme::GiftsAhead, std::move(ids)); }

    // The levels at which the player was last asked to rate the game, and to join its group

    int LastRateLevel() const { return Data().LastRateLevel; }
    void SetLastRateLevel(int level) { Set(&Scheme::LastRateLevel, level); }
    int LastJoinToGroupLevel() const { return Data().LastJoinLvl; }
    void SetLastJoinToGroupLevel(int level) { Set(&Scheme::LastJoinLvl, level); }

    // Counters

    int GetUnitsCount(std::string_view unitId) const { return Data().UnitsCount.GetOr(unitId); }
    void IncreaseUnitCount(std::string_view unitId);
    /// Does nothing for a kind that was never counted.
    void DecreaseUnitCount(std::string_view unitId);
    /// Before one of the units that the player owns, on the map and in storage, goes for good.
    void NoteOwnedUnits(std::string_view unitId, int owned);
    /// Whether one more than these would be more than there ever were. Only such a copy pays what building it gives, so
    /// that nothing is gained by selling one and buying it again.
    bool IsNextUnitNew(std::string_view unitId, int owned) const { return owned >= Data().MostUnits.GetOr(unitId); }
    /// Counts anew, from these units.
    void SetUnitsCountFromDefault(const SharedList<UnitScheme>& units);

    int GetCollectedCollectionRewardCount(std::string_view collectionId) const {
        return Data().CollectedCollectionReward.GetOr(collectionId);
    }
    void IncreaseCollectedCollectionRewardCount(std::string_view collectionId);

protected:
    Scheme BlankScheme() const override { return {.Level = 0}; }
    void OnDataReplaced() override { NoteWhetherNameIsDefault(); }

private:
    void SetupAccounts();
    void Subscribe();
    void NoteVisit();
    void NoteWhetherNameIsDefault();
    void FollowDefaultName();
    std::string StoredMessagingToken() const;
    Task<> ChangeLanguage(std::string language);

    Inject<IMainConfig> _config;
    Inject<TimeManager> _time;
    Inject<SettingsStore> _settings;
    bool _hasDefaultName = false;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
