/*
 * Carries the editor's changes into the text of units.txt line by line. WithChangedUnits matches
 * each unit line by id against the units before and now, then keeps it, rewrites it or drops it,
 * and puts new units at the end. A rewritten line is built anew by LineOf, which takes over the
 * words that the editor does not know. Nothing here touches a file: text goes in and text comes
 * out.
 */
#include "tools/game/editor/units_file.h"

#include "kit/base/text.h"

namespace Ombrel::Constructor {
namespace {

constexpr auto NewUnitsHeading = "# Added in the map editor";
constexpr std::string_view RemovedUnit = "# Removed: ";

// The id of the scheme is not compared, so a change in that alone would leave the line as it was.
bool IsSame(const UnitScheme& left, const UnitScheme& right) {
    return left.Position == right.Position && left.Flipped == right.Flipped && left.State == right.State &&
           left.Level == right.Level && left.Ghost == right.Ghost;
}

std::vector<std::string> WordsOf(std::string_view line) {
    std::vector<std::string> words = Split(line, ' ');
    std::erase(words, "");
    return words;
}

// Numbers are padded on the left and words on the right. Text longer than the width is kept whole,
// which only shifts the columns.
std::string Padded(std::string text, std::size_t width, bool isNumber) {
    const std::string room(text.size() < width ? width - text.size() : 0, ' ');
    return isNumber ? room + text : text + room;
}

/// `options` are the words after the place that the editor knows nothing of, such as a crop.
std::string LineOf(const UnitScheme& unit, const std::vector<std::string>& options, bool hasOwnState) {
    std::string line = Padded(std::to_string(unit.Index), 3, true) + "  " + Padded(unit.Id, 23, false) + " " +
                       Padded(std::to_string(unit.Position.X), 4, true) + " " +
                       Padded(std::to_string(unit.Position.Y), 3, true);
    if (unit.Flipped) line += "  flipped";
    for (const std::string& option : options) line += "  " + option;
    if (hasOwnState) line += Format("  state={0}", unit.State);
    if (unit.Ghost) line += "  ghost";
    return line;
}

std::string ChangedLine(const std::vector<std::string>& words, const UnitScheme& before, const UnitScheme& now) {
    // The state is written if it or the level has changed, or if the line named it already, so an
    // explicit "state=0" survives.
    bool hasOwnState = before.State != now.State || before.Level != now.Level;
    std::vector<std::string> options;
    // Words 0 to 3 are the index, the id and the two coordinates. Flags and state are left out of
    // the options because LineOf writes them from the present unit.
    for (std::size_t index = 4; index < words.size(); ++index) {
        if (words[index].starts_with("state="))
            hasOwnState = true;
        else if (words[index] != "flipped" && words[index] != "ghost")
            options.push_back(words[index]);
    }
    return LineOf(now, options, hasOwnState);
}

}  // namespace

bool AreSame(const UnitsById& before, const UnitsById& now) {
    // Both maps are sorted by id, so going through them in step is enough. A differing number of
    // units also makes them unequal.
    return std::ranges::equal(before, now, [](const auto& old, const auto& present) {
        return old.first == present.first && IsSame(old.second, present.second);
    });
}

std::string WithChangedUnits(std::string_view text, const UnitsById& before, const UnitsById& now) {
    const int highestId = HighestInstanceId(text);
    std::vector<std::string> lines;
    for (const std::string& line : Split(text, '\n')) {
        const std::vector<std::string> words = WordsOf(line);
        // A unit needs at least four words. Comments, short lines and ids missing from `before`
        // are copied as they stand.
        const bool isUnit = words.size() >= 4 && !line.starts_with('#');
        const auto old = isUnit ? before.find(std::atoi(words[0].c_str())) : before.end();
        if (old == before.end()) {
            lines.push_back(line);
            continue;
        }
        const auto present = now.find(old->first);
        if (present == now.end()) {
            // If 57 is the highest id and goes, "# Removed: 57" takes its place. A lower id needs
            // no such line, since the highest already keeps new ids above it.
            if (old->first == highestId) lines.push_back(Format("{0}{1}", RemovedUnit, highestId));
            continue;
        }
        lines.push_back(IsSame(old->second, present->second) ? line : ChangedLine(words, old->second, present->second));
    }
    while (!lines.empty() && lines.back().empty()) lines.pop_back();

    bool hasHeading = std::ranges::count(lines, NewUnitsHeading) > 0;
    for (const auto& [index, unit] : now) {
        if (before.contains(index)) continue;
        // The heading is written at most once, and not at all if the text has it from an earlier
        // saving.
        if (!std::exchange(hasHeading, true)) {
            lines.emplace_back();
            lines.emplace_back(NewUnitsHeading);
        }
        lines.push_back(LineOf(unit, {}, unit.Level > 0));
    }
    return Join(lines, "\n") + "\n";
}

int HighestInstanceId(std::string_view text) {
    int highest = 0;
    for (std::string_view line : Split(text, '\n')) {
        if (line.starts_with(RemovedUnit)) line.remove_prefix(RemovedUnit.size());
        // A line that does not begin with a number counts as 0, so ordinary comments have no
        // effect and an empty text gives 0.
        highest = std::max(highest, std::atoi(std::string(line).c_str()));
    }
    return highest;
}

}  // namespace Ombrel::Constructor
