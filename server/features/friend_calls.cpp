// What players ask about each other, and do with each other. The rules are in ../friends.
#include "kit/base/log.h"
#include "server/friends/stand_in_neighbours.h"
#include "server/neighbours.h"
#include "server/server_feature.h"

namespace Ombrel::Server {
namespace {

using List = Value::List;
using Outcome = FriendBook::Outcome;

// Says where help is wanted, but not in whose town; the handlers pass that separately, as the
// caller or as the friend.
HelpPlace PlaceIn(const Value& data) {
    return {Member<std::string>(data, "LocationId"), Member<int>(data, "InstanceId"), Member<int>(data, "Index")};
}

// Not every request names the other player like this: "Friends/TakeGift" has "UserId", and the
// call for a location has "friendId".
int FriendIn(const Value& data) { return Member<int>(data, "FriendId"); }

// Takes requests over HTTP and the socket and hands them to the FriendBook. The neighbours played
// by the game work on that same book, so it is built before them.
class FriendCalls : public ServerFeature {
    void Install(Api& api) override {
        _api = &api;
        _book.emplace(api);
        _standIns.emplace(api, *_book);
        _subscriptions += api.AllAccounts().Leaving.On([this](int userId) { _book->Forget(userId); });
        // The neighbours act as time passes, without a request from any player.
        _subscriptions += api.TimePassed.On([this] { _api->Events().Change([this] { _standIns->Act(); }); });

        api.On("GET", "/friends/get", [this](Api&, const Call& call) { return Friends(call.Caller); });
        api.On("GET", "/friends/possible", [this](Api&, const Call& call) { return PossibleFriends(call.Caller); });
        api.On("POST", "/friends/location", [this](Api&, const Call& call) { return Location(call); });
        InstallFriendship();
        InstallGiftsAndHelp();
    }

    void InstallFriendship() {
        On("Friends/AddByHash", [this](int caller, const Value& data) {
            // A code that yields no user is not refused here: it goes on as user 0, and
            // SendRequest gives the answer.
            const int found = UserOfFriendCode(Member<std::string>(data, "Hash")).value_or(0);
            return _book->SendRequest(caller, found, "Friends/OnAddByHash");
        });
        On("Friends/SendRequest", [this](int caller, const Value& data) {
            return _book->SendRequest(caller, FriendIn(data), "Friends/OnSendRequest");
        });
        OnWithFriend("Friends/AcceptRequest", &FriendBook::AcceptRequest);
        OnWithFriend("Friends/RejectRequest", &FriendBook::RejectRequest);
        OnWithFriend("Friends/CancelRequest", &FriendBook::CancelRequest);
        OnWithFriend("Friends/Remove", &FriendBook::Remove);
        // Goes to the events directly, since the On of this class only registers what is not
        // repeatable.
        _api->Events().OnRepeatable("Broadcast/NotifyFriends",
                                    [this](int caller, const Value& data) { return _book->Notify(caller, data); });
    }

    void InstallGiftsAndHelp() {
        OnWithFriend("Friends/SendGift", &FriendBook::SendGift);
        On("Friends/TakeGift",
           [this](int caller, const Value& data) { return _book->TakeGift(caller, Member<int>(data, "UserId")); });
        On("Friends/RequestHelp", [this](int caller, const Value& data) {
            return _book->RequestHelp(caller, PlaceIn(data), data["UnitData"]);
        });
        On("Friends/RejectHelp",
           [this](int caller, const Value& data) { return _book->RejectHelp(caller, PlaceIn(data)); });
        On("Friends/SendHelp",
           [this](int caller, const Value& data) { return _book->SendHelp(caller, FriendIn(data), PlaceIn(data)); });
        On("Friends/ReceiveHelp",
           [this](int caller, const Value& data) { return _book->ReceiveHelp(caller, PlaceIn(data)); });
    }

    void On(std::string eventName, SocketEvents::Handler deed) {
        _api->Events().On(std::move(eventName), std::move(deed));
    }

    // Fits only deeds that take the caller and then the friend, both as plain ids. Those that need
    // a place or other data have handlers of their own.
    void OnWithFriend(std::string eventName, Outcome (FriendBook::*deed)(int, int)) {
        On(std::move(eventName),
           [this, deed](int caller, const Value& data) { return std::invoke(deed, *_book, caller, FriendIn(data)); });
    }

    /// Real players first.
    std::vector<int> Suggested(int caller) {
        std::vector<int> ids = SuggestedPlayers(_api->AllProfiles(), caller, _api->Now());
        for (const StandIn& neighbour : Neighbours()) ids.push_back(neighbour.UserId);
        const std::vector<int> friends = _book->FriendsOf(caller);
        // Friends are taken out after the neighbours were added, so a neighbour who became a
        // friend is no longer suggested either. With players 5 and 8, neighbours 901 and 902, and
        // friends 8 and 901, this leaves 5 and 902.
        std::erase_if(ids, [&](int id) { return std::ranges::count(friends, id) > 0; });
        return ids;
    }

    // A template because the ids come as a vector or as a set. The profiles keep the order of the
    // ids, which for a vector of suggestions means real players first.
    template <class Ids>
    List Profiles(int caller, const Ids& ids) {
        List profiles;
        for (const int id : ids) profiles.push_back(_book->ProfileFor(caller, id));
        return profiles;
    }

    Reply Friends(int caller) {
        const std::vector<int> suggested = Suggested(caller);
        Value::Map record = _book->RecordOf(caller);
        // Only ids here, unlike in PossibleFriends, where "Possible" holds whole profiles. The
        // profiles that belong to these ids are in "Profiles" of the same answer.
        record.Set("Possible", ToValue(suggested));
        record.Set("PossibleTime", SuggestionDate(_api->Now()));

        // A set, so that somebody who is both suggested and an acquaintance is sent once: 5 and 9
        // with 7 and 9 give 5, 7 and 9.
        std::set<int> known(suggested.begin(), suggested.end());
        for (const int id : _book->AcquaintancesOf(caller)) known.insert(id);
        List help;
        // One list for each friend who has requests that concern the caller. Friends without any
        // are left out, so a place in "Help" does not match a place among the friends.
        for (const int id : _book->FriendsOf(caller))
            if (List requests = _book->HelpRequestsOf(id, caller); !requests.empty())
                help.push_back(std::move(requests));
        return JsonReply({{"Friends", record}, {"Profiles", Profiles(caller, known)}, {"Help", help}});
    }

    Reply PossibleFriends(int caller) {
        return JsonReply(
            {{"PossibleTime", SuggestionDate(_api->Now())}, {"Possible", Profiles(caller, Suggested(caller))}});
    }

    Reply Location(const Call& call) {
        const int ownerId = call.Member<int>("friendId");
        // Neighbours come first, since their towns are made by StandInNeighbours and not looked up
        // among the saved states. "locationId" plays no part for them.
        if (const StandIn* neighbour = FindStandIn(ownerId)) return JsonReply(_standIns->TownOf(*neighbour));
        return JsonReply(LocationOf(_api->States(), ownerId, call.Member<std::string>("locationId")));
    }

    Api* _api = nullptr;
    std::optional<FriendBook> _book;
    std::optional<StandInNeighbours> _standIns;
    // Declared after the book and the neighbours, and so destroyed before them: its callbacks use
    // both.
    Subscriptions _subscriptions;
};
REGISTER_TYPE(ServerFeature, FriendCalls, "friends")

}  // namespace
}  // namespace Ombrel::Server
