#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "kit/base/function_ref.h"
#include "kit/base/records/value.h"

namespace Ombrel::Kit {

class FieldFiller;

/// Something in the data that could not be used.
struct ReadProblem {
    /// As in "crops[14].seconds"; empty for the document as a whole.
    std::string Path;
    std::string Message;
};

/// What one act of reading is told, and what it has to complain of. Bad data never stops it: the rest still loads.
struct Reading {
    /// Names the data in reports, usually by its file.
    std::string Source = {};
    /// Whether a key that the record does not have is a problem; otherwise it is passed over.
    bool RefusesUnknownKeys = false;
    /// For codecs that need more than the data, such as the view whose children a template names.
    void* Context = nullptr;

    std::vector<ReadProblem> Problems = {};

    /// A line for each problem: `balance.json: crops[14].seconds: expected a number, found "2h"`.
    std::string Report() const;

    /// Writes the report to the log, if there are problems. Tells whether there were none.
    bool LogProblems() const;
};

/// Stands at one value of a document, be it parsed JSON or a `Value`. Codecs read through it.
class Reader {
public:
    Reader(const Reader&) = delete;

    ValueKind Kind() const { return _kind; }
    bool IsNull() const { return _kind == ValueKind::Null; }

    /// The text of a `Text`, and empty for all else. It is good while the document lives.
    std::string_view Text() const { return _text; }

    /// These convert what can be (numeric text, bools, halves to even) and complain of the rest. Null gives none
    /// without a complaint.
    std::optional<bool> ToBool();
    std::optional<std::int64_t> ToInteger(std::int64_t least, std::int64_t most) {
        if (_kind == ValueKind::Integer && _integer >= least && _integer <= most) return _integer;
        return ConvertToInteger(least, most);
    }
    std::optional<double> ToDouble();
    std::optional<std::string> ToText();
    Value ToValue();

    /// Tell whether there is a list or an object to walk, and complain of all else but null. An empty list passes for
    /// an empty object, as some servers write it so.
    bool ExpectList();
    bool ExpectMap();

    /// How many items a list has, or members an object.
    virtual std::size_t Size() const = 0;

    /// Visits the items of a list or the members of an object, in their order.
    virtual void ForEach(FunctionRef<void(Reader&)> visit) = 0;

    /// `ForEach` for the fields of a record; a reader may have a quicker way.
    virtual void Fill(FieldFiller filler);

    /// The key under which this value stands in its object.
    std::string_view Key() const { return _key; }

    Reading& Session() const { return _reading; }
    void Complain(std::string message);
    /// Complains of what lies at a path below this object, as in "states.Idle".
    void ComplainAt(std::string_view below, std::string message);
    /// Complains with "expected ..., found ...".
    void Refuse(std::string_view expected);

protected:
    Reader(Reading& reading, const Reader* parent) : _reading(reading), _parent(parent) {}
    ~Reader() = default;

    ValueKind _kind = ValueKind::Null;
    /// Also holds a bool.
    std::int64_t _integer = 0;
    double _double = 0;
    std::string_view _text;

    std::string_view _key;
    std::size_t _index = 0;

private:
    std::optional<std::int64_t> ConvertToInteger(std::int64_t least, std::int64_t most);
    std::string Path() const;
    std::optional<std::string> ScalarText() const;

    Reading& _reading;
    const Reader* _parent;
};

/// Lets `read` walk a `Value`.
void Walk(const Value& value, Reading& reading, FunctionRef<void(Reader&)> read);

}  // namespace Ombrel::Kit
