/*
 * Parses a JSON text with simdjson and lets a callback walk the result through the `Reader`
 * interface. `WalkJson` borrows the thread's parser, sets a `JsonReader` on the root and calls
 * back; when parsing fails, a `JsonScanner` goes over the text again to find the line. Elements,
 * keys and texts point into the parser's document, so copy whatever must outlast the call.
 */
#include <simdjson.h>

#include "kit/base/records/field_filler.h"
#include "kit/base/records/json.h"
#include "kit/base/records/json_scanner.h"

namespace Ombrel::Kit {
namespace {

using simdjson::dom::element;
using simdjson::dom::element_type;

class JsonReader final : public Reader {
public:
    JsonReader(Reading& reading, const Reader* parent) : Reader(reading, parent) {}

    // Only the field that belongs to `_kind` is set; `_integer` and `_double` may still hold a
    // former sibling's data. `_text` must be cleared, because conversions in `Reader` parse it
    // without asking whether the value is a text.
    [[gnu::always_inline]] void MoveTo(element value) {
        _element = value;
        _text = {};
        // Most values are whole numbers, and this test is cheaper than the jump below.
        if (value.type() == element_type::INT64) [[likely]] {
            _kind = ValueKind::Integer;
            _integer = value.get_int64().value_unsafe();
            return;
        }
        switch (value.type()) {
            case element_type::STRING:
                _kind = ValueKind::Text;
                _text = value.get_string().value_unsafe();
                break;
            // simdjson gives UINT64 only to whole numbers too large for `int64_t`. They go on as
            // doubles, so 18446744073709551615 is read as 2^64.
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
            default: _kind = ValueKind::Null; break;
        }
    }

    std::size_t Size() const override {
        return _kind == ValueKind::List ? Items().size() : _kind == ValueKind::Map ? Members().size() : 0;
    }

    void ForEach(FunctionRef<void(Reader&)> visit) override { VisitAll(visit); }
    void Fill(FieldFiller filler) override { VisitAll(filler); }

private:
    template <class Visit>
    [[gnu::flatten]] void VisitAll(Visit visit) {
        // One child serves for the whole walk, so `visit` must not keep a reference to it.
        // `_index` counts in lists only and `_key` is set in objects only, as `Path` uses one or
        // the other.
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

    simdjson::dom::array Items() const { return _element.get_array().value_unsafe(); }
    simdjson::dom::object Members() const { return _element.get_object().value_unsafe(); }

    element _element;
};

/// Fresh memory costs as much as parsing, so each thread keeps its parser between documents. A codec that parses a
/// text within a document finds it taken, and gets a new one.
class BorrowedParser {
public:
    // Moving out leaves the kept pointer null, which is how a nested borrower knows that it must
    // make its own. Sharing one would overwrite the document still being walked.
    BorrowedParser() : _parser(std::move(Kept())) {
        if (_parser) return;
        _parser = std::make_unique<simdjson::dom::parser>();
        if (_parser->allocate(0, JsonScanner::DeepestNesting)) throw std::bad_alloc();
    }
    // After nested use the outer parser goes back last, which replaces and frees the inner one.
    ~BorrowedParser() { Kept() = std::move(_parser); }

    simdjson::dom::parser* operator->() const { return _parser.get(); }

private:
    static std::unique_ptr<simdjson::dom::parser>& Kept() {
        thread_local std::unique_ptr<simdjson::dom::parser> parser;
        return parser;
    }

    std::unique_ptr<simdjson::dom::parser> _parser;
};

std::string_view WithoutByteOrderMark(std::string_view json) {
    return json.starts_with("\xEF\xBB\xBF") ? json.substr(3) : json;
}

}  // namespace

Result<> WalkJson(JsonText text, Reading& reading, FunctionRef<void(Reader&)> read) {
    static_assert(JsonText::SpareCapacity >= simdjson::SIMDJSON_PADDING);
    const std::string_view json = WithoutByteOrderMark(text.Text.empty() ? "" : text.Text);
    const BorrowedParser parser;
    element root;
    if (const auto error = parser->parse(json.data(), json.size(), !text.HasSpareCapacity).get(root)) {
        const std::string place = Format("line {0}", JsonScanner(json).LineOfFirstError());
        const std::string reason = Format("{0}: not valid JSON ({1})", place, simdjson::error_message(error));
        return Failure(reading.Source.empty() ? reason : Format("{0}: {1}", reading.Source, reason));
    }

    JsonReader reader(reading, nullptr);
    reader.MoveTo(root);
    read(reader);
    return {};
}

int JsonLineOf(std::string_view json, std::string_view path) {
    return JsonScanner(WithoutByteOrderMark(json)).LineOf(path);
}

}  // namespace Ombrel::Kit
