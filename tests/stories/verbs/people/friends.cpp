// Friends: a second game on the same server, the server's own neighbours, and answers that get lost.
#include <condition_variable>
#include <future>
#include <thread>

#include "app/game_home.h"
#include "flow/engine/friends/friends_manager.h"
#include "kit/device/network/url.h"
#include "net/engine/socket/socket_service.h"
#include "server/local_server.h"
#include "state/engine/friends/friend_private_save_model.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/friends/friends_treasure_private_model.h"
#include "state/engine/player/base_player_model.h"
#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

Server::LocalServer& ServerOf(Story& story) { return *story.Get<GameHome>().OwnServer(); }

/// A frame waits for answers but not for pushes. Those that were sent before an answer have come with it.
void HearPushes(Story& story) {
    if (!story.Game().IsRunning() || !story.Get<SocketService>().Connected()) return;
    story.Get<SocketService>().SendRequest<Value>("Broadcast/NotifyFriends", Value::Map(), nullptr, false);
    story.Game().RunFrames(3);
}

// ---- A second game

/// A game has its thread to itself, so the second lives on another. Only one of the two runs at any time.
class SecondGame {
public:
    explicit SecondGame(StoryOptions options) {
        Do([&] { _story.emplace(options); });
    }

    ~SecondGame() {
        Do([this] { _story.reset(); });
    }

    /// The same server under another name, as after it has moved.
    void CallServer(std::string host) { _host = std::move(host); }

    Result<> Play(const std::string& line, const std::string& server) {
        Result<> outcome;
        Do([&] {
            MoveTo(ReplaceAll(server, "127.0.0.1", _host));
            HearPushes(*_story);
            // The first story hears the whole log, and knows what is allowed in it.
            _story->GetLog().TakeFaults();
            outcome = _story->PlayLine(line);
        });
        return outcome;
    }

private:
    /// Each run of the first game has its server at another address, after which a player's folder is named.
    void MoveTo(const std::string& server) {
        GameDriver& game = _story->Game();
        const std::string before = std::exchange(game.options.Server, server);
        if (before.empty() || Url::Parse(before)->Port == Url::Parse(server)->Port) return;
        const auto folderAt = [&](const std::string& address) {
            return game.options.DataFolder / Format("player@{0}", Url::Parse(address)->Authority());
        };
        std::filesystem::rename(folderAt(before), folderAt(server));
    }

    void Do(std::function<void()> work) {
        std::packaged_task<void()> task(std::move(work));
        std::future<void> done = task.get_future();
        {
            const std::scoped_lock lock(_lock);
            _next = std::move(task);
        }
        _hasWork.notify_one();
        done.get();
    }

    void Serve(std::stop_token stop) {
        std::unique_lock lock(_lock);
        while (_hasWork.wait(lock, stop, [this] { return _next.valid(); })) std::exchange(_next, {})();
    }

    std::string _host = "127.0.0.1";
    std::optional<Story> _story;
    std::mutex _lock;
    std::condition_variable_any _hasWork;
    std::packaged_task<void()> _next;
    std::jthread _thread{[this](std::stop_token stop) { Serve(stop); }};
};

void Beside(Story& story, Words& words) {
    // Left to the end of the program where a story fails.
    static SecondGame* second = nullptr;
    if (words.Take("ends")) return delete std::exchange(second, nullptr);
    if (!second) {
        StoryOptions options = story.Options();
        options.File.replace_filename(options.File.stem().string() + "-beside");
        options.Language = story.Game().language;
        options.OnLine = {};
        second = new SecondGame(std::move(options));
    }
    if (words.Take("address")) return second->CallServer(words.Next("a name of this machine"));

    std::string line;
    while (!words.AtEnd()) line += Format("'{0}' ", words.Next("a word"));
    if (const Result<> played = second->Play(line, ServerOf(story).Url()); !played)
        throw std::runtime_error(played.error());
    HearPushes(story);
}
STORY_VERB("beside", Beside)

// ---- The server

void LetNeighboursAct(Story& story, Words&) {
    ServerOf(story).DoDueWork();
    HearPushes(story);
    story.Game().Settle();
}
STORY_VERB("neighbours", LetNeighboursAct)

void LoseAnswer(Story& story, Words& words) {
    story.GetLog().ForgiveNetwork(true);
    ServerOf(story).SetFaults({.Kind = Server::Fault::LostAnswer, .PathPrefix = words.Next("an event")});
}
STORY_VERB("lose", LoseAnswer)

// ---- The player

void Rename(Story& story, Words& words) { story.Get<BasePlayerModel>().SetPlayerName(words.Next("a name")); }
STORY_VERB("rename", Rename)

/// Stacks the deck of the digging: `chest` or `empty` for each card.
void StackDeck(Story& story, Words& words) {
    std::vector<bool> deck;
    while (!words.AtEnd()) deck.push_back(words.Next("a card") == "chest");
    story.Get<FriendsTreasurePrivateModel>().SetTreasureDeck(std::move(deck));
}
STORY_VERB("deck", StackDeck)

Finding HasFriends(Story& story, Words& words) {
    if (!story.Get<FriendsManager>().Ready()) return {false, "the friends have not been pulled"};
    const FriendsPrivateModel& model = story.Get<FriendsPrivateModel>();
    const FriendsSchema& lists = model.Data();
    const auto count = words.Take("in")      ? std::ssize(lists.In)
                       : words.Take("out")   ? std::ssize(lists.Out)
                       : words.Take("gifts") ? std::ssize(lists.Gifts)
                       : words.Take("paid")  ? story.Get<FriendPrivateSaveModel>().GiftsPaid()
                       : words.Take("asked") ? std::ssize(lists.Help)
                       : words.Take("calling")
                           ? std::ranges::count_if(model.HelpCollection(), &ProfileHelpSchema::IsCalling)
                           : std::ssize(lists.Friends);
    return {words.Compared().Holds(count), Format("there are {0}", count)};
}
STORY_CONDITION("friends", HasFriends)

}  // namespace
}  // namespace Ombrel::Tuppet
