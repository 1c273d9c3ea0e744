#include "server/published_content.h"

#include "kit/base/log.h"
#include "kit/base/records/json.h"
#include "kit/base/text.h"

namespace Ombrel::Server {

Path PublishedBeside(const Path& builtContent) {
    // Where the link leads now: it leads elsewhere as soon as more is published, and what it led to stays for a while.
    std::error_code missing;
    const Path published = std::filesystem::canonical(builtContent / "../published", missing);
    if (!missing) return published;
    Log::Warning(
        "Nothing was published here yet, so players get whatever was last built, drafts too. Please run"
        " scripts/publish_balance.py, and start the server anew");
    return builtContent;
}

PublishedContent::PublishedContent(const Path& folder) {
    for (const char* part : Folders)
        for (const Path& file : Files().List(folder / part)) Keep(folder, file.lexically_relative(folder).string());
    // Whoever asks for the labels hears what is wrong with them.
    const Result<ContentLabels> labels = ParseJson<ContentLabels>(Read(LabelsFile).value_or(""));
    for (const auto& [label, names] : labels.value_or(ContentLabels()))
        for (const std::string& name : names) Keep(folder, name);
}

void PublishedContent::Keep(const Path& folder, const std::string& name) {
    if (Result<std::string> bytes = Files().Read(folder / name)) _files.Set(name, std::move(*bytes));
}

Result<std::string> PublishedContent::Read(std::string_view name) const {
    if (const std::string* bytes = _files.Find(name)) return *bytes;
    return Failure(Format("{0} was not there when the server started", name));
}

}  // namespace Ombrel::Server
