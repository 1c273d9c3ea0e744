/*
 * Turns a `Value` tree into compact JSON, appended to a single string that `ToJson` returns.
 * `Write` calls itself for the contents of lists and maps, and sends texts and keys alike through
 * `WriteText`, which copies plain ones whole and escapes the others letter by letter. A map with
 * "a" as 1 and "b" as an empty list gives {"a":1,"b":[]}.
 */
#include "kit/base/records/json.h"

namespace Ombrel::Kit {
namespace {

void WriteLetter(std::string& json, char letter) {
    switch (letter) {
        case '"': json += "\\\""; return;
        case '\\': json += "\\\\"; return;
        case '\n': json += "\\n"; return;
        case '\r': json += "\\r"; return;
        case '\t': json += "\\t"; return;
    }
    if (static_cast<unsigned char>(letter) >= ' ')
        json += letter;
    else
        json += {'\\', 'u', '0', '0', "01"[letter >> 4], "0123456789abcdef"[letter & 15]};
}

/// Whether a text has nothing but letters that stand for themselves, as nearly all have.
bool IsPlain(std::string_view text) {
    // Where `char` is signed, bytes from 0x80 up fail the first test, so text beyond ASCII goes on
    // to the repair.
    return std::ranges::all_of(text, [](char letter) { return letter >= ' ' && letter != '"' && letter != '\\'; });
}

void WriteText(std::string& json, std::string_view text) {
    if (IsPlain(text)) {
        json += '"';
        json += text;
        json += '"';
        return;
    }
    // One broken letter in a player's name must not make the whole document unreadable.
    const bool isAscii = std::ranges::none_of(text, [](char letter) { return letter & 0x80; });
    const std::string repaired = isAscii ? "" : EncodeUtf8(DecodeUtf8(text));
    json += '"';
    for (const char letter : isAscii ? text : repaired) WriteLetter(json, letter);
    json += '"';
}

void Close(std::string& json, char bracket) {
    // Each item leaves a comma behind it, so "[1,2," ends as "[1,2]"; an empty list still ends in
    // "[" and loses nothing.
    if (json.back() == ',') json.pop_back();
    json += bracket;
}

void Write(std::string& json, const Value& value) {
    switch (value.Kind()) {
        case ValueKind::Null: json += "null"; break;
        case ValueKind::Bool: json += value.AsBool() ? "true" : "false"; break;
        case ValueKind::Integer: json += std::to_string(value.AsInteger()); break;
        case ValueKind::Double: json += std::isfinite(value.AsDouble()) ? NumberText(value.AsDouble()) : "null"; break;
        case ValueKind::Text: WriteText(json, value.AsText()); break;
        case ValueKind::List:
            json += '[';
            for (const Value& item : value.AsList()) {
                Write(json, item);
                json += ',';
            }
            Close(json, ']');
            break;
        case ValueKind::Map:
            json += '{';
            for (const auto& [key, member] : value.AsMap()) {
                WriteText(json, key);
                json += ':';
                Write(json, member);
                json += ',';
            }
            Close(json, '}');
            break;
    }
}

}  // namespace

std::string ToJson(const Value& value) {
    std::string json;
    Write(json, value);
    return json;
}

}  // namespace Ombrel::Kit
