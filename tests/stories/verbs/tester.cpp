// What a tester does with the debug panel.
#include "kit/base/child_process.h"
#include "kit/base/records/json.h"
#include "kit/device/input.h"
#include "stories/runner/story.h"
#include "tools/game/debug_panel/debug_panel.h"

namespace Ombrel::Tuppet {
namespace {

void Tester(Story& story, Words&) { story.Game().options.IsTester = true; }
STORY_VERB("tester", Tester)

void OpenPanel(Story& story, Words&) {
    story.Game().PressKey(Key::F12);
    story.Game().RunFrames(2);
}
STORY_VERB("f12", OpenPanel)

/// Into the field of the panel that was tapped, whose old text is selected.
void Write(Story& story, Words& words) {
    story.Game().Type(words.Next("a text"));
    story.Game().PressKey(Key::Enter);
}
STORY_VERB("write", Write)

/// tests/support/mail_receiver.py, with what it has printed.
struct MailReceiver {
    explicit MailReceiver(const Path& certificate)
        : Process({"/usr/bin/python3", ContentFolder() / "../../tests/support/mail_receiver.py", certificate}) {}

    const std::string& Mail() { return _mail.empty() ? _mail = Process.ReadAll() : _mail; }

    ChildProcess Process;

private:
    std::string _mail;
};

std::unique_ptr<MailReceiver> receiver;

/// Before `start`: the game's reports go to a receiver on this machine, which "untrusted" leaves unknown to the game.
void Mailbox(Story& story, Words& words) {
    const Path folder = story.Game().folder / "mailbox";
    std::filesystem::create_directories(folder);
    receiver = std::make_unique<MailReceiver>(folder / "certificate.pem");
    const std::string port = receiver->Process.ReadLine().value_or("");
    const Path trusted = words.Take("untrusted") ? Path() : folder / "certificate.pem";
    const Value settings = Value::Map{{"ReportMailServer", "localhost:" + port},
                                      {"ReportMailAddress", "reports@town.test"},
                                      {"ReportMailPassword", "a secret"},
                                      {"ReportMailCertificates", trusted.string()}};
    story.Game().options.SettingsFile = folder / "settings.json";
    if (const Result<> written = Files().Write(story.Game().options.SettingsFile, ToJson(settings)); !written)
        throw std::runtime_error(written.error());
}
STORY_VERB("mailbox", Mailbox)

Finding HasMail(Story&, Words& words) {
    const std::string text = words.Next("a text");
    const std::string& mail = receiver->Mail();
    return {mail.contains(text), "the mail is:\n" + mail};
}
STORY_CONDITION("mail", HasMail)

Result<Target> Member(Story& story, Words& words) {
    const std::string name = words.Next("a member of the panel");
    const std::optional<Rect> place = story.Get<DebugPanel>().PlaceOf(name);
    if (!place) return Failure("is not in sight on the panel");
    // The name stands to the right of a field.
    return Target{place->PointAt({0.2f, 0.5f})};
}
STORY_TARGET("panel", Member)

}  // namespace
}  // namespace Ombrel::Tuppet
