/*
 * Shows the chains of gifts that the manager reports as pages of one horizontal scroll. Build does
 * the whole work: it drops the old pages, copies the page template for each scheme that
 * TryHandlePurchasedOffer does not take, lets the page instantiate its window, and hands the list
 * to the scroll. It runs before the opening and again, through BuildSoon, after a change signal.
 * _isBuilding keeps a build from calling for the next one.
 */
#include "core/engine/signals/offer_signals.h"
#include "features/offers/game/unlimited/unlimited_offer_info_windows.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "kit/scene/templates/view_templates.h"
#include "platform/engine/store/i_purchase_manager.h"
#include "ui/components/engine/paging/horizontal_scroll_with_dots.h"
#include "ui/windows/engine/decorations/show_window_under_hud.h"

namespace Ombrel::Tuppet {

/// Holds the window of one chain of gifts.
class UnlimitedOfferPage : public Component, public IHorisontalScrollWithDotsElement {
public:
    void Show(const UnlimitedOfferPublicScheme& scheme) {
        SceneObject* view = _templates->Instantiate("Windows/" + scheme.WindowPath, Object(), false);
        auto* chain = view ? view->Get<BaseUnlimitedOfferInfoWindowController>() : nullptr;
        // Reached by a failed instantiation as well as by a view without the controller. The page
        // stays in the list, empty, as Build adds it before it calls Show.
        if (!chain) return Log::Error("\"{0}\" is no window of a chain of gifts", scheme.WindowPath);
        view->SetActive(true);
        if (auto* lowering = view->Get<ShowWindowUnderHUD>()) lowering->SetEnabled(false);
        chain->ShowAsPage(scheme.Id);
    }

    SceneObject& PageObject() const override { return Object(); }
    void Reinitilize() override {}

private:
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(UnlimitedOfferPage);
};
RECORD(UnlimitedOfferPage)
COMPONENT(UnlimitedOfferPage)

/// All chains of gifts that run, a page each.
class UnlimitedOffersWindowController : public TypedWindowController<UnlimitedOffersWindowParams> {
public:
    void Initialize() override { _pagesScroll->Initialize(); }

private:
    void BeforeOpenHook() override {
        Build();
        KeepWhileOpen(_signals->On<UnlimitedOfferChangedSignal>([this] { OnOffersChangeSignal(); }));
    }

    void AfterCloseHook() override {
        _rebuilding.Clear();
        DestroyPages();
    }

    void OnOffersChangeSignal() {
        // What a build has put away itself is in it already.
        if (_isBuilding) return;
        // Each signal replaces the rebuild that waits, so three changes in one frame end in one
        // Build.
        _rebuilding.Clear();
        _rebuilding.Start(BuildSoon());
    }

    /// A page may be the one that told of the change, so it has to outlast the signal. A payment keeps its page.
    Task<> BuildSoon() {
        co_await NextFrame();
        co_await Until([this] { return !_purchases->IsPurchaseInProgress(); });
        Build();
    }

    void Build() {
        _isBuilding = true;
        DestroyPages();
        int start = 0;
        for (const UnlimitedOfferPublicScheme* scheme : _manager->GetOfferIconsData()) {
            if (_manager->TryHandlePurchasedOffer(*scheme)) continue;
            // Counts only the pages kept so far. With the chains a, b and c, where a is skipped
            // above and c is asked for, one page exists when c comes up, so start is 1. Without a
            // match it stays 0.
            if (scheme->Id == CustomParams().OfferToShowOnStart) start = static_cast<int>(_pages.size());
            SceneObject& page = CopyOf(*_page, _pagesScroll->PagesParent(), true);
            page.SetName(scheme->Id);
            _pages.emplace_back(*page.Get<UnlimitedOfferPage>());
            _pages.back()->Show(*scheme);
        }
        _isBuilding = false;
        // Covers the opening too, as BeforeOpenHook calls Build: with nothing left to show, the
        // scroll is not set up.
        if (_pages.empty()) return FireClose();

        HorizontalScrollWithDots::Params pages;
        for (const Ref<UnlimitedOfferPage>& page : _pages) pages.List.push_back(page.Get());
        _pagesScroll->SetupContent(pages, 0);
        _pagesScroll->SelectElement(start, true);
    }

    void DestroyPages() {
        // The member is emptied before the first page goes, so whatever the destruction sets off
        // finds no half-destroyed list.
        for (const Ref<UnlimitedOfferPage>& page : std::exchange(_pages, {}))
            if (page) page->Object().Destroy();
    }

    Ref<HorizontalScrollWithDots> _pagesScroll;
    Ref<SceneObject> _page;

    std::vector<Ref<UnlimitedOfferPage>> _pages;
    bool _isBuilding = false;
    TaskScope _rebuilding;
    Inject<UnlimitedOffersManager> _manager;
    Inject<IPurchaseManager> _purchases;

    RECORD_FRIEND(UnlimitedOffersWindowController);
};
RECORD_DERIVED(UnlimitedOffersWindowController, BaseWindowController, _pagesScroll, _page)
COMPONENT(UnlimitedOffersWindowController)

}  // namespace Ombrel::Tuppet
