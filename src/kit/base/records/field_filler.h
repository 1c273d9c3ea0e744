#pragma once

#include <cstring>

#include "kit/base/records/record.h"

namespace Ombrel::Kit {

/// Reads the members of one object into a record, one call for each. It runs for every value of every document, so
/// it stands in a header, where a reader can take it into its own loop.
class FieldFiller {
public:
    FieldFiller(const RecordType& type, void* record)
        : _type(type), _record(record), _next(type.Fields().data()), _end(_next + type.Fields().size()) {}

    void operator()(Reader& member) {
        // Data mostly lists its keys in the order of the table, so the field after the last one is tried first.
        const bool isNext = _next != _end && IsSameKey(_next->Key, member.Key()) && _next->Use != FieldUse::WriteOnly;
        const Field* field = isNext ? _next : _type.Find(member.Key());
        if (!field) return _type.RefuseKey(member);
        _next = field + 1;

        // Most fields are whole numbers, which are spared the way through the table's pointers.
        if (field->Coding == &AnyCodecOf<int>)
            Codec<int>::Read(member, *reinterpret_cast<int*>(static_cast<char*>(_record) + field->Offset));
        else
            field->Read(member, _record);
    }

private:
    /// Whether both begin and end with the same `Word`, which covers texts of one to two words.
    template <class Word>
    static bool HaveSameEnds(std::string_view left, std::string_view right) {
        const std::size_t last = left.size() - sizeof(Word);
        return std::memcmp(left.data(), right.data(), sizeof(Word)) == 0 &&
               std::memcmp(left.data() + last, right.data() + last, sizeof(Word)) == 0;
    }

    /// As `==`, without a call into the library for short keys.
    [[gnu::always_inline]] static bool IsSameKey(std::string_view left, std::string_view right) {
        if (left.size() != right.size()) return false;
        if (left.size() > 16) return left == right;
        if (left.size() >= 8) return HaveSameEnds<std::uint64_t>(left, right);
        if (left.size() >= 4) return HaveSameEnds<std::uint32_t>(left, right);
        if (left.size() >= 2) return HaveSameEnds<std::uint16_t>(left, right);
        return left.empty() || left[0] == right[0];
    }

    const RecordType& _type;
    void* _record;
    const Field* _next;
    const Field* _end;
};

}  // namespace Ombrel::Kit
