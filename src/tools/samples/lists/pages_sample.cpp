/*
 * Hands the template's pages to the carousel before each opening, and selects the first once they
 * are in place.
 */
#include "tools/samples/lists/pages_sample.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(PageSample)
COMPONENT(PagesSample)

void PagesSample::BeforeOpenHook() {
    HorizontalScrollWithDots::Params params;
    for (const Ref<PageSample>& page : _pages) params.List.push_back(page.Get());
    _carousel->SetupContent(params, 0);
    _carousel->SelectElement(0, true);
}

}  // namespace Ombrel::Tuppet
