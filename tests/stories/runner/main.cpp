// Plays one story, or lets the monkey loose. scripts/story is the command for people: it builds this program and runs
// it once for each story.
#include <iostream>

#include "stories/runner/story.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto Usage = "story FILE [--pictures DIR] [--failures DIR] [--lang CODE] [--size WxH] [--log]";

Result<> Run(std::span<const std::string_view> arguments) {
    if (arguments.empty()) return Failure(Usage);
    StoryOptions options{.File = arguments[0]};
    options.OnLine = [](int number, std::string_view line) { std::cout << number << ": " << line << std::endl; };

    std::vector<std::string_view> gameArguments;
    for (std::size_t next = 1; next < arguments.size(); ++next) {
        const std::string_view name = arguments[next];
        const bool hasValue = next + 1 < arguments.size();
        if (name == "--pictures" && hasValue)
            options.Pictures = arguments[++next];
        else if (name == "--failures" && hasValue)
            options.FailurePictures = arguments[++next];
        else
            gameArguments.push_back(name);
    }
    const Result<LaunchOptions> game = LaunchOptions::Parse(gameArguments);
    if (!game) return Failure(game.error());
    if (!game->Language.empty()) options.Language = game->Language;
    options.Width = game->Width;
    options.Height = game->Height;
    if (game->PrintsMessages) Log::PrintFrom(LogLevel::Message);

    const Result<std::string> text = Files().Read(options.File);
    return text ? Story(options).Play(*text) : Failure(text.error());
}

}  // namespace
}  // namespace Ombrel::Tuppet

int main(int count, char** words) {
    const auto outcome = Ombrel::Tuppet::Run(std::vector<std::string_view>(words + 1, words + count));
    if (!outcome) std::cout << "FAILED " << outcome.error() << std::endl;
    return outcome ? 0 : 1;
}
