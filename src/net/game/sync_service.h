/*
 * Carries the player's state to the server and back, and puts the static files into the same
 * reply. `PushAsync` and `PushImmediate` both number their request in `NextPush` and, once it has
 * succeeded, note in the settings which essential models the server holds for this account.
 * `PullAsync` reads those notes and throws when a noted model is absent from the reply, so a
 * defective answer cannot pass for a new account. Only then does `AddStaticFiles` fetch the
 * balance, gifts and texts.
 */
#pragma once

#include "net/engine/auth/social_tokens.h"
#include "net/engine/sync/i_sync_service.h"
#include "net/engine/verbose_log.h"

namespace Ombrel::Kit {
class SettingsStore;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class AuthService;
class HttpService;
class IBalanceDocumentReader;
class IMainConfig;
struct HttpRequest;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The sync calls as this game's server wants them. A pull also fetches the balance, the gifts and the language tables
/// from the file host.
class SyncService : public ISyncService {
public:
    Task<SyncPushHttpResponce> PushAsync(Value::Map changes) override;
    bool PushImmediate(Value::Map changes) override;
    Task<SyncPullHttpResponse> PullAsync() override;
    // The language tables are downloaded again at each pull until their time is stored here.
    void ConfirmLockits(int updateTime) override;
    Task<ProgressHttpResponse> FindProgressAsync(Value::Map ids) override;
    Task<ReplaceProgressHttpResponse> ReplaceProgress(std::string idName, std::string id, int oldUserId,
                                                      int newUserId) override;
    Task<Value::Map> PullPrivateModelAsync(std::string dataName) override;
    Task<HttpBooleanResponse> DeleteProfile(int userId) override;
    Task<> SyncTime() override;

private:
    HttpRequest NextPush(Value::Map changes);
    bool SendImmediate(const HttpRequest& push);
    void NoteStored(const std::vector<std::string_view>& models);
    Task<> AddStaticFiles(SyncPullHttpResponse& response);
    Task<int> UpdateTimeOf(std::string folder);
    Task<LockitTables> DownloadLockits(int updateTime);
    HttpRequest File(const std::string& path, const std::string& version) const;

    Inject<HttpService> _http;
    Inject<AuthService> _auth;
    Inject<IMainConfig> _config;
    Inject<SettingsStore> _settings;
    Inject<DeviceInfo> _device;
    Inject<IBalanceDocumentReader> _balanceReader;
    SocialTokens _socialTokens;
    VerboseLog _verbose;
    // Raised before use, so the first push is number 1. The second try in `SendImmediate` repeats
    // the same request under the same number.
    int _pushes = 0;
};

}  // namespace Ombrel::Tuppet
