// Logins, the account, and the prompts that come unasked.
#include "app/game_home.h"
#include "balance/engine/features/gifts_public_model.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "features/account/game/prompts/gifts_manager.h"
#include "features/account/game/prompts/level_prompts.h"
#include "features/account/game/prompts/update_game_manager.h"
#include "kit/base/files.h"
#include "kit/base/records/json.h"
#include "kit/device/network/http_client.h"
#include "net/engine/auth/auth_service.h"
#include "net/engine/auth/social_tokens.h"
#include "platform/engine/logins/i_social_adapter.h"
#include "server/database.h"
#include "server/local_server.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/progress/achievements_model.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

// ---- Logins

Finding IsLoggedIn(Story& story, Words&) {
    const bool isLoggedIn = story.Get<IFacebookAdapter>().IsLoggedIn();
    return {isLoggedIn, isLoggedIn ? "somebody is logged in" : "nobody is logged in"};
}
STORY_CONDITION("login", IsLoggedIn)

Finding IsTied(Story& story, Words&) {
    const SocialId& id = story.Get<BasePlayerModel>().FacebookId();
    return {id.has_value(), "the town's social id is " + id.value_or("none")};
}
STORY_CONDITION("tied", IsTied)

/// Reads the server's file from outside. The row's first column, or null.
Value AskServer(Story& story, Server::Database::Sql query, Value argument) {
    // Searches by file name below the game's root and asks the first database found, over a
    // connection of its own that lasts for this one query.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(story.Game().folder.Root()))
        if (entry.path().filename() == "towns.sqlite")
            return Server::Database(entry.path()).QueryOne(query, {argument});
    throw std::runtime_error("the server has no database");
}

void Impersonate(Story& story, Words& words) {
    const Value id = AskServer(story, "SELECT id FROM identities WHERE name = ?", words.Next("a person"));
    // Tells the game that this person has connected, without going through a login here. The 15
    // seconds that follow give the game time to act on it.
    story.Get<SignalBus>().Fire(SocialConnectedSignal{"FacebookId", id.AsText()});
    story.Game().RunSeconds(15);
}
STORY_VERB("impersonate", Impersonate)

void ForgeToken(Story& story, Words& words) {
    words.Require("token");
    // Kept under the same name by which IsLeaked looks for the token.
    SocialTokens().Keep("FacebookId", "0123456789abcdef0123456789abcdef");
}
STORY_VERB("forge", ForgeToken)

Finding IsLeaked(Story& story, Words& words) {
    // Holds when a secret is found, so a story that wants none has to expect the opposite.
    const std::array secrets{words.Next("the secret word"), SocialTokens().Find("FacebookId")};
    for (const auto& entry : std::filesystem::recursive_directory_iterator(story.Game().folder.Root())) {
        // Each file is read whole and searched as raw bytes, whatever its format. Folders and
        // files that cannot be read count as empty.
        const std::string bytes = entry.is_regular_file() ? Files().Read(entry.path()).value_or("") : "";
        if (std::ranges::any_of(secrets, [&](const std::string& secret) { return bytes.contains(secret); }))
            return {true, entry.path().string() + " holds the word or the token"};
    }
    return {false, "no file holds the word or the token"};
}
STORY_CONDITION("leaked", IsLeaked)

// ---- The account

Finding IsAchieved(Story& story, Words& words) {
    const int points = story.Get<AchievementsModel>().GetPoints(words.Integer());
    return {words.Compared().Holds(points), Format("it has {0} points", points)};
}
STORY_CONDITION("achieved", IsAchieved)

Finding IsAccount(Story& story, Words& words) {
    const int id = story.Get<AuthService>().UserId();
    return {words.Compared().Holds(id), Format("account {0} is played", id)};
}
STORY_CONDITION("account", IsAccount)

Finding IsOnServer(Story& story, Words& words) {
    // AskServer returns a single column, so both counts are added up in the query. One account
    // with three models gives 4; the condition fails only when neither table has a row left.
    const Value rows = AskServer(
        story,
        "SELECT (SELECT count(*) FROM accounts WHERE id = ?1) + (SELECT count(*) FROM models WHERE account = ?1)",
        words.Integer());
    return {rows.AsInteger() > 0, Format("the server has {0} rows of it", rows.AsInteger())};
}
STORY_CONDITION("registered", IsOnServer)

void WelcomeGuests(Story& story, Words& words) {
    // Registers the guests straight at the server, one after another, without touching the player
    // of this game. Each may take up to 10 seconds, and the first refusal ends the story.
    const std::string address = story.Get<GameHome>().OwnServer()->Url() + "user/register";
    for (int guest = words.Integer(); guest > 0; --guest)
        if (!story.Get<IHttpClient>().SendAndWait({"POST", address, {}, "{}"}, std::chrono::seconds(10)).IsSuccess())
            throw std::runtime_error("the server takes no more of them");
}
STORY_VERB("guests", WelcomeGuests)

void RefuseDeletion(Story& story, Words& words) {
    words.Require("deletion");
    // Answers each request to delete the profile with a no. The handler is detached, so it stays
    // in force after the verb.
    story.Get<SignalBus>().On<DeleteProfileSignal>([](auto& request) { request.Result(false); }).Detach();
}
STORY_VERB("refuse", RefuseDeletion)

// ---- Prompts

void MarkPrompts(BasePlayerModel& player, int mark) {
    // The mark stands where a level is otherwise noted, and both prompts get the same:
    // `LevelPrompt::Answered` from PrepareAnsweredPrompts, 0 from RevivePrompts.
    player.SetLastRateLevel(mark);
    player.SetLastJoinToGroupLevel(mark);
}

// Marks both prompts as answered already. A story that is about them takes this back with
// `prompts`.
void PrepareAnsweredPrompts(GameDriver& game, int) { MarkPrompts(game.Get<BasePlayerModel>(), LevelPrompt::Answered); }
PREPARED_PART("60 prompts", PrepareAnsweredPrompts)

void RevivePrompts(Story& story, Words&) { MarkPrompts(story.Get<BasePlayerModel>(), 0); }
STORY_VERB("prompts", RevivePrompts)

void Reach(Story& story, Words& words) {
    words.Require("level");
    const int level = words.Integer();
    // The level is set before the signal, so that listeners who ask the player find the new one.
    // Levels in between are skipped: from 3 to 10 there is one signal, with 10.
    story.Get<BasePlayerModel>().SetLevel(level);
    story.Get<SignalBus>().Fire(LevelUpSignal{level});
    story.Game().RunSeconds(1);
    story.Game().Settle();
}
STORY_VERB("reach", Reach)

void HandOut(Story& story, Words& words) {
    // Parsed right away, so a malformed list fails at this verb and not at a later start.
    const auto list = ParseJson<std::vector<GiftPublicScheme>>(words.Next("a list of gifts")).value();
    GameDriver& game = story.Game();
    // Holds the list by value, as it runs long after this verb has returned.
    const auto publish = [&game, list] {
        // With them stay the prizes, which the server adds.
        const auto gifts = std::make_shared<GiftsPublicScheme>(game.Get<GiftsPublicModel>().Content());
        // A gift whose id is already there is replaced, the others stay.
        for (const GiftPublicScheme& gift : list) gifts->Set(gift.Id, gift);
        game.Get<GiftsPublicModel>().Update(gifts);
    };
    // Takes effect from the next opening on. Each opening registers anew on the signal bus, and
    // the gifts are added once the data has arrived, to whatever the model holds by then.
    game.Opened.On([&game, publish] { game.Get<SignalBus>().On<PushDataSuccessSignal>(publish).Detach(); }).Detach();
}
STORY_VERB("handout", HandOut)

void Publish(Story& story, Words& words) {
    const AppVersion inStore = AppVersion::Parse(words.Next("a version")).value();
    // With `forced`, the least version allowed is the one in the store; otherwise it is a default
    // version.
    const AppVersion least = words.Take("forced") ? inStore : AppVersion();
    Container& container = story.Get<Container>();
    // A type of its own, so that the container can keep this scope apart from others. It holds the
    // check, which may outlast the verb.
    struct Check : TaskScope {};
    if (!container.Has<Check>()) container.Bind<Check>();
    container.Get<Check>().Start(story.Get<UpdateGameManager>().CheckVersion(least, inStore));
    story.Game().Settle();
}
STORY_VERB("publish", Publish)

void NoteUpdate(Story& story, Words& words) {
    words.Require("from");
    // Changes only the version noted with the player, not that of the running program.
    story.Get<BasePlayerModel>().SetAppVersion(words.Next("a version"));
}
STORY_VERB("updated", NoteUpdate)

}  // namespace
}  // namespace Ombrel::Tuppet
