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
        CheckExits(_chart.Exits, "exits");
        for (const auto& [name, state] : _chart.States) {
            const std::string path = "states." + name;
            if (state.ClipName != "") Expect("clip", state.ClipName.value_or(name), _chart.Clips.Keys(), path);
            if (!state.SpeedBy.empty()) Expect("parameter", state.SpeedBy, _chart.Parameters.Keys(), path);
            CheckExits(state.Exits, path + ".exits");
        }
    }

private:
    void CheckExits(std::span<const ChartExit> exits, std::string_view pathOfList) {
        std::vector<std::string> parameters = _chart.Parameters.Keys();
        std::ranges::copy(_chart.Triggers, std::back_inserter(parameters));
        for (std::size_t index = 0; index < exits.size(); ++index) {
            const std::string path = Format("{0}[{1}]", pathOfList, index);
            Expect("state", exits[index].To, _chart.States.Keys(), path);
            for (const ChartCondition& asked : exits[index].When)
                Expect("parameter", asked.Parameter, parameters, path);
        }
    }

    void Expect(std::string_view kind, std::string_view name, const std::vector<std::string>& known,
                std::string_view path) {
        if (std::ranges::find(known, name) == known.end()) _from.ComplainAt(path, UnknownName(kind, name, known));
    }

    const StateChart& _chart;
    Reader& _from;
};

}  // namespace

bool ChartCondition::HoldsFor(float value) const {
    if (Comparison == "<") return value < Number;
    if (Comparison == ">") return value > Number;
    return (value == Number) == (Comparison == "==");
}

void ChartCondition::ReadFrom(Reader& from) {
    const std::vector<std::string> words = Split(from.Text(), ' ');
    Parameter = words[0];
    if (words.size() == 1 && Parameter.starts_with('!')) *this = {Parameter.substr(1), "=="};
    if (words.size() == 1) return;

    const std::optional<float> number = words.size() == 3 ? ParseFloat(words[2]) : std::nullopt;
    const bool isComparison = words[1] == "==" || words[1] == "!=" || words[1] == "<" || words[1] == ">";
    if (!number || !isComparison) return from.Refuse(R"(a condition like "Work", "!Work" or "Angle == 90")");
    Comparison = words[1];
    Number = *number;
}

Value ChartCondition::ToValue() const { return Format("{0} {1} {2}", Parameter, Comparison, Number); }

ClipRef StateChart::ClipOf(const std::string& state) const {
    return Clips.GetOr(States.At(state).ClipName.value_or(state));
}

void StateChart::ReadFrom(Reader& from) {
    if (RecordTypeOf<StateChart>().Read(from, this)) ChartChecker(*this, from).Check();
}

Value StateChart::ToValue() const { return RecordTypeOf<StateChart>().Write(this); }

}  // namespace Ombrel::Kit
