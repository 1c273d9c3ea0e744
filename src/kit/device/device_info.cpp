/*
 * Gathers facts about the machine from SDL and the system, and wraps web addresses and the
 * clipboard. Only the folder for the player's files can make the search fail; an unclear language
 * becomes English.
 */
#include "kit/device/device_info.h"

#include <SDL.h>
#include <sys/utsname.h>

#include "kit/base/log.h"

namespace Ombrel::Kit {
namespace {

/// Copies and frees a text that the library has allocated.
std::string Take(char* text) {
    // Null becomes the empty text, which the search for a folder takes as a failure.
    const std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

std::optional<std::string> PreferredLanguage() {
    SDL_Locale* locales = SDL_GetPreferredLocales();
    // Copied before the list is freed, since the text belongs to it. The first entry is the one
    // preferred most.
    const std::string language = locales && locales->language ? locales->language : "";
    SDL_free(locales);
    // A three-letter code such as "fil" counts as none.
    return language.size() == 2 ? std::optional(language) : std::nullopt;
}

std::string MachineModel() {
    // Zeroed, so the names are empty texts if the call fails.
    utsname system{};
    uname(&system);
    return std::string(system.sysname) + " " + system.machine;
}

}  // namespace

Result<DeviceInfo> DeviceInfo::Find(const std::string& maker, const std::string& appName, Path dataFolder) {
    if (dataFolder.empty()) dataFolder = Take(SDL_GetPrefPath(maker.c_str(), appName.c_str()));
    if (dataFolder.empty()) return Failure(std::string("There is no folder for the player's files: ") + SDL_GetError());
    std::error_code error;
    std::filesystem::create_directories(dataFolder, error);
    if (error) return Failure(dataFolder.string() + ": " + error.message());

    // The canonical path can only be found for a folder that exists, so it is created first.
    return DeviceInfo{.DataFolder = std::filesystem::canonical(dataFolder),
                      .Language = PreferredLanguage().value_or("en"),
                      .Platform = SDL_GetPlatform(),
                      .Model = MachineModel()};
}

Result<> OpenAddress(const std::string& address) {
    const bool isKnown =
        address.starts_with("https://") || address.starts_with("http://") || address.starts_with("mailto:");
    if (!isKnown) return Failure("Not a web or mail address: " + address);
    // Counts as success, so callers behave the same without a display.
    if (!SDL_WasInit(SDL_INIT_VIDEO)) {
        Log::Message("Without a display, {0} is not opened", address);
        return {};
    }
    if (SDL_OpenURL(address.c_str()) != 0) return Failure(SDL_GetError());
    return {};
}

std::string ClipboardText() { return Take(SDL_GetClipboardText()); }

void SetClipboardText(const std::string& text) { SDL_SetClipboardText(text.c_str()); }

}  // namespace Ombrel::Kit
