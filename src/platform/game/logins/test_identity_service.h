#pragma once

#include "kit/base/tasks/completion.h"
#include "kit/base/wiring/ref.h"
#include "net/engine/auth/social_tokens.h"
#include "platform/engine/logins/i_identity_service.h"
#include "platform/engine/system_overlay.h"

namespace Ombrel::Kit {
class IHttpClient;
class InputField;
class Label;
class ToggleGroup;
struct HttpReply;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class IMainConfig;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The dialog of the `TestIdentityService`: one of a few made-up people, and a secret word.
class AccountChooser : public SystemOverlay {
public:
    static constexpr std::size_t ShortestWord = 4;

    struct Choice {
        std::string Name;
        std::string Word;

        bool operator==(const Choice&) const = default;
    };

    /// None when the player cancels, which also closes the dialog. After a choice it stays, and can ask again.
    Completion<std::optional<Choice>> Ask() { return _answer = {}; }

    /// Tells why the choice cannot be had.
    void Explain(std::string_view textKey);

    void Confirm();
    void Cancel();

private:
    void OnStart() override;
    void OnBackKey() override { Cancel(); }

    Ref<ToggleGroup> _people;  // each is named as the server knows it
    Ref<InputField> _word;
    Ref<Label> _note;
    Completion<std::optional<Choice>> _answer;

    RECORD_FRIEND(AccountChooser);
};

/// Stands where the libraries of a social network and of a phone's game service would. Its accounts are those of the
/// game server's identity route, which some servers lack. Each call is tried once, so a login fails while there is no
/// connection.
class TestIdentityService : public IIdentityService {
public:
    /// It has nothing to load, so it starts at once and never fails.
    void Start(std::function<void()> onDone) override;
    bool IsStarted() const override { return _isStarted; }
    /// From the environment variable TUPPET_LINK.
    std::string AppLink() const override;

    Task<SignIn> AskAsync(std::string idName) override;
    Task<SignIn> ResumeAsync(std::string idName) override;
    void SignOut(const std::string& idName) override;
    void ShowFriendFinder() override;

private:
    Task<HttpReply> SendAsync(std::string method, std::string_view action, const std::string& token, std::string body);

    Inject<IHttpClient> _http;
    Inject<IMainConfig> _config;
    bool _isStarted = false;
    SocialTokens _tokens;
    Ref<AccountChooser> _chooser;
    TaskScope _signingOut;
};

}  // namespace Ombrel::Tuppet
