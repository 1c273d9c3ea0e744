#pragma once

#include "kit/base/tasks/task.h"
#include "net/engine/sync/sync_responses.h"
#include "state/engine/local/i_stored_model_source.h"

namespace Ombrel::Engine {

/// In the settings: the server's time stamp of the last accepted push.
inline constexpr auto SyncAtKey = "SyncAt";

/// The calls that carry the player's state to the server and back. Failures of the network are dealt with below; a
/// task throws only when a reply is of no use.
class ISyncService : public IStoredModelSource {
public:
    /// `changes` maps data names to the changed keys and values of their models.
    virtual Task<SyncPushHttpResponce> PushAsync(Value::Map changes) = 0;

    /// The same at once, holding the main thread for a few seconds at most. Tells whether the server accepted it.
    virtual bool PushImmediate(Value::Map changes) = 0;

    /// All of the player's state, the balance, and the language tables if they have changed.
    virtual Task<SyncPullHttpResponse> PullAsync() = 0;

    /// Later pulls leave out the language tables of this time. Call it only when they are safe on the disk.
    virtual void ConfirmLockits(int updateTime) = 0;

    /// `ids` maps kinds of social id, such as "FacebookId", to ids.
    virtual Task<ProgressHttpResponse> FindProgressAsync(Value::Map ids) = 0;

    /// The account `newUserId` keeps the game and the social id. The reply names no account when the other of the two
    /// is no longer tied to that id.
    virtual Task<ReplaceProgressHttpResponse> ReplaceProgress(std::string idName, std::string id, int oldUserId,
                                                              int newUserId) = 0;

    virtual Task<HttpBooleanResponse> DeleteProfile(int userId) = 0;

    /// The time itself reaches the game's clock as that of every reply does.
    virtual Task<> SyncTime() = 0;
};

}  // namespace Ombrel::Engine
