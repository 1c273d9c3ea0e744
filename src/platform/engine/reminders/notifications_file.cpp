/*
 * Turns reminders into bytes and back. `Serialize` writes through a `ByteWriter`, and
 * `Deserialize` takes the same fields in the same order through a `ByteReader`, whose exceptions
 * it turns into a failed result. `Load` sits on top and answers every failed read with an empty
 * list. A field that is added needs a higher version and a check in `ReadRecord`, or older files
 * would be read out of step.
 */
#include "platform/engine/reminders/notifications_file.h"

#include "kit/base/log.h"
#include "kit/base/records/json.h"

namespace Ombrel::Engine::NotificationsFile {
namespace {

constexpr std::uint8_t Version = 3;
constexpr std::uint8_t FirstVersionWithUserData = 2;
constexpr std::uint8_t FirstVersionWithSystemId = 3;

/// In a text's length, the top bit of a byte says that another follows.
constexpr std::uint8_t MoreFollows = 0x80;
constexpr int BitsPerGroup = 7;

class ByteWriter {
public:
    // The type decides how many bytes are written, so callers name or cast it where the reader
    // expects a fixed width. As an `int32_t`, 300 gives 2C 01 00 00.
    template <std::integral T>
    void Number(T number) {
        for (std::size_t index = 0; index < sizeof(T); ++index)
            Bytes += static_cast<char>(static_cast<std::uint64_t>(number) >> (8 * index));
    }

    void Optional(std::optional<int> number) {
        Number<std::uint8_t>(number.has_value());
        if (number) Number<std::int32_t>(*number);
    }

    void Text(std::string_view text) {
        std::size_t length = text.size();
        // A length of 300 does not fit in 7 bits: its lowest group goes out as AC, with the top
        // bit set, and the remaining 2 as 02.
        for (; length >= MoreFollows; length >>= BitsPerGroup) Number(static_cast<std::uint8_t>(length | MoreFollows));
        Number(static_cast<std::uint8_t>(length));
        Bytes += text;
    }

    std::string Bytes;
};

/// Throws `std::runtime_error` for what the bytes do not hold.
class ByteReader {
public:
    // The reader keeps only a view, and `Text` returns views into the same bytes, so these must
    // outlive both.
    explicit ByteReader(std::string_view bytes) : _rest(bytes) {}

    template <std::integral T>
    T Number() {
        std::uint64_t number = 0;
        // Going through `uint8_t` keeps a byte of 80 or more from spreading its sign over the
        // higher bits. The last cast brings negative numbers back.
        for (int shift = 0; const char byte : Take(sizeof(T)))
            number |= std::uint64_t{static_cast<std::uint8_t>(byte)} << std::exchange(shift, shift + 8);
        return static_cast<T>(number);
    }

    std::optional<int> Optional() {
        return Number<std::uint8_t>() != 0 ? std::optional(Number<std::int32_t>()) : std::nullopt;
    }

    std::string_view Text() {
        std::uint64_t length = 0;
        // Five groups at most, with shifts from 0 to 28. A fifth byte that still announces another
        // ends in the exception below.
        for (int shift = 0; shift < 32; shift += BitsPerGroup) {
            const auto group = Number<std::uint8_t>();
            length |= static_cast<std::uint64_t>(group & ~MoreFollows) << shift;
            if (group < MoreFollows) return Take(length);
        }
        throw std::runtime_error("a text has no length");
    }

private:
    std::string_view Take(std::uint64_t count) {
        // The check has to come first: `substr` would quietly give less, and `remove_prefix`
        // beyond the end is undefined.
        if (count > _rest.size()) throw std::runtime_error("it ends early");
        const std::string_view taken = _rest.substr(0, count);
        _rest.remove_prefix(count);
        return taken;
    }

    std::string_view _rest;
};

Value ReadUserData(ByteReader& from) {
    Result<Value> data = ParseJson(from.Text());
    if (!data || !(data->IsMap() || data->IsNull())) throw std::runtime_error("the user data is no JSON object");
    return std::move(*data);
}

std::optional<DateTime> ReadTime(ByteReader& from) {
    const auto ticks = from.Number<std::int64_t>();
    // Checked before `FromTicks`, so that a damaged number never becomes a date. The last time
    // allowed is one tick before the year 10000.
    if (ticks < 0 || ticks >= DateTime(10000, 1, 1).Ticks()) throw std::runtime_error("a time is outside the calendar");
    return ticks == 0 ? std::nullopt : std::optional(DateTime::FromTicks(ticks));
}

// `record` arrives as a copy of the blank one. What the file lacks, be it an absent id, a field
// newer than its version, or the icons and `Scheduled`, which are never stored, keeps the blank's
// value.
GameNotification ReadRecord(ByteReader& from, std::uint8_t version, GameNotification record) {
    if (const std::optional<int> id = from.Optional()) record.Id = id;
    if (version >= FirstVersionWithSystemId) record.SystemId = from.Number<std::int32_t>();
    for (std::string* text : {&record.Title, &record.Body, &record.Subtitle, &record.Group}) *text = from.Text();
    if (version >= FirstVersionWithUserData) record.UserInfo = ReadUserData(from);
    if (const std::optional<int> badge = from.Optional()) record.BadgeNumber = badge;
    record.DeliveryTime = ReadTime(from);
    return record;
}

}  // namespace

std::string Serialize(std::span<const GameNotification> notifications) {
    ByteWriter to;
    to.Number(Version);
    to.Number(static_cast<std::int32_t>(notifications.size()));
    for (const GameNotification& record : notifications) {
        to.Optional(record.Id);
        to.Number<std::int32_t>(record.SystemId);
        for (const std::string* text : {&record.Title, &record.Body, &record.Subtitle, &record.Group}) to.Text(*text);
        to.Text(ToJson(record.UserInfo));
        to.Optional(record.BadgeNumber);
        to.Number(record.DeliveryTime.value_or(DateTime()).Ticks());
    }
    return std::move(to.Bytes);
}

Result<std::vector<GameNotification>> Deserialize(std::string_view bytes, const GameNotification& blank) try {
    ByteReader from(bytes);
    const auto version = from.Number<std::uint8_t>();
    const auto count = from.Number<std::int32_t>();
    if (count < 0) throw std::runtime_error("its count is negative");

    // No room is reserved: the count may be far more than the file holds.
    std::vector<GameNotification> records;
    while (std::ssize(records) < count) records.push_back(ReadRecord(from, version, blank));
    return records;
} catch (const std::runtime_error& damage) {
    // Records read before the damage are dropped with the rest, as they are local to the function.
    return Failure(Format("{0} is damaged: {1}", Name, damage.what()));
}

std::vector<GameNotification> Load(const Files& files, const Path& file, const GameNotification& blank) {
    // A missing file is normal and is not logged; one that can't be read or is damaged is.
    if (!files.Exists(file)) return {};
    const Result<std::string> bytes = files.Read(file);
    auto saved = bytes ? Deserialize(*bytes, blank) : Failure(bytes.error());
    if (!saved) Log::Error(saved.error());
    return std::move(saved).value_or(std::vector<GameNotification>());
}

}  // namespace Ombrel::Engine::NotificationsFile
