/*
 * Parses a whole JSON text with simdjson and shows the resulting tree through the `Reader`
 * interface. `WalkJson` owns the parser, moves a `JsonReader` to the root and hands it to the
 * callback; `ForEach` then goes down one level at a time with a child reader. Elements point into
 * the parser's memory, so no reader may be kept beyond the callback. Only when parsing fails is
 * the text scanned again, to find the line for the message.
 */
#include <simdjson.h>

#include "kit/base/json.h"
#include "kit/base/json_scanner.h"

namespace Ombrel::Kit {
namespace {

using simdjson::dom::element;
using simdjson::dom::element_type;

class JsonReader final : public Reader {
public:
    JsonReader(Reading& reading, const Reader* parent) : Reader(reading, parent) {}

    void MoveTo(element value) {
        _element = value;
        // One reader moves over many values, so the text of the last one must not linger when the
        // next is a number.
        _text = {};
        switch (value.type()) {
            case element_type::STRING:
                _kind = ValueKind::Text;
                _text = value.get_string().value_unsafe();
                break;
            case element_type::INT64:
                _kind = ValueKind::Integer;
                _integer = value.get_int64().value_unsafe();
                break;
            // simdjson reports UINT64 only for whole numbers above the largest int64, such as
            // 9223372036854775808; as doubles they may lose their last digits.
            case element_type::UINT64:
            case element_type::DOUBLE:
                _kind = ValueKind::Double;
                _double = value.get_double().value_unsafe();
                break;
            case element_type::BOOL:
                _kind = ValueKind::Bool;
                _integer = value.get_bool().value_unsafe();
                break;
            case element_type::ARRAY: _kind = ValueKind::List; break;
            case element_type::OBJECT: _kind = ValueKind::Map; break;
            case element_type::NULL_VALUE: _kind = ValueKind::Null; break;
        }
    }

    std::size_t Size() const override {
        return _kind == ValueKind::List ? Items().size() : _kind == ValueKind::Map ? Members().size() : 0;
    }

    void ForEach(FunctionRef<void(Reader&)> visit) override {
        // One child serves all visits, so a visitor must take what it needs before it returns.
        JsonReader child(Session(), this);
        if (_kind == ValueKind::List) {
            for (const element item : Items()) {
                child.MoveTo(item);
                visit(child);
                ++child._index;
            }
        } else if (_kind == ValueKind::Map) {
            for (const auto [key, member] : Members()) {
                child._key = key;
                child.MoveTo(member);
                visit(child);
            }
        }
    }

private:
    // Both skip simdjson's type check, so `_kind` must be tested first.
    simdjson::dom::array Items() const { return _element.get_array().value_unsafe(); }
    simdjson::dom::object Members() const { return _element.get_object().value_unsafe(); }

    element _element;
};

std::string_view WithoutByteOrderMark(std::string_view json) {
    return json.starts_with("\xEF\xBB\xBF") ? json.substr(3) : json;
}

}  // namespace

Result<> WalkJson(std::string_view json, Reading& reading, FunctionRef<void(Reader&)> read) {
    json = WithoutByteOrderMark(json.empty() ? "" : json);
    simdjson::dom::parser parser;
    element root;
    // Allocating first sets the nesting limit; the parse then finds enough room and keeps it.
    simdjson::error_code error = parser.allocate(json.size(), JsonScanner::DeepestNesting);
    if (!error) error = parser.parse(json.data(), json.size()).get(root);
    if (error) {
        const std::string place = Format("line {0}", JsonScanner(json).LineOfFirstError());
        const std::string reason = Format("{0}: not valid JSON ({1})", place, simdjson::error_message(error));
        return Failure(reading.Source.empty() ? reason : Format("{0}: {1}", reading.Source, reason));
    }

    JsonReader reader(reading, nullptr);
    reader.MoveTo(root);
    // From here on the result is a success: it speaks for the syntax, not for what `read` makes of
    // the values.
    read(reader);
    return {};
}

int JsonLineOf(std::string_view json, std::string_view path) {
    return JsonScanner(WithoutByteOrderMark(json)).LineOf(path);
}

}  // namespace Ombrel::Kit
