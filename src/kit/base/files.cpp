/*
 * Reads whole files, and writes them by way of a draft that is renamed over the target. `Write`
 * goes through `Append`, `Sync` and `Rename` in that order and stops at the first that fails, so
 * `errno` still holds its reason. `Descriptor` closes each opened file on every way out.
 */
#include "kit/base/files.h"

#include <fcntl.h>
#include <unistd.h>

#include "kit/base/records/json.h"
#include "kit/base/text.h"

namespace Ombrel::Kit {
namespace {

namespace fs = std::filesystem;

class Descriptor {
public:
    explicit Descriptor(int number) : Number(number) {}
    // A copy would close the same number twice.
    Descriptor(const Descriptor&) = delete;
    ~Descriptor() {
        if (IsOpen()) close(Number);
    }

    bool IsOpen() const { return Number >= 0; }

    const int Number;
};

// The default reason is `errno` at the moment of the call, so nothing that may change it can come
// between the failure and this.
auto Refusal(std::string_view action, const Path& path, std::error_code reason = {errno, std::generic_category()}) {
    return Failure(Format("cannot {0} {1}: {2}", action, path.string(), reason.message()));
}

}  // namespace

Result<std::string> Files::Read(const Path& file) const {
    std::error_code error;
    const std::uintmax_t size = fs::file_size(file, error);
    if (error) return Refusal("read", file, error);
    const Descriptor source(open(file.c_str(), O_RDONLY | O_CLOEXEC));
    if (!source.IsOpen()) return Refusal("read", file);

    // The file may have been replaced since its size was asked for, so only the end of the data ends the reading.
    std::string bytes(size + JsonText::SpareCapacity, '\0');
    std::size_t filled = 0;
    while (const ssize_t count = read(source.Number, bytes.data() + filled, bytes.size() - filled)) {
        // A read that a signal interrupted is tried again.
        if (count < 0 && errno != EINTR) return Refusal("read", file);
        if (count > 0) filled += count;
        // With no room left, `read` would return 0, which looks like the end of the file.
        if (filled == bytes.size()) bytes.resize(filled * 2);
    }
    bytes.resize(filled);
    return bytes;
}

Result<> Files::Write(const Path& file, std::string_view bytes) const { return Write(file, bytes, Outlasts::PowerCut); }

Result<> Files::Write(const Path& file, std::string_view bytes, Outlasts what) const {
    // A bare name such as "save.json" has no parent path.
    const Path folder = file.has_parent_path() ? file.parent_path() : ".";
    std::error_code error;
    fs::create_directories(folder, error);
    if (error) return Refusal("write", file, error);

    // The draft lies beside the target because a rename only works within one file system.
    // `mkostemp` puts the real name in place of the X's.
    std::string draft = file.string() + ".draft-XXXXXX";
    const Descriptor target(mkostemp(draft.data(), O_CLOEXEC));
    if (!target.IsOpen()) return Refusal("write", file);
    const bool needsSync = what == Outlasts::PowerCut;
    // The sync has to come before the rename, or after a power cut the name could belong to a file
    // whose bytes never reached the disk.
    if (!Append(target.Number, bytes) || (needsSync && !Sync(target.Number)) || !Rename(draft, file)) {
        // Made before `unlink`, which may change `errno`.
        const auto refusal = Refusal("write", file);
        unlink(draft.c_str());
        return refusal;
    }
    if (!needsSync) return {};

    // The new file is in place; this only makes its name outlast a power cut, and not every disk can do it.
    if (const Descriptor names(open(folder.c_str(), O_RDONLY | O_CLOEXEC)); names.IsOpen()) fsync(names.Number);
    return {};
}

bool Files::Exists(const Path& path) const {
    // A path that cannot be examined counts as absent.
    std::error_code error;
    return fs::exists(path, error);
}

Result<> Files::Remove(const Path& path) const {
    std::error_code error;
    fs::remove_all(path, error);
    if (error) return Refusal("remove", path, error);
    return {};
}

std::vector<Path> Files::List(const Path& folder) const {
    std::vector<Path> files;
    std::error_code error;
    // A folder that cannot be opened gives an empty list, and an error on the way ends the walk
    // with what was found so far.
    for (fs::recursive_directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error))
        if (std::error_code ignored; entry->is_regular_file(ignored)) files.push_back(entry->path());
    std::ranges::sort(files);
    return files;
}

bool Files::Append(int descriptor, std::string_view bytes) const {
    while (!bytes.empty()) {
        const ssize_t count = write(descriptor, bytes.data(), bytes.size());
        if (count < 0 && errno != EINTR) return false;
        // `write` may take only part of the bytes; the loop offers it the rest.
        if (count > 0) bytes.remove_prefix(count);
    }
    return true;
}

bool Files::Sync(int descriptor) const { return fsync(descriptor) == 0; }
bool Files::Rename(const Path& from, const Path& to) const { return rename(from.c_str(), to.c_str()) == 0; }

bool IsSafeRelativePath(std::string_view name) {
    // C functions would take the name to end at a zero byte.
    if (name.contains('\0') || name.contains('\\')) return false;
    // Any ".." is refused, even in "a/../b", which would stay inside.
    return std::ranges::none_of(Split(name, '/'),
                                [](const std::string& step) { return step.empty() || step == "." || step == ".."; });
}

const Path& ContentFolder() {
    // "/opt/game/bin/game" gives "/opt/game/content". The link is read once, and failing to read
    // it throws.
    static const Path folder = fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "content";
    return folder;
}

}  // namespace Ombrel::Kit
