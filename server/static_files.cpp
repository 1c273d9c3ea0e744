/*
 * Maps a path to a fixed reply or to a published file, and answers 404 for the rest.
 */
#include "server/static_files.h"

#include "kit/base/text.h"
#include "server/published_content.h"

namespace Ombrel::Server {

Reply ServeStatic(const PublishedContent& content, std::string_view path) {
    if (path == ConnectivityCheckPath) return {204, ""};
    if (path == "/") return {200, "OK"};
    if (!path.starts_with("/gamedata/")) return {404, ""};

    std::vector<std::string> steps = Split(path.substr(1), '/');
    // "/gamedata/7/items.json" reads "gamedata/items.json", while "/gamedata/locale/en.json" keeps
    // all its steps.
    const bool namesVersion = steps.size() == 3 && steps[1] != "locale";
    if (namesVersion) steps.erase(steps.begin() + 1);

    Result<std::string> bytes = content.Read(Join(steps, "/"));
    return bytes ? Reply{200, std::move(*bytes)} : Reply{404, ""};
}

}  // namespace Ombrel::Server
