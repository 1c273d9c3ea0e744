#pragma once

#include "kit/base/records/record.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class Label;
}

namespace Ombrel::Engine {

/// Joins the texts of several labels in another one. It is a field of the component that changes them.
struct TextCollectionsLocaleAdapter {
    std::vector<Ref<Label>> TextsSources;
    Ref<Label> ResultText;
    std::string FormatString = "{0}: {1}";

    /// Throws `std::logic_error` for a place in the format that has no source.
    void CallUpdate() const;
};
RECORD_KEYS(TextCollectionsLocaleAdapter, (TextsSources, "textsSources"), (ResultText, "resultText"),
            (FormatString, "formatString"))

}  // namespace Ombrel::Engine
