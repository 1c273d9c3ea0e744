/*
 * Turns the command line into LaunchOptions by means of one table. A row holds an option's name,
 * the form of its argument, its help text and the function that reads it; `Parse` looks rows up by
 * name and `Usage` prints them, so a new row serves both. A reader stores its value and returns
 * whether it is acceptable, and the first refusal ends the parse with the row's form as the hint.
 */
#include "app/launch_options.h"

#include <charconv>

namespace Ombrel::Tuppet {
namespace {

template <class Number>
bool ReadNumber(std::string_view text, Number least, Number most, Number& number) {
    // from_chars stops at the first character that doesn't fit, so the end is compared too: "12px"
    // reads 12 and is refused. A float may also read "nan", which fails the range comparisons.
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() && number >= least && number <= most;
}

bool ReadSize(LaunchOptions& options, std::string_view text) {
    constexpr int Least = 16, Most = 8192;
    // "1280x720" splits at index 4 into 1280 and 720. A bad height leaves the width already
    // stored, which doesn't matter as `Parse` then drops the options.
    const std::size_t cross = text.find('x');
    return cross != text.npos && ReadNumber(text.substr(0, cross), Least, Most, options.Width) &&
           ReadNumber(text.substr(cross + 1), Least, Most, options.Height);
}

bool ReadFrames(LaunchOptions& options, std::string_view text) {
    // `emplace` makes a zero for the number to be read into.
    return ReadNumber(text, 1, std::numeric_limits<int>::max(), options.Frames.emplace());
}

bool ReadSpeed(LaunchOptions& options, std::string_view text) {
    return ReadNumber(text, 0.01f, 10'000.f, options.Speed);
}

bool ReadSeed(LaunchOptions& options, std::string_view text) {
    return ReadNumber(text, std::int64_t{0}, std::numeric_limits<std::int64_t>::max(), options.Seed.emplace());
}

// The game counts its time in 31 bits of Unix seconds.
bool ReadDate(LaunchOptions& options, std::string_view text) {
    // The upper bound leaves out 2038 altogether, as 31 bits run out on 19 January of that year.
    options.Date = DateTime::Parse(text);
    return options.Date && *options.Date >= DateTime(1971, 1, 1) && *options.Date < DateTime(2038, 1, 1);
}

template <auto Member>
bool ReadText(LaunchOptions& options, std::string_view text) {
    options.*Member = text;
    return !text.empty();
}

template <auto Member>
bool SwitchOn(LaunchOptions& options, std::string_view) {
    // The value of the assignment is the result, so a switch is never refused.
    return options.*Member = true;
}

struct Option {
    std::string_view Name;
    std::string_view Argument;
    std::string_view Meaning;
    bool (*Read)(LaunchOptions&, std::string_view);
};

constexpr Option Options[] = {
    {"--shot", "FILE.png", "draw without a display, write the town or the last frame, and end",
     ReadText<&LaunchOptions::Shot>},
    {"--frames", "N", "end after N frames", ReadFrames},
    {"--size", "1280x720", "the size of the picture, or of the window where it has room", ReadSize},
    {"--view", "KEY", "show one view template with sample data, such as Samples/Controls",
     ReadText<&LaunchOptions::View>},
    {"--watch", "", "reload view templates when their files change", SwitchOn<&LaunchOptions::Watch>},
    {"--lang", "CODE", "the language, such as en or ru", ReadText<&LaunchOptions::Language>},
    {"--data", "DIR", "where the player's files are kept", ReadText<&LaunchOptions::DataFolder>},
    {"--speed", "X", "let game time run X times as fast", ReadSpeed},
    {"--seed", "N", "let chance take the same course in every run", ReadSeed},
    {"--date", "2027-01-31", "set the clock of the game and its server; it goes on from there in later runs", ReadDate},
    {"--server", "URL", "the game server to use in place of the local one", ReadText<&LaunchOptions::Server>},
    {"--settings", "FILE", "the publisher's addresses and keys, as JSON (see game_settings.h)",
     ReadText<&LaunchOptions::SettingsFile>},
    {"--tester", "", "let F12 open the panel with cheats, the log and reports", SwitchOn<&LaunchOptions::IsTester>},
    {"--edit", "LOCATION", "change a town of content/locations, such as home, in the map editor",
     ReadText<&LaunchOptions::Edit>},
    {"--log", "", "print all messages of the log, not only warnings and errors",
     SwitchOn<&LaunchOptions::PrintsMessages>},
    {"--help", "", "show this text", SwitchOn<&LaunchOptions::Help>},
};

std::string FormOf(const Option& option) { return std::string(option.Name) + " " + std::string(option.Argument); }

}  // namespace

Result<LaunchOptions> LaunchOptions::Parse(std::span<const std::string_view> arguments) {
    LaunchOptions options;
    for (auto next = arguments.begin(); next != arguments.end();) {
        const std::string_view name = *next++;
        const Option* option = std::ranges::find(Options, name, &Option::Name);
        if (option == std::end(Options)) return Failure("There is no option " + std::string(name) + ".");
        // An option without an argument leaves the next word alone. If the words have run out, the
        // empty text makes `ReadText` and `ReadNumber` refuse.
        const std::string_view argument = !option->Argument.empty() && next != arguments.end() ? *next++ : "";
        if (!option->Read(options, argument)) return Failure("Write it as " + FormOf(*option) + ".");
        // The date has been set, and goes on from there.
        if (name == "--date") continue;
        // `--speed 2 --date 2027-01-31 --watch` leaves `--speed`, `2` and `--watch` here.
        options.Again.emplace_back(name);
        if (!option->Argument.empty()) options.Again.emplace_back(argument);
    }
    // Checked after the loop, so that the order of the two options doesn't matter.
    if (options.Date && !options.Server.empty())
        return Failure("--date has no effect beside --server: that server has a clock of its own.");
    options.IsHeadless = !options.Shot.empty();
    return options;
}

std::string LaunchOptions::Usage() {
    // The longest form, that of `--date`, takes 2 + 17 = 19 characters with its indent. The resize
    // below would cut a line that passes 21.
    constexpr std::size_t MeaningColumn = 21;
    std::string usage = "./play [OPTION]...\n";
    for (const Option& option : Options) {
        std::string line = "  " + FormOf(option);
        line.resize(MeaningColumn, ' ');
        usage += line + std::string(option.Meaning) + "\n";
    }
    return usage;
}

}  // namespace Ombrel::Tuppet
