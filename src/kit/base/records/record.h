// A record describes its fields once; that table reads and writes it. Write the table after the type, in its namespace:
//
//     RECORD(Recipe, Id, Seconds, Ingredients)                  // keys are the members' names
//     RECORD_KEYS(Order, (Weight, "weigth"), Level)             // keys of their own; both forms mix in each macro
//     RECORD_DERIVED(Bundle, Offer, Items)                      // the base's fields first
//     RECORD(Crop, (RawPrice, "price", ReadOnly))               // never written; `WriteOnly` is never read
//     RECORD(Tree, (Felled, "Felled", OmittedWhenFalse))        // a flag that is only written while it is set
//     ENUM_NAMES(Season, Spring, Summer)                        // lets data name the values
//
// Keys match exactly, then without regard to case. An absent key leaves the member as it was. A public member
// `AfterReading()` is called when the object is complete; what it throws becomes a complaint about that object.
// A class with private fields in its table says `RECORD_FRIEND(Name);` in its body.
#pragma once

#include <cstddef>
#include <initializer_list>
#include <span>
#include <string_view>
#include <vector>

#include "kit/base/records/codec.h"

namespace Ombrel::Kit {

/// A `Codec` for code that does not know the type.
struct AnyCodec {
    void (*Read)(Reader& from, void* target);
    Value (*Write)(const void* source);
};

template <class T>
inline constexpr AnyCodec AnyCodecOf{
    [](Reader& from, void* target) { Codec<T>::Read(from, *static_cast<T*>(target)); },
    [](const void* source) { return Codec<T>::Write(*static_cast<const T*>(source)); }};

enum class FieldUse { ReadAndWrite, ReadOnly, WriteOnly, OmittedWhenFalse };

struct Field {
    std::string_view Key;
    std::size_t Offset;
    const AnyCodec* Coding;
    FieldUse Use;

    void Read(Reader& from, void* record) const { Coding->Read(from, static_cast<char*>(record) + Offset); }
    Value Write(const void* record) const { return Coding->Write(static_cast<const char*>(record) + Offset); }
};

/// The table of one record. `record` always points to an object of exactly that type.
class RecordType {
public:
    RecordType(std::initializer_list<Field> fields) : _fields(fields) {}
    RecordType(const RecordType& base, std::size_t baseOffset, std::initializer_list<Field> fields);

    std::span<const Field> Fields() const { return _fields; }

    /// The readable field for a key; null when there is none.
    const Field* Find(std::string_view key) const;

    /// Tells whether there was an object to read.
    bool Read(Reader& from, void* record) const;
    Value Write(const void* record) const;

private:
    friend class FieldFiller;

    void RefuseKey(Reader& member) const;

    std::vector<Field> _fields;
};

template <class T>
struct RecordTag {};

template <class T>
concept Record = requires { DescribeRecord(RecordTag<T>(), static_cast<T*>(nullptr)); };

template <Record T>
const RecordType& RecordTypeOf() {
    return DescribeRecord(RecordTag<T>(), static_cast<T*>(nullptr));
}

namespace Detail {

/// Turns what `step` throws into a complaint.
void RunAfterReading(Reader& from, FunctionRef<void()> step);

template <class Derived, class Base>
std::size_t BaseOffset() {
    constexpr std::uintptr_t anyAddress = 0x10000;
    return reinterpret_cast<std::uintptr_t>(static_cast<Base*>(reinterpret_cast<Derived*>(anyAddress))) - anyAddress;
}

}  // namespace Detail

template <class T>
    requires Record<T> && (!SelfCoding<T>)
struct Codec<T> {
    static void Read(Reader& from, T& target) {
        if (!RecordTypeOf<T>().Read(from, &target)) return;
        if constexpr (requires { target.AfterReading(); })
            Detail::RunAfterReading(from, [&] { target.AfterReading(); });
    }
    static Value Write(const T& source) { return RecordTypeOf<T>().Write(&source); }
};

template <class T>
Value ToValue(const T& source) {
    return Codec<T>::Write(source);
}

/// Reads into what is there; problems are added to `reading`.
template <class T>
void ReadValue(const Value& value, T& target, Reading& reading) {
    Walk(value, reading, [&](Reader& from) { Codec<T>::Read(from, target); });
}

/// A new `T` from the value. Problems are logged under the name `source`, and leave defaults behind.
template <class T>
T FromValue(const Value& value, std::string_view source = "") {
    Reading reading{std::string(source)};
    T target{};
    ReadValue(value, target, reading);
    reading.LogProblems();
    return target;
}

}  // namespace Ombrel::Kit

#include "kit/base/records/record_macros.h"
