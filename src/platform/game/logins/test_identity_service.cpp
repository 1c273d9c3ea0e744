#include "platform/game/logins/test_identity_service.h"

#include "core/engine/main_config.h"
#include "kit/base/records/json.h"
#include "kit/canvas/controls/input_field.h"
#include "kit/canvas/controls/toggle.h"
#include "kit/device/network/http_client.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int Unauthorized = 401;

struct IdentityReply {
    std::string Id;
    std::string Name;
    std::string Token;
};
RECORD(IdentityReply, Id, Name, Token)

// The reply holds the token, so what is wrong with it is never told.
std::optional<IdentityReply> Read(const HttpReply& reply) {
    if (!reply.IsSuccess()) return std::nullopt;
    Result<IdentityReply> identity = ParseJson<IdentityReply>(reply.Body);
    return identity && !identity->Id.empty() ? std::optional(std::move(*identity)) : std::nullopt;
}

}  // namespace

RECORD(AccountChooser, _people, _word, _wordTooShort)
COMPONENT(AccountChooser, Confirm, Cancel)

void AccountChooser::OnStart() {
    Keep(_word->Changed.On([this] { _wordTooShort->SetActive(false); }));
}

Completion<std::optional<AccountChooser::Choice>> AccountChooser::Ask() { return _answer; }

void AccountChooser::Confirm() {
    if (_word->Text().size() >= ShortestWord) return Answer(Choice{_people->Chosen()->Object().Name(), _word->Text()});
    _wordTooShort->SetActive(true);
    _wordTooShort->SetLocalScale({1, 1});
    PunchScale(*_wordTooShort, {0.1f, 0.1f}, 0.4f).Play();
}

void AccountChooser::Answer(std::optional<Choice> choice) {
    Object().Destroy();
    _answer.Set(std::move(choice));
}

void TestIdentityService::Start(std::function<void()> onDone) {
    _isStarted = true;
    onDone();
}

std::string TestIdentityService::AppLink() const {
    const char* link = std::getenv("TUPPET_LINK");
    return link ? link : "";
}

Task<SignIn> TestIdentityService::AskAsync(std::string idName) {
    if (_chooser) co_return SignIn{SignInStatus::Canceled};
    _chooser = SystemOverlay::Show<AccountChooser>("Services/AccountChooser");
    if (!_chooser) co_return SignIn{};
    const std::optional<AccountChooser::Choice> choice = co_await _chooser->Ask();
    if (!choice) co_return SignIn{SignInStatus::Canceled};

    const Value::Map body{{"idName", idName}, {"name", choice->Name}, {"word", choice->Word}};
    const std::optional<IdentityReply> identity = Read(co_await SendAsync("POST", "login", "", ToJson(body)));
    if (!identity) co_return SignIn{};
    _tokens.Keep(idName, identity->Token);
    co_return SignIn{SignInStatus::Success, identity->Id, identity->Name};
}

Task<SignIn> TestIdentityService::ResumeAsync(std::string idName) {
    const std::string token = _tokens.Find(idName);
    if (token.empty()) co_return SignIn{SignInStatus::NeverSignedIn};

    const HttpReply reply = co_await SendAsync("GET", "me", token, "");
    // The player may have signed in anew meanwhile.
    if (_tokens.Find(idName) != token) co_return SignIn{SignInStatus::Canceled};
    if (reply.Status == Unauthorized) {
        _tokens.Forget(idName);
        co_return SignIn{SignInStatus::Revoked};
    }
    const std::optional<IdentityReply> identity = Read(reply);
    co_return identity ? SignIn{SignInStatus::Success, identity->Id, identity->Name} : SignIn{};
}

void TestIdentityService::SignOut(const std::string& idName) {
    const std::string token = _tokens.Find(idName);
    _tokens.Forget(idName);
    if (!token.empty()) _signingOut.Start(SendAsync("POST", "logout", token, "{}"));
}

void TestIdentityService::ShowFriendFinder() { SystemOverlay::Show<SystemNotice>("Services/FriendFinder"); }

Task<HttpReply> TestIdentityService::SendAsync(std::string method, std::string_view action, const std::string& token,
                                               std::string body) {
    HttpCall call{std::move(method), Format("{0}identity/{1}", _config->BackendUrl(), action)};
    call.Headers.Set("Content-Type", "application/json");
    if (!token.empty()) call.Headers.Set(SocialTokens::Header, token);
    call.Body = std::move(body);
    return _http->SendAsync(std::move(call));
}

}  // namespace Ombrel::Tuppet
