/*
 * Declares a window with a carousel, and the page that the carousel shows. `Initialize` readies
 * the carousel, and `BeforeOpenHook` then gives it the pages.
 */
#pragma once

#include "ui/components/engine/paging/horizontal_scroll_with_dots.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Tuppet {

// Offers its own object as the page; `Reinitilize` has nothing to refill.
class PageSample : public Component, public IHorisontalScrollWithDotsElement {
public:
    SceneObject& PageObject() const override { return Object(); }
    void Reinitilize() override {}
};

/// Windows/Samples/Pages: a carousel whose pages stand in the template.
class PagesSample : public BaseWindowController {
public:
    void Initialize() override { _carousel->Initialize(); }

protected:
    void BeforeOpenHook() override;

private:
    Ref<HorizontalScrollWithDots> _carousel;
    std::vector<Ref<PageSample>> _pages;

    RECORD_FRIEND(PagesSample);
};
RECORD_DERIVED(PagesSample, BaseWindowController, _carousel, _pages)

}  // namespace Ombrel::Tuppet
