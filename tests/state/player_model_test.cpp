/*
 * Checks the player's profile from its first creation through pulls, changes of language and the
 * passing of time. The model listens to signals, so most tests fire one, step some frames and then
 * read the profile. A default name comes from the translations and has to be told apart from a
 * name the player chose. The last test covers the small profile record on its own, without the
 * fixture.
 */
#include "state/game/player_model.h"

#include "core/engine/signals/sync_signals.h"
#include "core/engine/time/time_manager.h"
#include "state/engine/player/profile_schema.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Gives the same text for every key, so the default name is whatever the test has set last.
struct OneText : ITextSource {
    explicit OneText(std::string text) : Text(std::move(text)) {}
    std::string Translate(std::string_view, const std::vector<std::string>&) const override { return Text; }

    std::string Text;
};

class Player : public StateTest {
protected:
    Player() { SetDefaultName("Farmer"); }

    void SetDefaultName(std::string name) { translations.Use(std::make_shared<OneText>(std::move(name))); }

    /// The new texts take a few frames to load.
    void ChangeLanguage(std::string language, std::string defaultName) {
        // The empty text stands for the gap in which the old language is gone and the new one has
        // not arrived. The name is set only after three frames, so the model has to wait for it
        // and not settle for an empty name.
        SetDefaultName("");
        signals.Fire(ChangeLanguageSignal{std::move(language)});
        Step(3);
        SetDefaultName(std::move(defaultName));
        Step(2);
    }

    PlayerModel& player = Get<PlayerModel>();
};

TEST_F(Player, StartsWithAProfileThatIsReadyToPush) {
    const auto& avatars = Heard<AvatarPlayerChanged>();
    // Has to be set before InitializeAsync, which takes the language over into the new profile.
    device.Language = "ru";
    EXPECT_FALSE(player.IsReady());
    Await(Provider().InitializeAsync());

    EXPECT_TRUE(player.IsReady());
    EXPECT_THAT(
        player.Dirty().Keys(),
        ElementsAre("FacebookLogged", "FacebookId", "FacebookRewardReceived", "GoogleLogged", "AppleLogged",
                    "GameCenterLogged", "Level", "CurrentLanguage", "LastVisit", "CreateTime", "Avatar", "AvatarShow",
                    "PlayerName", "SoundLevel", "MusicLevel", "DailyRewardTaken", "TimeMomentToNextDailyReward",
                    "LastGift", "MessagingToken", "TimeMomentToNextDailyUpdate"));
    EXPECT_EQ(player.CurrentLanguage(), "ru");
    ASSERT_EQ(avatars.size(), 1u);
    EXPECT_EQ(avatars[0].AvatarKey, "default_avatar");
    // A field without a value is still sent, as null.
    EXPECT_THAT(Push(), HasSubstr(R"("FacebookId":null)"));
}

TEST_F(Player, IsNotReadyWithAPulledProfileThatHasNoLevel) {
    // The name alone does not make the profile ready: without a level even level 1 is unavailable.
    // An empty DailyRewardType reads as "first".
    StartWith(R"({"player":{"PlayerName":"Ann","DailyRewardType":""}})");
    EXPECT_FALSE(player.IsReady());
    EXPECT_FALSE(player.IsAvailableLevel(1));
    EXPECT_EQ(player.DailyRewardType(), "first");
}

TEST_F(Player, RefusesANullThatWouldCostProgress) {
    // Null is accepted for a name, a gift or a units count, but refused for the three keys below.
    // The refused pulls must leave level 9 as it was.
    StartWith(R"({"player":{"Level":9,"PlayerName":null,"LastGift":null,"UnitsCount":null}})");
    for (const char* key : {"Level", "FacebookRewardReceived", "CreateTime"})
        EXPECT_THROW(Pull(Format(R"({{"player":{{"{0}":null}}}})", key)), std::runtime_error) << key;
    EXPECT_EQ(player.Level(), 9);
    // What the model writes itself must never be refused on the way back.
    EXPECT_NO_THROW(Pull(ToJson(Value(Value::Map{{"player", player.Serialize()}}))));
}

TEST_F(Player, KeepsALevelWhenTheFirstGameWasNeverPushed) {
    StartWith("{}");
    Pull(Push());
    EXPECT_EQ(player.Level(), 1);
}

TEST_F(Player, HasTheDefaultNameFollowEveryChangeOfLanguage) {
    StartNewPlayer();
    ChangeLanguage("de", "Bauer");
    EXPECT_EQ(player.PlayerName(), "Bauer");

    // The pulled name equals the default of the current language, so it still counts as a default
    // and becomes "Fermier" next. "Ann" matches no default and stays.
    Pull(R"({"player":{"Level":2,"PlayerName":"Bauer"}})");
    ChangeLanguage("fr", "Fermier");
    EXPECT_EQ(player.PlayerName() + player.CurrentLanguage(), "Fermierfr");

    player.SetPlayerName("Ann");
    ChangeLanguage("en", "Farmer");
    EXPECT_EQ(player.PlayerName() + player.CurrentLanguage(), "Annen");
}

TEST_F(Player, HasTheDefaultNameFollowTextsThatComeLate) {
    StartNewPlayer();
    signals.Fire(ChangeLanguageSignal{"de"});
    Step(3);
    SetDefaultName("Bauer");
    // No frame passes after this signal, so the name has to change while it is handled.
    signals.Fire(LanguageChangedSignal{"de"});
    EXPECT_EQ(player.PlayerName(), "Bauer");
}

TEST_F(Player, NotesTheVisitOnceAMinuteAndTheMessagingToken) {
    StartNewPlayer();
    // Stored before the pull, which picks the token up; a token from the signal then replaces it.
    settings.SetString("fcm_token", "stored");
    Pull("{}");
    EXPECT_EQ(player.MessagingToken(), "stored");
    signals.Fire(ReceiveFirebaseAppToken{"fresh"});
    EXPECT_EQ(player.MessagingToken(), "fresh");

    const auto& pushes = Heard<PushDataSignal>();
    Step(60, 1);
    EXPECT_EQ(pushes.size(), 1u);
    EXPECT_EQ(player.LastVisit(), Get<TimeManager>().CurrentDateTime());
}

TEST(Profile, TakesOverWhatIsGivenAndLetsNoNameOpenATag) {
    ProfileSchema profile{34, "Ann", "fox", 7, DateTime(2027, 1, 1)};
    profile.Update({.Avatar = "owl"});
    EXPECT_EQ(profile.ToText(),
              "[UserId: 34, PlayerName: Ann, Avatar: owl, Level: 7, LastVisit: 2027-01-01T00:00:00Z]");

    profile.Update({.PlayerName = "<size=900>Bo"});
    // Dropping the "<" turns the player's tag into plain text, while the tags added around the id
    // still work. UserId 34 appears as 10, the way 34 is written in base 34.
    EXPECT_EQ(profile.FullName(), "size=900>Bo<alpha=#CC>#10<alpha=#FF>");
}

}  // namespace
}  // namespace Ombrel::Tuppet
