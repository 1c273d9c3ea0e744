#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "kit/base/result.h"

namespace Ombrel::Kit {

using Path = std::filesystem::path;

/// What a change on the disk is sure to survive. For a power cut the disk has to confirm it, and many take longer for
/// that than a frame.
enum class Outlasts { PowerCut, Crash };

/// The disk. It keeps no state, so any thread may use it. Failures name the file and the reason.
class Files {
public:
    virtual ~Files() = default;

    Result<std::string> Read(const Path& file) const;

    /// Whenever the game or the device stops, the file is the old one or the new one. Missing folders are made, and
    /// only the user can read the file.
    Result<> Write(const Path& file, std::string_view bytes) const;

    /// `Outlasts::Crash` is for copies of what comes again: a power cut may tear the file, so its reader has to notice.
    Result<> Write(const Path& file, std::string_view bytes, Outlasts what) const;

    bool Exists(const Path& path) const;

    /// A file, or a folder with all that is in it. What is absent is no failure.
    Result<> Remove(const Path& path) const;

    /// The files in a folder and below it, sorted.
    std::vector<Path> List(const Path& folder) const;

protected:
    /// The steps of a write. Each tells whether it worked, and leaves the reason in `errno`.
    virtual bool Append(int descriptor, std::string_view bytes) const;
    virtual bool Sync(int descriptor) const;
    virtual bool Rename(const Path& from, const Path& to) const;
};

/// Whether a name from outside stays below the folder that it is joined to.
bool IsSafeRelativePath(std::string_view name);

/// Where the build put pictures, sounds, views and data: "content", beside the program's own folder.
const Path& ContentFolder();

}  // namespace Ombrel::Kit
