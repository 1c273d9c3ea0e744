// Plays one story, or lets the monkey or the patient player write one. scripts/story is the command for people: it
// builds this program and runs it once for each story.
#include <fstream>
#include <iostream>

#include "kit/base/numbers.h"
#include "stories/player/patient_player.h"
#include "stories/runner/monkey.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto Usage =
    "story FILE [--pictures DIR] [--failures DIR] [--lang CODE] [--size WxH] [--log]\n"
    "With --monkey SEED --steps N [--from LEVEL] [--faulty], or --player SEED --until-level N [--from LEVEL], FILE is "
    "written.";

/// Takes an option and its value out of the arguments; empty when it is not there.
std::string_view TakeOption(std::vector<std::string_view>& arguments, std::string_view name) {
    const auto found = std::ranges::find(arguments, name);
    if (arguments.end() - found < 2) return "";
    const std::string_view value = found[1];
    arguments.erase(found, found + 2);
    return value;
}

bool TakeFlag(std::vector<std::string_view>& arguments, std::string_view name) {
    return std::erase(arguments, name) > 0;
}

/// `play` gets the story, and what writes its lines down.
Result<> WriteStory(const StoryOptions& options,
                    FunctionRef<Result<>(Story&, std::function<void(const std::string&)>)> play) {
    std::error_code ignored;
    std::filesystem::create_directories(options.File.parent_path(), ignored);
    std::ofstream file(options.File);
    if (!file) return Failure("Cannot write " + options.File.string());

    Story story(options);
    return play(story, [&file](const std::string& line) { file << line << std::endl; });
}

Result<> Run(std::vector<std::string_view> arguments) {
    StoryOptions options{.Pictures = TakeOption(arguments, "--pictures"),
                         .FailurePictures = TakeOption(arguments, "--failures")};
    const std::optional<int> seed = ParseInt(TakeOption(arguments, "--monkey"));
    const std::optional<int> steps = ParseInt(TakeOption(arguments, "--steps"));
    const std::optional<int> level = ParseInt(TakeOption(arguments, "--from"));
    const bool isFaulty = TakeFlag(arguments, "--faulty");
    const std::optional<int> player = ParseInt(TakeOption(arguments, "--player"));
    const std::optional<int> goal = ParseInt(TakeOption(arguments, "--until-level"));
    if (arguments.empty() || seed.has_value() != steps.has_value() || player.has_value() != goal.has_value())
        return Failure(Usage);

    const Result<LaunchOptions> game = LaunchOptions::Parse(std::span(arguments).subspan(1));
    if (!game) return Failure(game.error());
    if (game->PrintsMessages) Log::PrintFrom(LogLevel::Message);
    if (!game->Language.empty()) options.Language = game->Language;
    options.File = arguments[0];
    options.Width = game->Width;
    options.Height = game->Height;
    options.OnLine = [](int number, std::string_view line) { std::cout << number << ": " << line << std::endl; };

    if (seed)
        return WriteStory(options, [&](Story& story, auto write) {
            return Monkey(story, {*seed, *steps, level, isFaulty}, write).Play();
        });
    if (player)
        return WriteStory(
            options, [&](Story& story, auto write) { return PatientPlayer(story, *player, level, write).Play(*goal); });
    const Result<std::string> text = Files().Read(options.File);
    return text ? Story(options).Play(*text) : Failure(text.error());
}

}  // namespace
}  // namespace Ombrel::Tuppet

// A story is mostly starts, which make and free a great many small things. These settings take a third off its time
// in the checked build; the C++ tests run with the usual ones.
extern "C" const char* __asan_default_options() {
    return "detect_stack_use_after_return=0:quarantine_size_mb=32:malloc_context_size=12:detect_odr_violation=0";
}

int main(int count, char** words) {
    const auto outcome = Ombrel::Tuppet::Run({words + 1, words + count});
    if (!outcome) std::cout << "\nFAILED " << outcome.error() << std::endl;
    return outcome ? 0 : 1;
}
