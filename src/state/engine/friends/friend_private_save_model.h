#pragma once

#include "core/engine/utility/item_pairs.h"
#include "state/engine/base_runtime_model.h"
#include "state/engine/friends/profile_help_schema.h"

namespace Ombrel::Engine {

/// Help that was offered to the server. It is due once the server's count of helps has risen above this one.
struct UnsettledHelp {
    int HelpsGivenBefore = 0;
    /// Empty when nothing is open.
    ItemPairs Price;
    ItemPairs Reward;

    bool operator==(const UnsettledHelp&) const = default;
};
RECORD(UnsettledHelp, HelpsGivenBefore, Price, Reward)

struct FriendPrivateSaveScheme {
    std::vector<ProfileHelpSchema> HelpCollection;
    int GiftsPaid = 0;
    UnsettledHelp Unsettled;
    /// The players whom this one has asked to be friends.
    std::vector<int> Asked;
};
RECORD(FriendPrivateSaveScheme, HelpCollection, GiftsPaid, Unsettled, Asked)

/// The requests for help that the player can answer. They are saved because the server does not know those of the
/// built-in friend, and because the alerts of requests that were withdrawn overnight have to be found.
/// Changes go out with the next push.
///
/// Whom the player has asked is saved so that he hears who has accepted overnight.
class FriendPrivateSaveModel : public BaseRuntimeModel<FriendPrivateSaveScheme> {
public:
    std::string_view DataName() const override { return "FriendPrivateSave"; }

    const std::vector<ProfileHelpSchema>& HelpCollection() const { return Data().HelpCollection; }

    void SetHelpCollection(std::vector<ProfileHelpSchema> requests) {
        Set(&Scheme::HelpCollection, std::move(requests), Notify::No);
    }

    void Add(ProfileHelpSchema request);
    void Remove(const ProfileHelpSchema& request);

    /// Throws all calls of that player away.
    void Decline(int requestingUserId);

    /// Notes who has answered the request, and tells whether it is held.
    bool SetSender(const ProfileHelpSchema& request, int sendingUserId);

    /// How many of the gifts that the server counts as taken the player has got.
    int GiftsPaid() const { return Data().GiftsPaid; }
    void SetGiftsPaid(int count) { Set(&Scheme::GiftsPaid, count); }

    const std::vector<int>& Asked() const { return Data().Asked; }
    void SetAsked(const std::vector<int>& userIds) {
        if (userIds != Asked()) Set(&Scheme::Asked, userIds);
    }

    const UnsettledHelp& Unsettled() const { return Data().Unsettled; }
    void SetUnsettled(UnsettledHelp help) { Set(&Scheme::Unsettled, std::move(help)); }
};

}  // namespace Ombrel::Engine
