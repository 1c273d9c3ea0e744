/*
 * Translates between Socket.IO text messages and packets. Both directions use one table of
 * prefixes: Parse looks for the prefix that begins the text and reads JSON where the kind carries
 * it, and ToText looks up the prefix by kind and appends the payload.
 */
#include "kit/device/network/socket_io_packet.h"

#include "kit/base/records/json.h"

namespace Ombrel::Kit {
namespace {

using Kind = SocketIoPacket::Kind;

struct Marker {
    std::string_view Prefix;
    Kind Type;
};

/// The last one is the protocol's message that does nothing.
constexpr Marker Markers[] = {{"0", Kind::Open},   {"1", Kind::Close},         {"2", Kind::Ping},
                              {"3", Kind::Pong},   {"40", Kind::Connect},      {"41", Kind::Disconnect},
                              {"42", Kind::Event}, {"44", Kind::ConnectError}, {"6", Kind::Other}};

constexpr std::string_view Digits = "0123456789";

Result<SocketIoPacket> ParseEvent(std::string_view text) {
    // A number before the list asks for an acknowledgement; this client gives none.
    text.remove_prefix(std::min(text.find_first_not_of(Digits), text.size()));
    Result<Value::List> items = ParseJson<Value::List>(text, "event");
    if (!items) return Failure(items.error());
    if (items->empty() || !items->front().IsText()) return Failure("An event has no name");
    // Arguments after the first are dropped; without any, the payload is null.
    return SocketIoPacket{Kind::Event, items->front().AsText(), items->size() > 1 ? std::move((*items)[1]) : Value()};
}

}  // namespace

Result<SocketIoPacket> SocketIoPacket::Parse(std::string_view text) {
    if (text.empty() || !Digits.contains(text.front())) return Failure("A packet must begin with its type");
    const auto marker =
        std::ranges::find_if(Markers, [&](const Marker& next) { return text.starts_with(next.Prefix); });
    // Types outside the table, such as 5 or 43, are no error and become Other.
    if (marker == std::end(Markers)) return SocketIoPacket{};

    text.remove_prefix(marker->Prefix.size());
    // A namespace other than the default one begins with a slash, as in 40/chat.
    const bool isOfOtherNamespace = text.starts_with('/');
    if (isOfOtherNamespace) return SocketIoPacket{};
    if (marker->Type == Kind::Event) return ParseEvent(text);

    const bool carriesJson =
        marker->Type == Kind::Open || marker->Type == Kind::Connect || marker->Type == Kind::ConnectError;
    // Text after the remaining kinds is ignored, so 2probe is read as a plain ping.
    if (!carriesJson || text.empty()) return SocketIoPacket{marker->Type};
    Result<Value> payload = ParseJson(text, "packet");
    if (!payload) return Failure(payload.error());
    return SocketIoPacket{marker->Type, "", std::move(*payload)};
}

std::string SocketIoPacket::ToText() const {
    // The table has an entry for every kind, so the search finds one; a new kind needs its own.
    const std::string prefix(std::ranges::find(Markers, Type, &Marker::Type)->Prefix);
    // An event writes its payload even when it is null, as in 42["Name",null].
    if (Type == Kind::Event) return prefix + ToJson(Value::List{Name, Payload});
    return Payload.IsNull() ? prefix : prefix + ToJson(Payload);
}

}  // namespace Ombrel::Kit
