#pragma once

#include "kit/base/files.h"

namespace Ombrel::Kit {

/// What the game asks about the machine that it runs on. Found out at the start; a test sets what it needs.
struct DeviceInfo {
    /// The player's files. It exists.
    Path DataFolder;

    std::string Language = "en";  ///< two lower-case letters
    std::string LanguageOfRun;    ///< asked for on the command line, or empty; it wins over a stored choice
    std::string Platform;         ///< "Linux", "Windows", "Mac OS X", "Android", "iOS"
    std::string Model;
    std::string AppVersion;

    /// Of this machine. Without a `dataFolder`, the one that the system keeps for programs of that maker and name.
    static Result<DeviceInfo> Find(const std::string& maker, const std::string& appName, Path dataFolder);
};

/// Shows a web page or begins a mail. Other kinds of address are refused: they could start any program.
/// A run without a display only logs it.
Result<> OpenAddress(const std::string& address);

std::string ClipboardText();
void SetClipboardText(const std::string& text);

}  // namespace Ombrel::Kit
