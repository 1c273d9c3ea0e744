/*
 * Holds the conversions and complaints that readers share, and the reader that walks a `Value` in
 * memory. A reader stands at one value, described by `_kind` and the matching field; codecs ask it
 * to convert that value and get none when it cannot. The refusal is added to the `Reading`, with a
 * path built from the chain of parent readers, and the walk goes on.
 */
#include "kit/base/records/reader.h"

#include "kit/base/log.h"
#include "kit/base/numbers.h"
#include "kit/base/records/field_filler.h"

namespace Ombrel::Kit {
namespace {

/// A hostile document could otherwise fill the memory with complaints.
constexpr std::size_t MostProblems = 100;
constexpr std::size_t LongestQuote = 60;

class ValueReader final : public Reader {
public:
    ValueReader(Reading& reading, const Reader* parent) : Reader(reading, parent) {}

    void MoveTo(const Value& value) {
        _value = &value;
        _kind = value.Kind();
        _text = value.IsText() ? std::string_view(value.AsText()) : std::string_view();
        if (_kind == ValueKind::Bool) _integer = value.AsBool();
        if (_kind == ValueKind::Integer) _integer = value.AsInteger();
        if (_kind == ValueKind::Double) _double = value.AsDouble();
    }

    std::size_t Size() const override {
        return _value->IsList() ? _value->AsList().size() : _value->IsMap() ? _value->AsMap().size() : 0;
    }

    void ForEach(FunctionRef<void(Reader&)> visit) override {
        // The same child moves from item to item, so a visitor must copy what it wants to keep.
        // Its parent is this reader, which must stay at its value during the visit, or paths would
        // come out wrong.
        ValueReader child(Session(), this);
        if (_value->IsList()) {
            for (const Value& item : _value->AsList()) {
                child.MoveTo(item);
                visit(child);
                ++child._index;
            }
        } else if (_value->IsMap()) {
            for (const auto& [key, member] : _value->AsMap()) {
                child._key = key;
                child.MoveTo(member);
                visit(child);
            }
        }
    }

private:
    const Value* _value = nullptr;
};

std::optional<std::int64_t> Whole(std::optional<double> number) {
    // The negated test also turns away NaN, which fails every `<`. The bound keeps the cast
    // defined, and in the default rounding mode 2.5 gives 2 and 3.5 gives 4.
    if (!number || !(std::abs(*number) < 0x1p63)) return std::nullopt;
    return static_cast<std::int64_t>(std::nearbyint(*number));
}

}  // namespace

std::string Reading::Report() const {
    std::vector<std::string> lines;
    for (const ReadProblem& problem : Problems) {
        std::vector<std::string> parts{Source, problem.Path, problem.Message};
        std::erase(parts, "");
        lines.push_back(Join(parts, ": "));
    }
    return Join(lines, "\n");
}

bool Reading::LogProblems() const {
    if (!Problems.empty()) Log::Error(Report());
    return Problems.empty();
}

std::optional<bool> Reader::ToBool() {
    if (_kind == ValueKind::Bool || _kind == ValueKind::Integer) return _integer != 0;
    if (_kind == ValueKind::Double) return _double != 0;
    // `_text` is empty for null, lists and objects, so they match neither word; null then passes
    // without a complaint.
    if (EqualsIgnoringCase(Trim(_text), "true")) return true;
    if (EqualsIgnoringCase(Trim(_text), "false")) return false;
    if (!IsNull()) Refuse("true or false");
    return std::nullopt;
}

std::optional<std::int64_t> Reader::ConvertToInteger(std::int64_t least, std::int64_t most) {
    std::optional<std::int64_t> number;
    switch (_kind) {
        case ValueKind::Null: return std::nullopt;
        case ValueKind::Bool:
        case ValueKind::Integer: number = _integer; break;
        case ValueKind::Double: number = Whole(_double); break;
        default: number = ParseLong(_text);
    }
    // The range is tested after rounding: for 0 to 2, the double 2.5 becomes 2 and passes, while 3
    // gives "expected a number from 0 to 2, found 3".
    if (number && *number >= least && *number <= most) return number;
    Refuse(number ? Format("a number from {0} to {1}", least, most) : "a number");
    return std::nullopt;
}

std::optional<double> Reader::ToDouble() {
    if (_kind == ValueKind::Double) return _double;
    if (_kind == ValueKind::Integer) return static_cast<double>(_integer);
    const std::optional<double> number = ParseDouble(_text);
    if (!number && !IsNull()) Refuse("a number");
    return number;
}

std::optional<std::string> Reader::ToText() {
    std::optional<std::string> text = ScalarText();
    if (!text && !IsNull()) Refuse("a text");
    return text;
}

std::optional<std::string> Reader::ScalarText() const {
    switch (_kind) {
        case ValueKind::Text: return std::string(_text);
        case ValueKind::Bool: return _integer ? "true" : "false";
        case ValueKind::Integer: return std::to_string(_integer);
        case ValueKind::Double: return NumberText(_double);
        default: return std::nullopt;
    }
}

Value Reader::ToValue() {
    switch (_kind) {
        case ValueKind::Null: return {};
        case ValueKind::Bool: return _integer != 0;
        case ValueKind::Integer: return _integer;
        case ValueKind::Double: return _double;
        case ValueKind::Text: return _text;
        case ValueKind::List: {
            Value::List list;
            list.reserve(Size());
            ForEach([&](Reader& item) { list.push_back(item.ToValue()); });
            return list;
        }
        case ValueKind::Map: {
            Value::Map map;
            map.Reserve(Size());
            // When a key comes twice, the later value replaces the earlier one.
            ForEach([&](Reader& member) { map[member.Key()] = member.ToValue(); });
            return map;
        }
    }
    std::unreachable();
}

void Reader::Fill(FieldFiller filler) { ForEach(filler); }

bool Reader::ExpectList() {
    if (_kind == ValueKind::List) return true;
    if (!IsNull()) Refuse("a list");
    return false;
}

bool Reader::ExpectMap() {
    // Walking the empty list visits nothing, just as an empty object would.
    if (_kind == ValueKind::Map || (_kind == ValueKind::List && Size() == 0)) return true;
    if (!IsNull()) Refuse("an object");
    return false;
}

void Reader::Complain(std::string message) { ComplainAt({}, std::move(message)); }

void Reader::ComplainAt(std::string_view below, std::string message) {
    // Further problems are dropped, before the cost of building a path.
    if (_reading.Problems.size() >= MostProblems) return;
    std::string path = Path();
    if (!path.empty() && !below.empty()) path += '.';
    _reading.Problems.push_back({path.append(below), std::move(message)});
}

void Reader::Refuse(std::string_view expected) {
    // Null, lists and objects have no scalar text, so their kind is described instead.
    std::string found = ScalarText().value_or(std::string(Describe(_kind)));
    if (_kind == ValueKind::Text) found = '"' + found.substr(0, LongestQuote) + '"';
    Complain(Format("expected {0}, found {1}", expected, found));
}

// Built only when a complaint needs it, from the root down: "crops", then "crops[14]", then
// "crops[14].seconds". The parent's kind decides between index and key. `JsonLineOf` takes this
// form apart again, so change both together.
std::string Reader::Path() const {
    if (!_parent) return "";
    const std::string outer = _parent->Path();
    if (_parent->_kind == ValueKind::List) return Format("{0}[{1}]", outer, _index);
    return outer.empty() ? std::string(_key) : Format("{0}.{1}", outer, _key);
}

void Walk(const Value& value, Reading& reading, FunctionRef<void(Reader&)> read) {
    ValueReader root(reading, nullptr);
    root.MoveTo(value);
    read(root);
}

}  // namespace Ombrel::Kit
