#pragma once

#include "kit/base/date_time.h"
#include "kit/base/files.h"

namespace Ombrel::Tuppet {

/// What the command line asks for. Bound in the container; an empty text means that the option was not given.
struct LaunchOptions {
    Path Shot;
    std::optional<int> Frames;
    int Width = 1280;
    int Height = 720;
    std::string View;
    std::string Language;
    Path DataFolder;
    float Speed = 1;
    std::optional<std::int64_t> Seed;
    std::optional<DateTime> Date;
    bool Watch = false;
    std::string Server;
    Path SettingsFile;
    bool PrintsMessages = false;
    /// Binds the debug panel.
    bool IsTester = false;
    /// The folder in content/locations that the map editor changes.
    std::string Edit;
    bool Help = false;
    /// The words that start the game in the same way another time.
    std::vector<std::string> Again;

    /// Draw into memory, with frames of a fixed length and no sound. Follows from `--shot`; tests set it.
    bool IsHeadless = false;
    /// Tests name a further player of the local server, who has a folder of his own.
    std::string Player;

    /// `arguments` are without the program's name. The failure is a sentence for the user.
    static Result<LaunchOptions> Parse(std::span<const std::string_view> arguments);
    static std::string Usage();
};

}  // namespace Ombrel::Tuppet
