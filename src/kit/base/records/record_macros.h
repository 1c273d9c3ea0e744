// The macros that record.h explains.
#pragma once

// The table is a template, so that only the files that read or write a record pay for compiling it.
#define RECORD_TABLE_(Type) const ::Ombrel::Kit::RecordType& DescribeRecord(::Ombrel::Kit::RecordTag<Type>, Self*)

// Repeats the table function's signature as a friend template, which lets offsetof and decltype in
// the table name private members. Class and table must share a namespace, or the friend is a
// different function.
#define RECORD_FRIEND(Type) \
    template <class Self>   \
    friend RECORD_TABLE_(Type)

// Defines the DescribeRecord overload that RecordTypeOf finds by argument-dependent lookup, hence
// the rule about the type's namespace. Self is deduced from the null pointer as Type itself, and
// the tag keeps a subclass without a table from passing as a record through its base. The static
// table is built on the first call and lives until the program ends, so the returned reference
// stays valid.
#define RECORD(Type, ...)                                                                        \
    template <class Self>                                                                        \
    RECORD_TABLE_(Type) {                                                                        \
        static const ::Ombrel::Kit::RecordType type(                                             \
            std::initializer_list<::Ombrel::Kit::Field>{FOR_EACH_(RECORD_FIELD_, __VA_ARGS__)}); \
        return type;                                                                             \
    }

// An alias without parameters: RECORD picks up the argument list that follows it, so both names
// accept the same entries.
#define RECORD_KEYS RECORD

// Starts from a copy of the base's table, which is built first if need be. Parent depends on Self,
// so the base's table is looked up only when this template is instantiated, and a Base that Self
// does not derive from fails to compile there. The new fields' offsets already count from the
// derived object. Where both tables have a readable field with the same key, Find returns the
// base's, because it comes first.
#define RECORD_DERIVED(Type, Base, ...)                                                              \
    template <class Self>                                                                            \
    RECORD_TABLE_(Type) {                                                                            \
        using Parent = std::enable_if_t<std::is_base_of_v<Base, Self>, Base>;                        \
        static const ::Ombrel::Kit::RecordType type(::Ombrel::Kit::RecordTypeOf<Parent>(),           \
                                                    ::Ombrel::Kit::Detail::BaseOffset<Self, Base>(), \
                                                    {FOR_EACH_(RECORD_FIELD_, __VA_ARGS__)});        \
        return type;                                                                                 \
    }

// Self gives ENUM_NAME_ the enumeration's scope. The array is static because the returned span
// only points to it.
#define ENUM_NAMES(Type, ...)                                                                                     \
    [[maybe_unused]] inline std::span<const ::Ombrel::Kit::EnumName> DescribeEnum(::Ombrel::Kit::EnumTag<Type>) { \
        using Self = Type;                                                                                        \
        static constexpr ::Ombrel::Kit::EnumName names[] = {FOR_EACH_(ENUM_NAME_, __VA_ARGS__)};                  \
        return names;                                                                                             \
    }

// With Spring and Summer numbered by default, Summer gives the name "Summer" and the number 1.
// Each entry ends in a comma, which a brace list also allows after its last item.
#define ENUM_NAME_(name) {#name, static_cast<std::int64_t>(Self::name)},

// An entry is `Member`, `(Member, "key")` or `(Member, "key", Use)`: without its parentheses, the count tells which.
#define RECORD_FIELD_(entry) RECORD_PICK_(WITHOUT_PARENTHESES_(entry))
// Puts the three handlers behind the entry's parts and takes the fourth item. One part, Id, pushes
// RECORD_FIELD_1_ into fourth place; two parts, Weight and "weigth", push RECORD_FIELD_2_ there.
// The chosen macro is then applied to the same parts. The empty last argument leaves something for
// the ellipsis of FOURTH_ when there is a single part.
#define RECORD_PICK_(...) FOURTH_(__VA_ARGS__, RECORD_FIELD_3_, RECORD_FIELD_2_, RECORD_FIELD_1_, )(__VA_ARGS__)
// The key is the member's spelling, so renaming such a member also changes the key in the data.
#define RECORD_FIELD_1_(member) RECORD_FIELD_2_(member, #member)
#define RECORD_FIELD_2_(member, key) RECORD_FIELD_3_(member, key, ReadAndWrite)
#define RECORD_FIELD_3_(member, key, use) \
    {key, offsetof(Self, member), &::Ombrel::Kit::AnyCodecOf<decltype(Self::member)>, ::Ombrel::Kit::FieldUse::use},

#define FOURTH_(first, second, third, fourth, ...) fourth

// Puts MARK_ before the entry, where it acts as a macro only if a parenthesis follows. (Weight,
// "weigth") becomes MARK_ Weight, "weigth" and a bare Id stays MARK_ Id, so in both cases one
// MARK_ is left in front to drop.
#define WITHOUT_PARENTHESES_(entry) DROP_MARK_(MARK_ entry)
#define MARK_(...) MARK_ __VA_ARGS__
// The extra step lets MARK_ expand first, since an argument next to ## is pasted as it was
// written.
#define DROP_MARK_(...) DROP_MARK_NOW_(__VA_ARGS__)
// Pasting makes the leading MARK_ into NO_MARK_, which expands to nothing and leaves Id, or
// Weight, "weigth".
#define DROP_MARK_NOW_(...) NO_##__VA_ARGS__
#define NO_MARK_

// Applies a macro to each of up to 64 arguments. A recursive form would be shorter, but it makes the compiler scan
// every table dozens of times.
#define FOR_EACH_(m, ...) __VA_OPT__(EACH_1_(m, __VA_ARGS__))
// Handles one entry and passes the rest to the next number, since a macro does not expand again
// inside itself. __VA_OPT__ ends the chain when nothing is left: three entries stop at EACH_3_. An
// entry in parentheses travels as one argument, because they shield its commas.
#define EACH_1_(m, x, ...) m(x) __VA_OPT__(EACH_2_(m, __VA_ARGS__))
#define EACH_2_(m, x, ...) m(x) __VA_OPT__(EACH_3_(m, __VA_ARGS__))
#define EACH_3_(m, x, ...) m(x) __VA_OPT__(EACH_4_(m, __VA_ARGS__))
#define EACH_4_(m, x, ...) m(x) __VA_OPT__(EACH_5_(m, __VA_ARGS__))
#define EACH_5_(m, x, ...) m(x) __VA_OPT__(EACH_6_(m, __VA_ARGS__))
#define EACH_6_(m, x, ...) m(x) __VA_OPT__(EACH_7_(m, __VA_ARGS__))
#define EACH_7_(m, x, ...) m(x) __VA_OPT__(EACH_8_(m, __VA_ARGS__))
#define EACH_8_(m, x, ...) m(x) __VA_OPT__(EACH_9_(m, __VA_ARGS__))
#define EACH_9_(m, x, ...) m(x) __VA_OPT__(EACH_10_(m, __VA_ARGS__))
#define EACH_10_(m, x, ...) m(x) __VA_OPT__(EACH_11_(m, __VA_ARGS__))
#define EACH_11_(m, x, ...) m(x) __VA_OPT__(EACH_12_(m, __VA_ARGS__))
#define EACH_12_(m, x, ...) m(x) __VA_OPT__(EACH_13_(m, __VA_ARGS__))
#define EACH_13_(m, x, ...) m(x) __VA_OPT__(EACH_14_(m, __VA_ARGS__))
#define EACH_14_(m, x, ...) m(x) __VA_OPT__(EACH_15_(m, __VA_ARGS__))
#define EACH_15_(m, x, ...) m(x) __VA_OPT__(EACH_16_(m, __VA_ARGS__))
#define EACH_16_(m, x, ...) m(x) __VA_OPT__(EACH_17_(m, __VA_ARGS__))
#define EACH_17_(m, x, ...) m(x) __VA_OPT__(EACH_18_(m, __VA_ARGS__))
#define EACH_18_(m, x, ...) m(x) __VA_OPT__(EACH_19_(m, __VA_ARGS__))
#define EACH_19_(m, x, ...) m(x) __VA_OPT__(EACH_20_(m, __VA_ARGS__))
#define EACH_20_(m, x, ...) m(x) __VA_OPT__(EACH_21_(m, __VA_ARGS__))
#define EACH_21_(m, x, ...) m(x) __VA_OPT__(EACH_22_(m, __VA_ARGS__))
#define EACH_22_(m, x, ...) m(x) __VA_OPT__(EACH_23_(m, __VA_ARGS__))
#define EACH_23_(m, x, ...) m(x) __VA_OPT__(EACH_24_(m, __VA_ARGS__))
#define EACH_24_(m, x, ...) m(x) __VA_OPT__(EACH_25_(m, __VA_ARGS__))
#define EACH_25_(m, x, ...) m(x) __VA_OPT__(EACH_26_(m, __VA_ARGS__))
#define EACH_26_(m, x, ...) m(x) __VA_OPT__(EACH_27_(m, __VA_ARGS__))
#define EACH_27_(m, x, ...) m(x) __VA_OPT__(EACH_28_(m, __VA_ARGS__))
#define EACH_28_(m, x, ...) m(x) __VA_OPT__(EACH_29_(m, __VA_ARGS__))
#define EACH_29_(m, x, ...) m(x) __VA_OPT__(EACH_30_(m, __VA_ARGS__))
#define EACH_30_(m, x, ...) m(x) __VA_OPT__(EACH_31_(m, __VA_ARGS__))
#define EACH_31_(m, x, ...) m(x) __VA_OPT__(EACH_32_(m, __VA_ARGS__))
#define EACH_32_(m, x, ...) m(x) __VA_OPT__(EACH_33_(m, __VA_ARGS__))
#define EACH_33_(m, x, ...) m(x) __VA_OPT__(EACH_34_(m, __VA_ARGS__))
#define EACH_34_(m, x, ...) m(x) __VA_OPT__(EACH_35_(m, __VA_ARGS__))
#define EACH_35_(m, x, ...) m(x) __VA_OPT__(EACH_36_(m, __VA_ARGS__))
#define EACH_36_(m, x, ...) m(x) __VA_OPT__(EACH_37_(m, __VA_ARGS__))
#define EACH_37_(m, x, ...) m(x) __VA_OPT__(EACH_38_(m, __VA_ARGS__))
#define EACH_38_(m, x, ...) m(x) __VA_OPT__(EACH_39_(m, __VA_ARGS__))
#define EACH_39_(m, x, ...) m(x) __VA_OPT__(EACH_40_(m, __VA_ARGS__))
#define EACH_40_(m, x, ...) m(x) __VA_OPT__(EACH_41_(m, __VA_ARGS__))
#define EACH_41_(m, x, ...) m(x) __VA_OPT__(EACH_42_(m, __VA_ARGS__))
#define EACH_42_(m, x, ...) m(x) __VA_OPT__(EACH_43_(m, __VA_ARGS__))
#define EACH_43_(m, x, ...) m(x) __VA_OPT__(EACH_44_(m, __VA_ARGS__))
#define EACH_44_(m, x, ...) m(x) __VA_OPT__(EACH_45_(m, __VA_ARGS__))
#define EACH_45_(m, x, ...) m(x) __VA_OPT__(EACH_46_(m, __VA_ARGS__))
#define EACH_46_(m, x, ...) m(x) __VA_OPT__(EACH_47_(m, __VA_ARGS__))
#define EACH_47_(m, x, ...) m(x) __VA_OPT__(EACH_48_(m, __VA_ARGS__))
#define EACH_48_(m, x, ...) m(x) __VA_OPT__(EACH_49_(m, __VA_ARGS__))
#define EACH_49_(m, x, ...) m(x) __VA_OPT__(EACH_50_(m, __VA_ARGS__))
#define EACH_50_(m, x, ...) m(x) __VA_OPT__(EACH_51_(m, __VA_ARGS__))
#define EACH_51_(m, x, ...) m(x) __VA_OPT__(EACH_52_(m, __VA_ARGS__))
#define EACH_52_(m, x, ...) m(x) __VA_OPT__(EACH_53_(m, __VA_ARGS__))
#define EACH_53_(m, x, ...) m(x) __VA_OPT__(EACH_54_(m, __VA_ARGS__))
#define EACH_54_(m, x, ...) m(x) __VA_OPT__(EACH_55_(m, __VA_ARGS__))
#define EACH_55_(m, x, ...) m(x) __VA_OPT__(EACH_56_(m, __VA_ARGS__))
#define EACH_56_(m, x, ...) m(x) __VA_OPT__(EACH_57_(m, __VA_ARGS__))
#define EACH_57_(m, x, ...) m(x) __VA_OPT__(EACH_58_(m, __VA_ARGS__))
#define EACH_58_(m, x, ...) m(x) __VA_OPT__(EACH_59_(m, __VA_ARGS__))
#define EACH_59_(m, x, ...) m(x) __VA_OPT__(EACH_60_(m, __VA_ARGS__))
#define EACH_60_(m, x, ...) m(x) __VA_OPT__(EACH_61_(m, __VA_ARGS__))
#define EACH_61_(m, x, ...) m(x) __VA_OPT__(EACH_62_(m, __VA_ARGS__))
#define EACH_62_(m, x, ...) m(x) __VA_OPT__(EACH_63_(m, __VA_ARGS__))
#define EACH_63_(m, x, ...) m(x) __VA_OPT__(EACH_64_(m, __VA_ARGS__))
// Has no ellipsis, so a 65th entry fails to compile instead of being dropped.
#define EACH_64_(m, x) m(x)
