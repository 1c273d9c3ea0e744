// Any bytes are refused with their line, or read; what was read is written, and reads back the same.
#include "kit/base/color.h"
#include "kit/base/date_time.h"
#include "kit/base/geometry.h"
#include "kit/base/records/json.h"

namespace Ombrel::Kit {
namespace {

enum class Size { Small, Large };
ENUM_NAMES(Size, Small, Large)

struct Everything {
    int Count = 0;
    float Share = 0;
    bool Flag = false;
    std::string Text;
    DateTime Date;
    Color Tint;
    Rect Area;
    OrderedMap<Size, Vec2Int> Cells;
    std::vector<std::pair<std::string, std::optional<Size>>> Pairs;
    // Holds its own type, so records can nest as the input does. The type is still incomplete at
    // this point, which is why a pointer is needed.
    OrderedMap<int, std::shared_ptr<Everything>> Inner;
};
RECORD_KEYS(Everything, (Count, "a"), (Share, "b"), (Flag, "c"), (Text, "d"), (Date, "e"), (Tint, "f"), (Area, "g"),
            (Cells, "h"), (Pairs, "i"), (Inner, "j"))

void Try(std::string_view json) {
    const Result<Value> value = ParseJson(json);
    if (!value) {
        if (!value.error().starts_with("line ")) std::abort();
        return;
    }
    // Compares values and not texts, so the spacing of the input does not matter.
    if (ParseJson(ToJson(*value)) != *value) std::abort();

    Everything record;
    Reading reading{.RefusesUnknownKeys = true};
    // Whatever parsed as JSON must also be readable as a record, so a member that does not fit may
    // show up only in the list of problems.
    if (!ReadJson(json, record, reading) || !ParseJson(ToJson(record))) std::abort();
    // The line found is not compared: the search just has to cope with each reported path.
    for (const ReadProblem& problem : reading.Problems) JsonLineOf(json, problem.Path);
}

}  // namespace
}  // namespace Ombrel::Kit

extern "C" int LLVMFuzzerTestOneInput(const char* bytes, std::size_t size) {
    Ombrel::Kit::Try({bytes, size});
    return 0;
}
