/*
 * Shows desktop notifications over the D-Bus session bus, closes them, and collects what became of
 * them. `Show` connects when needed, sends the notice and waits for the number that the service
 * gives it; that number is what `Close` takes and what each answer carries. `Close` and
 * `TakeAnswers` never connect themselves and do nothing before a first connection. All of them
 * share one private connection, which `Connect` replaces once it has broken off.
 */
#include "platform/engine/reminders/desktop_notices.h"

#include <dbus/dbus.h>

#include "kit/base/text.h"

namespace Ombrel::Engine {
namespace {

constexpr auto Service = "org.freedesktop.Notifications";
constexpr auto ServicePath = "/org/freedesktop/Notifications";
constexpr auto AnswerRule =
    "type='signal',sender='org.freedesktop.Notifications',interface='org.freedesktop.Notifications'";

/// The service may have to be started first.
constexpr int PatienceMilliseconds = 10'000;

using Message = std::unique_ptr<DBusMessage, decltype([](DBusMessage* message) { dbus_message_unref(message); })>;

// Ties the library's error to a scope, so that its text is freed on each way out. A copy would
// free the same text twice, hence the deleted constructor.
struct BusError : DBusError {
    BusError() { dbus_error_init(this); }
    BusError(const BusError&) = delete;
    ~BusError() { dbus_error_free(this); }

    // `message` is null as long as no error was set, for instance when a reply came but held no
    // number.
    std::string Text() const { return message ? message : "no answer"; }
};

Message NewCall(const char* method) {
    Message call(dbus_message_new_method_call(Service, ServicePath, Service, method));
    if (!call) throw std::bad_alloc();
    return call;
}

// The library ends the program over a text that is not UTF-8, and these may come from a damaged file.
void AppendText(DBusMessageIter& to, std::string_view text) {
    const std::string mended = EncodeUtf8(DecodeUtf8(text));
    // The mended text is checked once more, and an empty one goes out if it still fails. The
    // append call wants the address of the pointer, not the pointer itself, so `letters` has to be
    // a variable.
    const char* letters = dbus_validate_utf8(mended.c_str(), nullptr) ? mended.c_str() : "";
    dbus_message_iter_append_basic(&to, DBUS_TYPE_STRING, &letters);
}

// While the inner iterator is open, `fill` may write only to that one; `to` is usable again after
// the close. A dictionary entry takes a null signature.
template <class Fill>
void AppendContainer(DBusMessageIter& to, int type, const char* signature, Fill fill) {
    DBusMessageIter inner;
    dbus_message_iter_open_container(&to, type, signature, &inner);
    fill(inner);
    dbus_message_iter_close_container(&to, &inner);
}

/// Services read tags in the body.
std::string WithoutMarkup(std::string_view text) {
    // The ampersand has to come first. "a<b" becomes "a&lt;b"; if it came last, the result would
    // be "a&amp;lt;b".
    return ReplaceAll(ReplaceAll(ReplaceAll(text, "&", "&amp;"), "<", "&lt;"), ">", "&gt;");
}

// The arguments are told apart by position and type alone, so their order must stay as the service
// expects it.
Message NotifyCall(const DesktopNotices::Notice& notice) {
    constexpr dbus_uint32_t ReplacesNone = 0;
    constexpr dbus_int32_t ServiceChoosesDuration = -1;

    Message call = NewCall("Notify");
    DBusMessageIter arguments;
    dbus_message_iter_init_append(call.get(), &arguments);
    AppendText(arguments, notice.AppName);
    dbus_message_iter_append_basic(&arguments, DBUS_TYPE_UINT32, &ReplacesNone);
    AppendText(arguments, "applications-games");
    AppendText(arguments, notice.Title);
    AppendText(arguments, WithoutMarkup(notice.Body));
    // Actions are listed in pairs of key and label. The key "default" stands for a click on the
    // notice itself.
    AppendContainer(arguments, DBUS_TYPE_ARRAY, "s", [&](DBusMessageIter& actions) {
        AppendText(actions, "default");
        AppendText(actions, notice.AppName);
    });
    AppendContainer(arguments, DBUS_TYPE_ARRAY, "{sv}", [&](DBusMessageIter& hints) {
        AppendContainer(hints, DBUS_TYPE_DICT_ENTRY, nullptr, [&](DBusMessageIter& hint) {
            AppendText(hint, "category");
            AppendContainer(hint, DBUS_TYPE_VARIANT, "s", [&](auto& value) { AppendText(value, notice.Category); });
        });
    });
    dbus_message_iter_append_basic(&arguments, DBUS_TYPE_INT32, &ServiceChoosesDuration);
    return call;
}

// Reads the first argument only; what follows it in a signal, such as the reason for closing, is
// ignored.
std::optional<std::uint32_t> NumberIn(const Message& message) {
    dbus_uint32_t number = 0;
    if (!dbus_message_get_args(message.get(), nullptr, DBUS_TYPE_UINT32, &number, DBUS_TYPE_INVALID)) return {};
    return number;
}

}  // namespace

std::string DesktopNotices::SessionBusAddress() {
    const char* address = std::getenv("DBUS_SESSION_BUS_ADDRESS");
    return address ? address : "";
}

Result<std::uint32_t> DesktopNotices::Show(const Notice& notice) {
    if (const Result<> connected = Connect(); !connected) return Failure(connected.error());

    BusError error;
    // Blocks the calling thread until the reply, an error or the time limit. Signals that arrive
    // meanwhile stay queued for `TakeAnswers`.
    const Message reply(
        dbus_connection_send_with_reply_and_block(_bus, NotifyCall(notice).get(), PatienceMilliseconds, &error));
    const std::optional<std::uint32_t> number = reply ? NumberIn(reply) : std::nullopt;
    if (!number) return Failure(error.Text());
    return *number;
}

void DesktopNotices::Close(std::uint32_t number) {
    if (!_bus) return;
    const Message call = NewCall("CloseNotification");
    dbus_message_append_args(call.get(), DBUS_TYPE_UINT32, &number, DBUS_TYPE_INVALID);
    // No reply is wanted, so none turns up among the messages that `TakeAnswers` reads. The flush
    // sends the call now, as no main loop here would do it later.
    dbus_message_set_no_reply(call.get(), true);
    dbus_connection_send(_bus, call.get(), nullptr);
    dbus_connection_flush(_bus);
}

std::vector<DesktopNotices::Answer> DesktopNotices::TakeAnswers() {
    std::vector<Answer> answers;
    if (!_bus) return answers;

    // A timeout of 0 takes what has already arrived and does not wait.
    dbus_connection_read_write(_bus, 0);
    while (const Message message{dbus_connection_pop_message(_bus)}) {
        const bool isClick = dbus_message_is_signal(message.get(), Service, "ActionInvoked");
        // Other messages are popped and dropped. A clicked notice may yield two answers, one for
        // the click and one for its closing, and the numbers are not compared with those that
        // `Show` returned.
        if (!isClick && !dbus_message_is_signal(message.get(), Service, "NotificationClosed")) continue;
        if (const std::optional<std::uint32_t> number = NumberIn(message)) answers.push_back({*number, isClick});
    }
    return answers;
}

bool DesktopNotices::IsConnected() const { return _bus && dbus_connection_get_is_connected(_bus); }

int DesktopNotices::Descriptor() const {
    int descriptor = -1;
    return _bus && dbus_connection_get_unix_fd(_bus, &descriptor) ? descriptor : -1;
}

Result<> DesktopNotices::Connect() {
    if (IsConnected()) return {};
    // Releases a connection that has broken off before its pointer is overwritten.
    Disconnect();
    if (_busAddress.empty()) return Failure("there is no session bus");

    BusError error;
    // A private connection belongs to this object alone, which is why `Disconnect` may close it.
    // It must be registered with the bus before other messages can pass.
    _bus = dbus_connection_open_private(_busAddress.c_str(), &error);
    if (!_bus || !dbus_bus_register(_bus, &error)) {
        Disconnect();
        return Failure(error.Text());
    }
    // With a null error the call does not wait for the bus to answer.
    dbus_bus_add_match(_bus, AnswerRule, nullptr);
    return {};
}

void DesktopNotices::Disconnect() {
    if (!_bus) return;
    dbus_connection_close(_bus);
    // A private connection has to be closed before its last reference goes. The exchange leaves a
    // null pointer, so a second call does nothing.
    dbus_connection_unref(std::exchange(_bus, nullptr));
}

}  // namespace Ombrel::Engine
