/*
 * Focuses the card of a given name and pushes its neighbours aside. HighlightAsync picks the card
 * a frame after the call, and FollowPool then keeps the focus on the entry, by name, while its
 * views go to the pool and come back. The nudge follows five frames later. TryKillHighlight
 * unfocuses the current card, while Dispose also stops the routine and clears the remembered
 * cards.
 */
#include "ui/components/engine/highlights/focused_scroll_element_component.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/scene_object.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"

namespace Ombrel::Engine {
namespace {

constexpr int FramesBeforeNudge = 5;
constexpr int LargestNudge = 20;

IScrollElementHighlighter& Highlighter(const Ref<Component>& card) {
    // The cast to a reference throws std::bad_cast for a card without this interface.
    return dynamic_cast<IScrollElementHighlighter&>(*card);
}

void Unfocus(const Ref<Component>& card) {
    if (card) Highlighter(card).SetFocus(false, true, false);
}

}  // namespace

BaseFocusedScrollElement::BaseFocusedScrollElement(CustomizableScroll& scroll)
    : BaseFocusedScrollElement(scroll.ItemsContainer(), false) {}

void BaseFocusedScrollElement::TryKillHighlight() {
    Unfocus(_higlightedItem);
    Forget();
}

void BaseFocusedScrollElement::Dispose() {
    _routine.Clear();
    if (!_highlightedName) return;
    // The pool may have moved the focus to a view that is not among _items, which the loop below
    // would miss.
    if (std::ranges::count(_items, _higlightedItem) == 0) Unfocus(_higlightedItem);
    Forget();
    std::ranges::for_each(_items, Unfocus);
}

Task<> BaseFocusedScrollElement::HighlightAsync(std::string name, Cards items) {
    co_await NextFrame();
    Forget();
    _items = std::move(items);
    Cards unfocused;
    for (const Ref<Component>& card : _items) {
        if (!card) continue;
        if (card->Object().Name() == name && card->Object().IsActive()) {
            _higlightedItem = card;
        } else {
            Unfocus(unfocused.emplace_back(card));
        }
    }
    // Without a match the cards stay unfocused and no name is kept, so Dispose has nothing to
    // undo.
    if (!_higlightedItem) co_return;

    Highlighter(_higlightedItem).SetFocus(true, true, _staysInPlace);
    _highlightedName = std::move(name);
    FollowPool();
    co_await Frames(FramesBeforeNudge);
    // The highlight may have been dropped during the wait, and NudgeAway needs the card's
    // position.
    if (_higlightedItem) NudgeAway(unfocused);
}

// The entry may come back in any view of the list, and its former view may show another entry then.
void BaseFocusedScrollElement::FollowPool() {
    if (!_content) return;
    for (IScrollElementHighlighter* card :
         _content->FindAllInChildren<IScrollElementHighlighter>(Search::InactiveToo)) {
        const Ref<Component> view = dynamic_cast<Component*>(card);
        _poolEvents += card->PutIntoPool.On([this, view, card] {
            if (view == _higlightedItem) card->RemoveFocus();
        });
        _poolEvents += card->ReceivedFromPool.On([this, view, card] {
            if (view->Object().Name() != _highlightedName) return;
            _higlightedItem = view;
            card->SetFocus(true, false, false);
        });
    }
}

void BaseFocusedScrollElement::NudgeAway(const Cards& unfocused) const {
    const float middle = _higlightedItem->Object().LocalPosition().X;
    for (int number = 0; const Ref<Component>& card : unfocused) {
        // Whole-number division by the place in the list, not by the distance: 20, 10, 6, 5 and so
        // on, and 0 from the 21st card. Cards not to the right of the focused one get the negative
        // value.
        const int offset = LargestNudge / ++number;
        if (!card) continue;
        const bool isToTheRight = card->Object().LocalPosition().X > middle;
        Highlighter(card).HandleUnfocusedItem(static_cast<float>(isToTheRight ? offset : -offset));
    }
}

void BaseFocusedScrollElement::Forget() {
    _poolEvents.Clear();
    _higlightedItem = nullptr;
    _highlightedName.reset();
}

}  // namespace Ombrel::Engine
