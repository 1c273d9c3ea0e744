#include "net/game/sync_service.h"

#include "balance/engine/i_balance_document_reader.h"
#include "core/engine/main_config.h"
#include "kit/device/device_info.h"
#include "kit/device/settings_store.h"
#include "net/engine/auth/auth_service.h"
#include "net/engine/guid.h"
#include "net/engine/http/http_service.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto PublicUpdateTimeKey = "PublicUpdateTime";
constexpr auto LockitUpdateTimeKey = "LockitUpdateTime";

struct EssentialModel {
    const char* Name;
    /// Without a value under this key, the rest of the model says nothing.
    const char* Key;
};

/// Every saved town has these models. For each, the settings name the account for which the server is known to hold it.
constexpr EssentialModel EssentialModels[] = {{"player", "Level"}, {"stock", "Items"}};

std::string StoredForKey(std::string_view model) { return Format("StoredFor_{0}", model); }

std::vector<std::string_view> EssentialModelsIn(const Value::Map& state) {
    std::vector<std::string_view> found;
    for (const auto& [name, key] : EssentialModels)
        if (const Value* model = state.Find(name); model && !(*model)[key].IsNull()) found.push_back(name);
    return found;
}

struct MetaData {
    int UpdateTime = 0;
};
RECORD_KEYS(MetaData, (UpdateTime, "updateTime"))

HttpRequest Syncer(std::string method, const std::string& action, HttpRequest::Body data = {}) {
    return PrivateHttpRequest(std::move(method), "syncer", action, std::move(data));
}

}  // namespace

Task<SyncPushHttpResponce> SyncService::PushAsync(Value::Map changes) {
    const std::vector<std::string_view> essentials = EssentialModelsIn(changes);
    const auto reply = co_await _http->SendRequestAsync<SyncPushHttpResponce>(NextPush(std::move(changes)));
    // After a crash, an older one only has the next pull bring more.
    _settings->SetIntForLater(SyncAtKey, reply.SyncAt);
    NoteStored(essentials);
    _verbose.Write("Push timestamp: {0}", reply.SyncAt);
    co_return reply;
}

bool SyncService::PushImmediate(Value::Map changes) {
    const std::vector<std::string_view> essentials = EssentialModelsIn(changes);
    if (!SendImmediate(NextPush(std::move(changes)))) return false;
    NoteStored(essentials);
    return true;
}

HttpRequest SyncService::NextPush(Value::Map changes) {
    HttpRequest push = Syncer("POST", "push", std::move(changes));
    push.PushNumber = ++_pushes;
    // Were anything else taken for a confirmation, the next pull would miss what was never saved, and refuse to start.
    push.Answer = "syncAt";
    return push;
}

bool SyncService::SendImmediate(const HttpRequest& push) {
    const HttpService::Deadline deadline = HttpService::ImmediateDeadline();
    const HttpReply reply = _http->SendRequestImmediate(push, deadline);
    if (reply.IsSuccess()) return true;
    if (HttpService::RefusesToken(reply) && !_auth->LoginImmediate(deadline)) return false;
    // The system may end the game next, so whatever has failed gets a second try in the time that is left.
    return _http->SendRequestImmediate(push, deadline).IsSuccess();
}

Task<SyncPullHttpResponse> SyncService::PullAsync() {
    const int syncAt = _settings->GetInt(SyncAtKey);
    _verbose.Write("Pull timestamp: {0}", syncAt);
    HttpRequest pull = Syncer("POST", "pull", Value::Map{{"time", syncAt}});
    pull.Answer = "Private";
    auto response = co_await _http->SendRequestAsync<SyncPullHttpResponse>(std::move(pull));
    // Taken for a new account, such a reply would have the town overwritten with that of a beginner.
    if (!response.Private) throw std::runtime_error("The reply to the pull holds no state");
    const std::vector<std::string_view> essentials = EssentialModelsIn(*response.Private);
    for (const auto& [name, key] : EssentialModels)
        if (_settings->GetInt(StoredForKey(name)) == _auth->UserId() && !std::ranges::count(essentials, name))
            throw std::runtime_error(Format("The reply to the pull lacks \"{0}\", which has been saved before", name));
    NoteStored(essentials);
    co_await AddStaticFiles(response);
    co_return response;
}

void SyncService::NoteStored(const std::vector<std::string_view>& models) {
    for (const std::string_view name : models) _settings->SetInt(StoredForKey(name), _auth->UserId());
    std::ignore = _settings->Save();
}

void SyncService::ConfirmLockits(int updateTime) { _settings->SetInt(LockitUpdateTimeKey, updateTime); }

Task<ProgressHttpResponse> SyncService::FindProgressAsync(Value::Map ids) {
    HttpRequest request = Syncer("POST", "progress", ids);
    if (!ids.empty()) request.SocialToken = _socialTokens.Find(ids.Keys().front());
    return _http->SendRequestAsync<ProgressHttpResponse>(std::move(request));
}

Task<ReplaceProgressHttpResponse> SyncService::ReplaceProgress(std::string idName, std::string id, int oldUserId,
                                                               int newUserId) {
    Value::Map body{{"externalIdType", idName}, {"externalId", id}, {"oldUserId", oldUserId}, {"newUserId", newUserId}};
    HttpRequest request = Syncer("PATCH", "replace-user-progress", std::move(body));
    request.Answer = "uid";
    request.IsQuestion = true;
    request.SocialToken = _socialTokens.Find(idName);
    return _http->SendRequestAsync<ReplaceProgressHttpResponse>(std::move(request));
}

Task<Value::Map> SyncService::PullPrivateModelAsync(std::string dataName) {
    return _http->SendRequestAsync<Value::Map>(Syncer("POST", "restore", Value::Map{{"name", dataName}}));
}

Task<HttpBooleanResponse> SyncService::DeleteProfile(int userId) {
    return _http->SendRequestAsync<HttpBooleanResponse>(Syncer("DELETE", "delete", Value::Map{{"UserId", userId}}));
}

Task<> SyncService::SyncTime() { co_await _http->SendRequestForTextAsync(Syncer("GET", "server-time")); }

// Files are asked for under the update time just read: under the stored one, a cache could serve the old file again.
Task<> SyncService::AddStaticFiles(SyncPullHttpResponse& response) {
    const int publicTime = co_await UpdateTimeOf(_device->AppVersion);
    Log::Message("download public data");
    std::string game =
        co_await _http->SendRequestForTextAsync(File(_device->AppVersion + "/game.json", std::to_string(publicTime)));
    _settings->SetInt(PublicUpdateTimeKey, publicTime);

    const int storedTime = _settings->GetInt(LockitUpdateTimeKey);
    response.LockitUpdateTime = co_await UpdateTimeOf("locale");
    if (response.LockitUpdateTime != storedTime) response.Lockits = co_await DownloadLockits(response.LockitUpdateTime);

    std::string gifts = co_await _http->SendRequestForTextAsync(File("gifts.json", NewGuid()));
    auto document = co_await _balanceReader->ReadAsync(std::move(game), std::move(gifts));
    if (!document) throw std::runtime_error(document.error());
    response.Public = std::move(*document);
}

Task<int> SyncService::UpdateTimeOf(std::string folder) {
    co_return (co_await _http->SendRequestAsync<MetaData>(File(folder + "/metadata.json", NewGuid()))).UpdateTime;
}

Task<LockitTables> SyncService::DownloadLockits(int updateTime) {
    LockitTables tables;
    for (const std::string& code : _config->Langs())
        tables.Set(code, co_await _http->SendRequestAsync<LockitPublicScheme>(
                             File("locale/" + code + ".json", std::to_string(updateTime))));
    co_return tables;
}

// The host ignores `version`; caches on the way keep a copy for each.
HttpRequest SyncService::File(const std::string& path, const std::string& version) const {
    return GetFileHttpRequest(_config->FilesUrl(), Format("gamedata/{0}?v={1}", path, version));
}

}  // namespace Ombrel::Tuppet
