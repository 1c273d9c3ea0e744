#pragma once

namespace Ombrel::Engine {

/// A file of the content, byte for byte.
struct TextAsset {
    std::string Text;
};

}  // namespace Ombrel::Engine
