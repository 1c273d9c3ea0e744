#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/friends/profile_help_schema.h"

namespace Ombrel::Engine {

struct FriendPrivateSaveScheme {
    std::vector<ProfileHelpSchema> HelpCollection;
};
RECORD(FriendPrivateSaveScheme, HelpCollection)

/// The requests for help that the player can answer. They are saved because the server does not know those of the
/// built-in friend, and because the alerts of requests that were withdrawn overnight have to be found.
/// Changes go out with the next push.
class FriendPrivateSaveModel : public BaseRuntimeModel<FriendPrivateSaveScheme> {
public:
    std::string_view DataName() const override { return "FriendPrivateSave"; }

    const std::vector<ProfileHelpSchema>& HelpCollection() const { return Data().HelpCollection; }

    void SetHelpCollection(std::vector<ProfileHelpSchema> requests) {
        Set(&Scheme::HelpCollection, std::move(requests), Notify::No);
    }

    void Add(ProfileHelpSchema request);
    void Remove(const ProfileHelpSchema& request);

    /// Notes who has answered the request, and tells whether it is held.
    bool SetSender(const ProfileHelpSchema& request, int sendingUserId);
};

}  // namespace Ombrel::Engine
