#include "ui/components/engine/layout/text_collections_locale_adapter.h"

#include "kit/canvas/label.h"

namespace Ombrel::Engine {

void TextCollectionsLocaleAdapter::CallUpdate() const {
    // A place that has no source stays as it is written, so one more source would change the result.
    constexpr std::size_t MostPlaces = 32;
    const std::vector<FormatArgument> blanks(TextsSources.size() + MostPlaces, "");
    if (FormatList(FormatString, blanks) != FormatList(FormatString, std::span(blanks).first(TextsSources.size())))
        throw std::logic_error(Format("\"{0}\" has more places than there are texts", FormatString));

    std::vector<FormatArgument> texts;
    for (const Ref<Label>& source : TextsSources) texts.emplace_back(source->Text());
    ResultText->SetText(FormatList(FormatString, texts));
}

}  // namespace Ombrel::Engine
