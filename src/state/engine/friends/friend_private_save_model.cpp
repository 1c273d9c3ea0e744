/*
 * Edits the saved help requests in place. Each change marks the whole list's key without asking
 * for a push, so it leaves with the next one.
 */
#include "state/engine/friends/friend_private_save_model.h"

namespace Ombrel::Engine {

void FriendPrivateSaveModel::Add(ProfileHelpSchema request) {
    Data().HelpCollection.push_back(std::move(request));
    SetKeyDirty(&Scheme::HelpCollection, Notify::No);
}

void FriendPrivateSaveModel::Remove(const ProfileHelpSchema& request) {
    // The predicate holds a copy, as `request` may be one of the records that move.
    std::erase_if(Data().HelpCollection, [request](const auto& held) { return held.IsSameRequest(request); });
    SetKeyDirty(&Scheme::HelpCollection, Notify::No);
}

void FriendPrivateSaveModel::Decline(int requestingUserId) {
    // `|=` keeps the flags of requests from other users that were declined earlier; a plain
    // assignment would clear them.
    for (ProfileHelpSchema& request : Data().HelpCollection)
        request.IsDeclined |= request.RequestingUserId == requestingUserId;
    SetKeyDirty(&Scheme::HelpCollection, Notify::No);
}

bool FriendPrivateSaveModel::SetSender(const ProfileHelpSchema& request, int sendingUserId) {
    auto& requests = Data().HelpCollection;
    const auto found = std::ranges::find_if(requests, [&](const auto& held) { return held.IsSameRequest(request); });
    // Nothing was changed, so the key stays unmarked.
    if (found == requests.end()) return false;
    found->SendingUserId = sendingUserId;
    SetKeyDirty(&Scheme::HelpCollection, Notify::No);
    return true;
}

}  // namespace Ombrel::Engine
