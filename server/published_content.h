#pragma once

#include <string>
#include <vector>

#include "kit/base/files.h"
#include "kit/base/records/ordered_map.h"

namespace Ombrel::Server {

/// From each label to the names of its files, below the content folder.
using ContentLabels = OrderedMap<std::string, std::vector<std::string>>;

/// What the server reads of the built content, as it was when the server started. So whoever runs it can build a draft
/// beside it, which no player sees, and a restart publishes all at once.
class PublishedContent {
public:
    static constexpr auto LabelsFile = "delivery/labels.json";

    explicit PublishedContent(const Path& folder);

    /// By its name below the content folder, such as "gamedata/game.json". It may come from outside: no name leads to
    /// anything else on the disk.
    Result<std::string> Read(std::string_view name) const;

private:
    void Keep(const Path& folder, const std::string& name);

    OrderedMap<std::string, std::string> _files;
};

}  // namespace Ombrel::Server
