/*
 * Reads, checks and writes the chart, and answers what the animator asks of it. The chart is read
 * as a plain record first; then a checker follows the names in it and complains to the same
 * reader, at the path of each name that is unknown. Conditions are read from a short text form of
 * their own.
 */
#include "kit/animation/state_chart.h"

#include "kit/scene/templates/template_reader.h"

namespace Ombrel::Kit {

RECORD(StateChart, Parameters, Triggers, Clips, States, Exits)

namespace {

/// Looks up the names by which the parts of a chart refer to each other.
class ChartChecker {
public:
    ChartChecker(const StateChart& chart, Reader& from) : _chart(chart), _from(from) {}

    void Check() {
        CheckExits(_chart.Exits, "");
        for (const auto& [name, state] : _chart.States) {
            const std::string& clip = state.ClipName ? *state.ClipName : name;
            // A state without `ClipName` is checked under its own name, as an optional without a
            // value also differs from "". A name that is given as empty asks for no clip and is
            // passed over.
            if (state.ClipName != "" && !_chart.Clips.Contains(clip))
                Complain("states." + name, "clip", clip, _chart.Clips.Keys());
            if (!state.SpeedBy.empty() && !_chart.Parameters.Contains(state.SpeedBy))
                Complain("states." + name, "parameter", state.SpeedBy, _chart.Parameters.Keys());
            CheckExits(state.Exits, name);
        }
    }

private:
    /// Those of the whole chart have no state.
    void CheckExits(std::span<const ChartExit> exits, std::string_view state) {
        const auto pathOf = [&](const ChartExit& exit) {
            // The index comes from the exit's address within the span, so this needs the element
            // itself, not a copy. The second exit of "work" gives "states.work.exits[1]".
            return Format(state.empty() ? "exits[{1}]" : "states.{0}.exits[{1}]", state, &exit - exits.data());
        };
        for (const ChartExit& exit : exits) {
            if (!_chart.States.Contains(exit.To)) Complain(pathOf(exit), "state", exit.To, _chart.States.Keys());
            for (const auto& [asked, comparison, number] : exit.When) {
                if (!_chart.Parameters.Contains(asked) && !_chart.IsTrigger(asked))
                    Complain(pathOf(exit), "parameter", asked, ParametersAndTriggers());
            }
        }
    }

    std::vector<std::string> ParametersAndTriggers() const {
        std::vector<std::string> names = _chart.Parameters.Keys();
        names.insert(names.end(), _chart.Triggers.begin(), _chart.Triggers.end());
        return names;
    }

    void Complain(std::string_view path, std::string_view kind, std::string_view name,
                  std::span<const std::string> known) {
        _from.ComplainAt(path, UnknownName(kind, name, known));
    }

    const StateChart& _chart;
    Reader& _from;
};

}  // namespace

bool ChartCondition::HoldsFor(float value) const {
    if (Comparison == "<") return value < Number;
    if (Comparison == ">") return value > Number;
    // Covers both "==" and "!=": with 1 against 0 the values differ, so "!=" holds and "==" does
    // not.
    return (value == Number) == (Comparison == "==");
}

void ChartCondition::ReadFrom(Reader& from) {
    const std::vector<std::string> words = Split(from.Text(), ' ');
    Parameter = words[0];
    // "!Work" becomes "Work == 0", while a bare "Work" keeps the defaults and so means "Work !=
    // 0".
    if (words.size() == 1 && Parameter.starts_with('!')) *this = {Parameter.substr(1), "=="};
    if (words.size() == 1) return;

    const std::optional<float> number = words.size() == 3 ? ParseFloat(words[2]) : std::nullopt;
    const bool isComparison = words[1] == "==" || words[1] == "!=" || words[1] == "<" || words[1] == ">";
    if (!number || !isComparison) return from.Refuse(R"(a condition like "Work", "!Work" or "Angle == 90")");
    Comparison = words[1];
    Number = *number;
}

// Writes the long form even for a short one: "!Work" comes out as "Work == 0", which `ReadFrom`
// takes as the same.
Value ChartCondition::ToValue() const { return Format("{0} {1} {2}", Parameter, Comparison, Number); }

ClipRef StateChart::ClipOf(const std::string& state) const {
    // The state has to be in the chart, which the animator tests before it enters one.
    return Clips.GetOr(States.At(state).ClipName.value_or(state));
}

void StateChart::ReadFrom(Reader& from) {
    // The names are checked only once the whole record has been read, as states and exits refer to
    // each other.
    if (RecordTypeOf<StateChart>().Read(from, this)) ChartChecker(*this, from).Check();
}

Value StateChart::ToValue() const { return RecordTypeOf<StateChart>().Write(this); }

}  // namespace Ombrel::Kit
