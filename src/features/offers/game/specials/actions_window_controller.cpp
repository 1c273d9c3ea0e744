/*
 * Shows the running actions as pages of a carousel and starts purchases from their cards. Opening,
 * an action signal and the end of a purchase all lead to `Build`, which fetches the list again,
 * refills the carousel and picks the page to centre. Scrolling reports back twice: while it moves,
 * the pages are scaled by distance, and when it stops, the nearest page is selected.
 * `_isRewardAwaited` ties buying to rebuilding: from the click until failure or the end of the
 * reward window, it holds back further purchases and signalled rebuilds.
 */
#include "features/offers/game/specials/actions_window_controller.h"

#include "assets/game/sfx.h"
#include "balance/engine/offers/actions_public_model.h"
#include "core/engine/signals/offer_signals.h"
#include "economy/engine/rewards/base_reward_windows.h"
#include "hud/game/icons/action_icons_group_controller.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/opacity_group.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "offers/engine/specials/actions_manager.h"
#include "ui/components/engine/paging/point_navigator.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/missing_subject.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto DefaultPage = "Windows/Actions/BankOfferActionWindow";
constexpr float CentreScale = 0.85f;

}  // namespace

COMPONENT(ActionsScrollItem)
COMPONENT(ActionsWindowController)

// ---- A place in the carousel

void ActionsScrollItem::UpdateComponents() {
    const auto& params = UserData<ActionInfoWindowController::Params>();
    const std::string& wanted = _templates->Has(params.Scheme->WindowPath) ? params.Scheme->WindowPath : DefaultPage;
    // An item that is used again keeps its page if the template is the same, so `Init` has to
    // overwrite whatever the last action left on it.
    if (!_page || _page->Object().TemplateKey() != wanted) {
        _content->DestroyChildren();
        _page = _templates->Instantiate(wanted, *_content)->Get<ActionInfoWindowController>();
    }
    _page->Init(params);
}

// With the header's defaults, a page in the middle has closeness 1 and scale 0.85. From 600 units
// on, closeness is 0 and the scale is (1 - 0.3) * 0.85 = 0.595. Taps are accepted only below 300.
void ActionsScrollItem::SetDistance(float distance) {
    if (!_page) return;
    const float closeness = distance <= scaleWidth ? scaleCurve.Evaluate(distance / scaleWidth) : 0;
    const float scale = (1 - scaleFalloff * (1 - closeness)) * CentreScale;
    _page->Object().SetLocalScale({scale, scale});
    // A wide screen shows the next page's buttons, too small for a thumb, and one of them costs money.
    _content->GetOrAdd<OpacityGroup>().SetInteractable(distance < scaleWidth / 2);
}

void ActionsScrollItem::Appear() {
    // `Disappear` uses the same handle. Killing the running tween first keeps a shrink and a
    // pop-up from working on `_content` at once.
    _appearing.Kill();
    _appearing = PopUpCard(*_content).Play();
}

void ActionsScrollItem::Disappear() {
    _appearing.Kill();
    _appearing = ShrinkCard(*_content).Play();
}

// ---- The window

void ActionsWindowController::Initialize() {
    Keep(_carousel->OnScrollComplete.On([this] { OnScrollComplete(); }));
    Keep(_carousel->View().Scrolled.On([this] { ScalePages(); }));
}

void ActionsWindowController::BeforeOpenHook() {
    // The last may have ended since the request.
    if (_manager->GetRunningActions(CustomParams().PublicFilter).empty()) throw MissingSubject("No offer runs");
    // Left set from an earlier opening, the flag would make both buy handlers and `Rebuild` return
    // at once.
    _isRewardAwaited = false;
    // A filtered opening shows only a part of the actions, so it does not mark them as seen.
    if (!CustomParams().PublicFilter) _manager->NoteSeen();
    _pages.clear();
    Build(CustomParams().ActionToShowOnStart, 0);
    KeepWhileOpen(_signals->On<ActionSignal>([this] { Rebuild(); }));
    PlayWindowSound(SFX::UI().ActionWIndow.Window);
}

void ActionsWindowController::BeforeCloseHook() {
    if (auto* appearing = _carousel->Object().Get<AppearExtension>()) appearing->Disappear();
}

void ActionsWindowController::AfterCloseHook() {
    _purchasing.Dispose();
    FadeSfx();
}

void ActionsWindowController::Build(const std::string& actionId, int otherwise) {
    // The new list is stored even when it is empty, while `_centre` keeps its old value; `Rebuild`
    // allows for that.
    _pages = _manager->GetRunningActions(CustomParams().PublicFilter);
    if (_pages.empty()) return FireClose();

    std::vector<ActionInfoWindowController::Params> entries;
    for (const Action& action : _pages)
        entries.push_back({action, _balance->GetAction(action->Id), [this](const auto& offer) { OnBuyClick(offer); },
                           [this](const auto& offer) { OnBuyForHardClick(offer); }});
    _carousel->SetData(entries);
    _carousel->SetInteractable(CustomParams().IsInteractable && _pages.size() > 1);

    const int count = static_cast<int>(_pages.size());
    const auto wanted = std::ranges::find(_pages, actionId, [](const Action& page) { return page->Id; });
    // If the action is gone, its old place is clamped to the list: with place 2 and two pages
    // left, the page at 1 is shown.
    _centre = wanted == _pages.end() ? std::clamp(otherwise, 0, std::max(count - 1, 0))
                                     : static_cast<int>(wanted - _pages.begin());
    // This sets the place directly, whereas `Select` scrolls to it.
    _carousel->SetToIndexCentred(_centre);
    _dots->Object().SetActive(CustomParams().IsInteractable && count > 1);
    _dots->Initialize(count, [this](int index) { Select(index); });
    _dots->SetAsSelected(_centre);
    // Whoever came for one offer may go on to the others.
    CustomParams().PublicFilter ? _icons->Init(Params::WindowName, _pages[_centre]->Id) : _icons->HideIcons();
    // Sizes the refilled pages now, without waiting for the next `Scrolled` event.
    ScalePages();
}

void ActionsWindowController::Rebuild() {
    if (_isRewardAwaited) return;
    // `_centre` may lie past the end of an emptied list, so it is checked before it is used as an
    // index.
    const bool hasPage = _centre < static_cast<int>(_pages.size());
    Build(hasPage ? _pages[_centre]->Id : std::string(), _centre);
}

// ---- Turning the pages

void ActionsWindowController::ScalePages() {
    for (Item* item : _carousel->GetPlacedItems())
        if (auto* page = dynamic_cast<ActionsScrollItem*>(item))
            page->SetDistance(std::abs(_carousel->XOf(*item->GetItemData())));
}

// A scroll can stop between two pages. Selecting the nearest one centres it and brings the dots
// into line.
void ActionsWindowController::OnScrollComplete() {
    if (const Item* nearest = _carousel->GetCenterItem()) Select(nearest->GetItemData()->Index);
}

void ActionsWindowController::Select(int index) {
    _centre = index;
    _carousel->ScrollToIndexCentred(index);
    _dots->SetAsSelected(index);
}

// ---- Buying

void ActionsWindowController::OnBuyClick(const ActionOfferPublicScheme& offer) {
    if (_isRewardAwaited) return;
    // Set before the worker is called. Otherwise a failure reported at once would clear the flag
    // first, and it would then stay set.
    _isRewardAwaited = true;
    _purchasing.StartPurchaseProcess(
        offer, [this](const auto&) { OpeningTasks().Start(RebuildAfterRewards()); }, [this] { OnBuyFailed(); });
}

void ActionsWindowController::OnBuyForHardClick(const ActionOfferPublicScheme& offer) {
    if (_isRewardAwaited) return;
    _isRewardAwaited = true;
    _purchasing.StartPurchaseForHard(
        offer, [this](const auto&) { OpeningTasks().Start(RebuildAfterRewards()); }, [this] { OnBuyFailed(); });
}

void ActionsWindowController::OnBuyFailed() {
    // Has to come before the rebuild below, which does nothing while the flag is set.
    _isRewardAwaited = false;
    // The bar may already count the purchase that has just failed; an offset of 0 takes it back.
    for (Item* item : _carousel->GetPlacedItems())
        if (auto* page = dynamic_cast<ActionsScrollItem*>(item); page && page->Page())
            page->Page()->SetTripleOfferBar(0);
    // No page has gone while the payment was open.
    if (_manager->GetRunningActions(CustomParams().PublicFilter) != _pages) Rebuild();
}

Task<> ActionsWindowController::RebuildAfterRewards() {
    // Gives a reward window time to begin opening. Without the wait, the condition below could
    // hold before there is anything to wait for.
    co_await Frames(2);
    co_await Until([this] {
        // Both states are asked about, so a window that is still on its way in also holds up the
        // rebuild.
        return !_windows->IsWindowOpening(RewardChestWindowParams::WindowName) &&
               !_windows->IsWindowOpened(RewardChestWindowParams::WindowName);
    });
    co_await NextFrame();
    // Cleared first, because `Rebuild` returns early while it is set. Action signals that came in
    // the meantime were skipped, and this one rebuild makes up for them.
    _isRewardAwaited = false;
    Rebuild();
}

}  // namespace Ombrel::Tuppet
