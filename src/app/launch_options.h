#pragma once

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
    bool Watch = false;
    std::string Server;
    Path SettingsFile;
    bool PrintsMessages = false;
    bool Help = false;

    /// Draw into memory, with frames of a fixed length and no sound. Follows from `--shot`; tests set it.
    bool IsHeadless = false;

    /// `arguments` are without the program's name. The failure is a sentence for the user.
    static Result<LaunchOptions> Parse(std::span<const std::string_view> arguments);
    static std::string Usage();
};

}  // namespace Ombrel::Tuppet
