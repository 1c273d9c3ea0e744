#pragma once

#include <cstdlib>

#include "kit/base/files.h"

namespace Ombrel::Kit {

/// An empty folder that goes, with all that is in it, when the test ends.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = std::filesystem::temp_directory_path() / "tuppet-XXXXXX";
        if (!mkdtemp(name.data())) throw std::runtime_error("Cannot make " + name);
        _root = name;
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder() { std::ignore = Files().Remove(_root); }

    const Path& Root() const { return _root; }
    Path operator/(const Path& name) const { return _root / name; }

private:
    Path _root;
};

}  // namespace Ombrel::Kit
