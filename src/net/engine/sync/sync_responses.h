// The replies of the server's "syncer" calls.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "assets/engine/lockits_receiver.h"
#include "kit/base/records/record.h"
#include "state/engine/player/profile_schema.h"

namespace Ombrel::Engine {

class ISuperPublicScheme;

struct SyncPullHttpResponse {
    /// Data name to that model's stored values; empty for a new account, and there in every usable reply.
    std::optional<Value::Map> Private;

    /// These are not the server's to fill: they come from the static files.
    LockitTables Lockits;
    int LockitUpdateTime = 0;
    std::shared_ptr<const ISuperPublicScheme> Public;
};
RECORD(SyncPullHttpResponse, Private)

struct SyncPushHttpResponce {
    int SyncAt = 0;
};
RECORD_KEYS(SyncPushHttpResponce, (SyncAt, "syncAt"))

/// Both members are there when another account holds the social id.
struct ProgressHttpResponse {
    struct StockData {
        OrderedMap<std::string, int> Items;
    };

    std::optional<ProfileSchema> Profile;
    std::optional<StockData> Stock;
};
RECORD(ProgressHttpResponse::StockData, Items)
RECORD_KEYS(ProgressHttpResponse, (Profile, "profile"), (Stock, "stock"))

/// The account that keeps the game.
struct ReplaceProgressHttpResponse {
    int UserId = 0;
    std::string Hash;
    std::string Password;
};
RECORD_KEYS(ReplaceProgressHttpResponse, (UserId, "uid"), (Hash, "hash"), (Password, "password"))

struct HttpBooleanResponse {
    bool Result = false;
};
RECORD(HttpBooleanResponse, Result)

}  // namespace Ombrel::Engine
