#pragma once

#include "ui/components/engine/paging/horizontal_scroll_with_dots.h"
#include "ui/windows/engine/help/base_help_window_controller.h"

namespace Ombrel::Tuppet {

/// A page that can also stand in the paginated help.
class PaginatedHelpWindowElement : public BaseHelpWindowElement, public IHorisontalScrollWithDotsElement {
public:
    SceneObject& PageObject() const override { return Object(); }
    void Reinitilize() override {}
};
RECORD_DERIVED(PaginatedHelpWindowElement, BaseHelpWindowElement)

/// Shows one page at a time. A page without a `PaginatedHelpWindowElement` makes the opening fail.
class PaginatedHelpWindowController : public BaseHelpWindowController {
public:
    void Initialize() override { _scrollWithDots->Initialize(); }

protected:
    Task<> CreateContent() override;

private:
    Ref<HorizontalScrollWithDots> _scrollWithDots;

    RECORD_FRIEND(PaginatedHelpWindowController);
};
RECORD_DERIVED(PaginatedHelpWindowController, BaseHelpWindowController, (_scrollWithDots, "scrollWithDots"))

}  // namespace Ombrel::Tuppet
