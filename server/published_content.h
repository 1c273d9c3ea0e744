#pragma once

#include <array>
#include <string>
#include <vector>

#include "kit/base/files.h"
#include "kit/base/records/ordered_map.h"

namespace Ombrel::Server {

/// From each label to the names of its files, below the content folder.
using ContentLabels = OrderedMap<std::string, std::vector<std::string>>;

/// What scripts/publish_balance.py published last, which it keeps beside the built content. So players never get a
/// draft, whatever is built there. Where it has published nothing yet, that is the built content itself.
Path PublishedBeside(const Path& builtContent);

/// What the server reads of the content, as it was when the server started.
class PublishedContent {
public:
    /// Those of which it reads every file. The others are named by the labels.
    static constexpr std::array Folders{"gamedata", "delivery", "locations/neighbours", "BigSprites/people"};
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
