/*
 * Signs players in with made-up accounts on the game's server. AskAsync opens the AccountChooser,
 * sends each choice to the server and asks again as long as the refusal is one that the dialog can
 * explain. A success leaves a token in _tokens under the idName. ResumeAsync uses that token to
 * sign in without a dialog, and SignOut gives it up. The calls to the server are all built by
 * SendAsync.
 */
#include "platform/game/logins/test_identity_service.h"

#include "core/engine/main_config.h"
#include "kit/base/records/json.h"
#include "kit/canvas/controls/input_field.h"
#include "kit/canvas/controls/toggle.h"
#include "kit/canvas/label.h"
#include "kit/device/network/http_client.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "net/engine/http/server_words.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int NotFound = 404;
constexpr int Taken = 409;
constexpr int TooManyRequests = 429;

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
    // A reply that parses but has no Id counts as a failure, just as broken JSON does.
    return identity && !identity->Id.empty() ? std::optional(std::move(*identity)) : std::nullopt;
}

/// Null where the dialog has nothing to say.
const char* TextOfRefusal(int status) {
    switch (status) {
        case Taken: return "test_login:taken";
        case TooManyRequests: return "test_login:wait";
        case NotFound: return "test_login:none_here";
        // Success ends here too, so null only tells AskAsync to leave the dialog and let Read
        // judge the reply.
        default: return nullptr;
    }
}

}  // namespace

RECORD(AccountChooser, _people, _word, _note)
COMPONENT(AccountChooser, Confirm, Cancel)

void AccountChooser::OnStart() {
    // The note speaks of the word last tried, so it goes away once the word is changed.
    Keep(_word->Changed.On([this] { _note->Object().SetActive(false); }));
}

void AccountChooser::Confirm() {
    // "abc" is refused here without a call to the server, and "abcd" is sent.
    if (_word->Text().size() < ShortestWord) return Explain("test_login:too_short");
    _answer.Set(Choice{_people->Chosen()->Object().Name(), _word->Text()});
}

void AccountChooser::Explain(std::string_view textKey) {
    _note->SetTextKey(textKey);
    _note->Object().SetActive(true);
    // A punch that was cut short by a new one may have left the note at another size, so it starts
    // again from 1.
    _note->Object().SetLocalScale({1, 1});
    PunchScale(_note->Object(), {0.1f, 0.1f}, 0.4f).Play();
}

void AccountChooser::Cancel() {
    Object().Destroy();
    // The empty answer ends the loop in AskAsync, which then returns Canceled.
    _answer.Set(std::nullopt);
}

void TestIdentityService::Start(std::function<void()> onDone) {
    // Set before the callback, which runs inside this call and may already ask IsStarted.
    _isStarted = true;
    onDone();
}

std::string TestIdentityService::AppLink() const {
    const char* link = std::getenv("TUPPET_LINK");
    // getenv gives null for a variable that is not set, and a std::string must not be built from
    // null.
    return link ? link : "";
}

Task<SignIn> TestIdentityService::AskAsync(std::string idName) {
    // Only one dialog can be open. A second request does not wait for it but is canceled at once.
    if (_chooser) co_return SignIn{SignInStatus::Canceled};
    _chooser = SystemOverlay::Show<AccountChooser>("Services/AccountChooser");
    if (!_chooser) co_return SignIn{};

    // The last choice that the server called taken. A name with the word "abcd" is first sent with
    // isNew true. If the answer is 409 and the player confirms the same pair, it goes out with
    // isNew false, while another word makes it true again.
    std::optional<AccountChooser::Choice> taken;
    while (const std::optional<AccountChooser::Choice> choice = co_await _chooser->Ask()) {
        // Who is told that the account exists, and asks for it again, is its owner.
        const Value::Map body{
            {"idName", idName}, {"name", choice->Name}, {"word", choice->Word}, {"isNew", choice != taken}};
        const HttpReply reply = co_await SendAsync("POST", "login", "", ToJson(body));
        // The player may have canceled during the call. The reply is then dropped, even a success,
        // and no token is kept.
        if (!_chooser) break;
        if (const char* refusal = TextOfRefusal(reply.Status)) {
            if (reply.Status == Taken) taken = choice;
            _chooser->Explain(refusal);
            continue;
        }
        // Any reply without a text of refusal closes the dialog, so an unreadable one ends the
        // login instead of asking again.
        _chooser->Object().Destroy();
        const std::optional<IdentityReply> identity = Read(reply);
        if (!identity) co_return SignIn{};
        _tokens.Keep(idName, identity->Token);
        co_return SignIn{SignInStatus::Success, identity->Id, identity->Name};
    }
    co_return SignIn{SignInStatus::Canceled};
}

Task<SignIn> TestIdentityService::ResumeAsync(std::string idName) {
    const std::string token = _tokens.Find(idName);
    if (token.empty()) co_return SignIn{SignInStatus::NeverSignedIn};

    const HttpReply reply = co_await SendAsync("GET", "me", token, "");
    // The player may have signed in anew meanwhile.
    if (_tokens.Find(idName) != token) co_return SignIn{SignInStatus::Canceled};
    // Only a revoked login loses its token. After other failures, such as a lost connection, it
    // stays for a later try.
    if (SignInRevoked.IsIn(reply)) {
        _tokens.Forget(idName);
        co_return SignIn{SignInStatus::Revoked};
    }
    const std::optional<IdentityReply> identity = Read(reply);
    co_return identity ? SignIn{SignInStatus::Success, identity->Id, identity->Name} : SignIn{};
}

void TestIdentityService::SignOut(const std::string& idName) {
    const std::string token = _tokens.Find(idName);
    _tokens.Forget(idName);
    // The token was read before Forget, since this call still needs it. The player is signed out
    // here at once, whatever the server answers.
    if (!token.empty()) _signingOut.Start(SendAsync("POST", "logout", token, "{}"));
}

void TestIdentityService::ShowFriendFinder() { SystemOverlay::Show<SystemNotice>("Services/FriendFinder"); }

Task<HttpReply> TestIdentityService::SendAsync(std::string method, std::string_view action, const std::string& token,
                                               std::string body) {
    // No slash is put between the two, so BackendUrl has to end with one.
    HttpCall call{std::move(method), Format("{0}identity/{1}", _config->BackendUrl(), action)};
    call.Headers.Set("Content-Type", "application/json");
    if (!token.empty()) call.Headers.Set(SocialTokens::Header, token);
    call.Body = std::move(body);
    return _http->SendAsync(std::move(call));
}

}  // namespace Ombrel::Tuppet
