/*
 * Lays out the player's profile as it is stored. The initial values here are those of a newly made
 * state, and `BasePlayerModel` reads and changes the fields through its accessors and decides
 * which of them need special care.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "kit/base/date_time.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// The id of an account at a social service; none while there is no such account.
using SocialId = std::optional<std::string>;

/// `BasePlayerModel` tells what the fields mean.
struct PlayerScheme {
    // Both the starting value of `DailyRewardType` and what the model gives in place of an empty
    // one.
    static constexpr std::string_view FirstDailyRewardType = "first";

    std::string InviteLink;
    std::string AppVersion;
    std::string OS;
    std::string PlayerName;
    SocialId FacebookId;
    SocialId GoogleId;
    SocialId AppleId;
    SocialId GameCenterId;
    bool FacebookLogged = false;
    bool FacebookRewardReceived = false;
    bool GoogleLogged = false;
    bool AppleLogged = false;
    bool GameCenterLogged = false;
    std::string MessagingToken;
    // The model's `BlankScheme` sets 0 instead, so that `IsReady` can tell a pulled state that
    // came without a level.
    int Level = 1;
    DateTime LastVisit;
    DateTime CreateTime;
    std::string CurrentLanguage;
    float SoundLevel = 0;
    float MusicLevel = 0;
    int DailyRewardTaken = 0;
    // Braces are needed: a string view does not turn into a string implicitly.
    std::string DailyRewardType{FirstDailyRewardType};
    int TimeMomentToNextDailyReward = 0;
    int TimeMomentToNextDailyUpdate = 0;
    int LastRateLevel = 0;
    OrderedMap<std::string, int> UnitsCount;
    // Unlike `UnitsCount`, this does not go down when a unit is sold.
    OrderedMap<std::string, int> MostUnits;
    std::vector<std::string> DisabledNotifications;
    std::string Avatar;
    bool AvatarShow = false;
    OrderedMap<std::string, int> CollectedCollectionReward;
    std::vector<std::string> ShownAlertItemsInfo;
    int LastGift = 0;
    int LastPrize = -1;
    std::vector<int> GiftsAhead;
    bool PayingUser = false;
    int LastJoinLvl = 0;
};
// A field left out of this list would not be stored.
RECORD(PlayerScheme, InviteLink, AppVersion, OS, PlayerName, FacebookId, GoogleId, AppleId, GameCenterId,
       FacebookLogged, FacebookRewardReceived, GoogleLogged, AppleLogged, GameCenterLogged, MessagingToken, Level,
       LastVisit, CreateTime, CurrentLanguage, SoundLevel, MusicLevel, DailyRewardTaken, DailyRewardType,
       TimeMomentToNextDailyReward, TimeMomentToNextDailyUpdate, LastRateLevel, UnitsCount, MostUnits,
       DisabledNotifications, Avatar, AvatarShow, CollectedCollectionReward, ShownAlertItemsInfo, LastGift, LastPrize,
       GiftsAhead, PayingUser, LastJoinLvl)

}  // namespace Ombrel::Engine
