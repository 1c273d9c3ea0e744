#pragma once

#include "kit/base/records/ordered_map.h"
#include "kit/canvas/text/translations.h"

namespace Ombrel::Tuppet {

/// The texts of one language straight from the built content, for views that are shown without the game.
/// A language that has no table shows English; a key that the table lacks shows itself.
class PreviewTexts : public ITextSource {
public:
    explicit PreviewTexts(std::string_view language);

    std::string Translate(std::string_view key, const std::vector<std::string>& arguments) const override;

private:
    OrderedMap<std::string, std::string> _texts;
};

}  // namespace Ombrel::Tuppet
