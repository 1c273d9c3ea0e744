#include "kit/base/record.h"

#include <cstring>

namespace Ombrel::Kit {
namespace {

/// Whether both begin and end with the same `Word`, which covers texts of one to two words.
template <class Word>
bool HaveSameEnds(std::string_view left, std::string_view right) {
    const std::size_t last = left.size() - sizeof(Word);
    return std::memcmp(left.data(), right.data(), sizeof(Word)) == 0 &&
           std::memcmp(left.data() + last, right.data() + last, sizeof(Word)) == 0;
}

/// Keys are short and there is one for every value read, so this spares them the call into the library.
bool IsSameKey(std::string_view left, std::string_view right) {
    if (left.size() != right.size()) return false;
    if (left.size() > 16) return left == right;
    if (left.size() >= 8) return HaveSameEnds<std::uint64_t>(left, right);
    if (left.size() >= 4) return HaveSameEnds<std::uint32_t>(left, right);
    if (left.size() >= 2) return HaveSameEnds<std::uint16_t>(left, right);
    return left.empty() || left[0] == right[0];
}

}  // namespace

RecordType::RecordType(const RecordType& base, std::size_t baseOffset, std::initializer_list<Field> fields)
    : _fields(base._fields) {
    for (Field& field : _fields) field.Offset += baseOffset;
    _fields.insert(_fields.end(), fields);
}

const Field* RecordType::Find(std::string_view key) const {
    const Field* anyCase = nullptr;
    for (const Field& field : _fields) {
        if (field.Key.size() != key.size() || field.Use == FieldUse::WriteOnly) continue;
        if (field.Key == key) return &field;
        if (!anyCase && EqualsIgnoringCase(field.Key, key)) anyCase = &field;
    }
    return anyCase;
}

bool RecordType::Read(Reader& from, void* record) const {
    if (!from.ExpectMap()) return false;

    // Data mostly lists its keys in the order of the table, so the field after the last one is tried first.
    const Field* next = _fields.data();
    const Field* const end = next + _fields.size();
    from.ForEach([&](Reader& member) {
        const bool isNext = next != end && IsSameKey(next->Key, member.Key()) && next->Use != FieldUse::WriteOnly;
        const Field* field = isNext ? next : Find(member.Key());
        if (!field) return RefuseKey(member);
        field->Read(member, record);
        next = field + 1;
    });
    return true;
}

Value RecordType::Write(const void* record) const {
    Value::Map map;
    map.Reserve(_fields.size());
    for (const Field& field : _fields) {
        if (field.Use == FieldUse::ReadOnly) continue;
        Value value = field.Write(record);
        if (field.Use != FieldUse::OmittedWhenFalse || value.AsBool()) map.Set(field.Key, std::move(value));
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
