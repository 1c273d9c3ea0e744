#include "server/published_content.h"

#include "kit/base/records/json.h"
#include "kit/base/text.h"

namespace Ombrel::Server {

PublishedContent::PublishedContent(const Path& folder) {
    for (const char* part : {"gamedata", "delivery", "locations/neighbours", "BigSprites/people"})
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
