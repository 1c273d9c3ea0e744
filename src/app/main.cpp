/*
 * Turns the command line into launch options, opens the application with them, runs it, and
 * reports failures on the error stream. The exit code tells a script what happened: 0 for success,
 * 1 for a failed run, 2 for options that cannot be parsed.
 */
#include <iostream>

#include "app/application.h"
#include "kit/base/log.h"

namespace Ombrel::Tuppet {
namespace {

// The try block covers the whole function, so a standard exception from opening or running ends up
// as the same kind of failure as a returned one.
Result<> Play(const LaunchOptions& options) try {
    const auto application = Application::Open(options);
    return application ? (*application)->Run() : Failure(application.error());
} catch (const std::exception& error) {
    return Failure(error.what());
}

}  // namespace
}  // namespace Ombrel::Tuppet

int main(int count, char** words) {
    using namespace Ombrel::Tuppet;

    // The first word is the program's own name, so parsing starts at the second.
    const Result<LaunchOptions> options = LaunchOptions::Parse(std::vector<std::string_view>(words + 1, words + count));
    if (!options) {
        std::cerr << options.error() << "\n\n" << LaunchOptions::Usage();
        return 2;
    }
    if (options->Help) {
        std::cout << LaunchOptions::Usage();
        return 0;
    }
    if (options->PrintsMessages) Log::PrintFrom(LogLevel::Message);
    const Result<> outcome = Play(*options);
    if (!outcome) std::cerr << outcome.error() << '\n';
    return outcome ? 0 : 1;
}
