/*
 * Lets the base class create the help's pages, then hands them to a scroller that starts at the
 * first.
 */
#include "ui/windows/game/help/paginated_help_window_controller.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(PaginatedHelpWindowElement)
COMPONENT(PaginatedHelpWindowController)

Task<> PaginatedHelpWindowController::CreateContent() {
    co_await BaseHelpWindowController::CreateContent();

    HorizontalScrollWithDots::Params pages;
    // Casting to a reference throws `std::bad_cast` for another type of page, where a pointer
    // would become null.
    for (const auto& element : _elements) pages.List.push_back(&dynamic_cast<PaginatedHelpWindowElement&>(*element));
    _scrollWithDots->SetupContent(pages, 0);
    _scrollWithDots->SelectElement(0, true);
}

}  // namespace Ombrel::Tuppet
