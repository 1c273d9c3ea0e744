/*
 * Converts between a record and a map through a table of fields. Read hands the table and the
 * record to a FieldFiller, while Write walks the table itself and lets each field's Use decide
 * what enters the map. Members are reached by their offset from the record's start, so a derived
 * table must shift the offsets it copies.
 */
#include "kit/base/records/record.h"

#include "kit/base/records/field_filler.h"

namespace Ombrel::Kit {
namespace {

// 0.0 counts as well, since Value compares numbers across kinds; null and an empty text do not, so
// such a field is still written.
bool IsFalse(const Value& value) {
    return value == Value(false) || value == Value(0) || value == Value(Value::List()) || value == Value(Value::Map());
}

}  // namespace

RecordType::RecordType(const RecordType& base, std::size_t baseOffset, std::initializer_list<Field> fields)
    : _fields(base._fields) {
    // Only the base's fields are in the list yet: with the base 16 bytes into the record, its
    // field at 8 moves to 24.
    for (Field& field : _fields) field.Offset += baseOffset;
    _fields.insert(_fields.end(), fields);
}

const Field* RecordType::Find(std::string_view key) const {
    const Field* anyCase = nullptr;
    for (const Field& field : _fields) {
        if (field.Key.size() != key.size() || field.Use == FieldUse::WriteOnly) continue;
        if (field.Key == key) return &field;
        // The search goes on, as an exact match may still follow: with "ID" before "Id", the key
        // "Id" finds the second.
        if (!anyCase && EqualsIgnoringCase(field.Key, key)) anyCase = &field;
    }
    return anyCase;
}

bool RecordType::Read(Reader& from, void* record) const {
    if (!from.ExpectMap()) return false;
    from.Fill(FieldFiller(*this, record));
    return true;
}

Value RecordType::Write(const void* record) const {
    Value::Map map;
    map.Reserve(_fields.size());
    for (const Field& field : _fields) {
        if (field.Use == FieldUse::ReadOnly) continue;
        Value value = field.Write(record);
        if (field.Use != FieldUse::OmittedWhenFalse || !IsFalse(value)) map.Set(field.Key, std::move(value));
    }
    return map;
}

void RecordType::RefuseKey(Reader& member) const {
    if (!member.Session().RefusesUnknownKeys) return;
    std::vector<std::string_view> keys;
    for (const Field& field : _fields) keys.push_back(field.Key);
    const std::string hint = keys.empty() ? "" : Format("; did you mean \"{0}\"?", NearestName(member.Key(), keys));
    member.Complain(Format("unknown key \"{0}\"{1}", member.Key(), hint));
}

void Detail::RunAfterReading(Reader& from, FunctionRef<void()> step) {
    try {
        step();
    } catch (const std::exception& error) {
        from.Complain(error.what());
    }
}

}  // namespace Ombrel::Kit
