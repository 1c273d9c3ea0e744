#pragma once

#include "kit/scene/component.h"

namespace Ombrel::Engine {

class CustomizableScroll;

/// A card of a list that a window can point at. Its object's name is the id of what it shows.
class IScrollElementHighlighter {
public:
    /// The card fires these: when it loses its entry, and when it has got another one and has named its object.
    Event<IScrollElementHighlighter&> PutIntoPool;
    Event<IScrollElementHighlighter&> ReceivedFromPool;

    virtual void SetFocus(bool value, bool withBump, bool isStayAnchorPosition) = 0;

    /// Drops any focus look at once.
    virtual void RemoveFocus() = 0;

    /// Gives way to a neighbour's focus, sideways by `offset`.
    virtual void HandleUnfocusedItem(float offset) = 0;

protected:
    ~IScrollElementHighlighter() = default;
};

/// Points at one card of a list: that one is focused with a bump, and a moment later the others give way to it. The
/// focus stays with the entry while the list hands its views round. A window owns one of the two subclasses.
class BaseFocusedScrollElement {
public:
    /// `items` are components that implement `IScrollElementHighlighter`. Begins in the next frame.
    template <std::derived_from<IScrollElementHighlighter> T>
    void Highlight(std::string focusedUnit, const std::vector<T*>& items) {
        _routine.Clear();
        _routine.Start(HighlightAsync(std::move(focusedUnit), {items.begin(), items.end()}));
    }

    /// Unfocuses the highlighted card, if there is one.
    void TryKillHighlight();

    /// For a window that closes: if a card is highlighted, all are unfocused.
    void Dispose();

protected:
    BaseFocusedScrollElement(SceneObject& content, bool staysInPlace)
        : _content(&content), _staysInPlace(staysInPlace) {}
    explicit BaseFocusedScrollElement(CustomizableScroll& scroll);

private:
    using Cards = std::vector<Ref<Component>>;

    Task<> HighlightAsync(std::string name, Cards items);
    void FollowPool();
    void NudgeAway(const Cards& unfocused) const;
    void Forget();

    Ref<SceneObject> _content;
    bool _staysInPlace;
    Cards _items;
    Ref<Component> _higlightedItem;
    std::optional<std::string> _highlightedName;
    Subscriptions _poolEvents;
    TaskScope _routine;
};

/// For a recycling row.
class FocusedScrollElementComponent : public BaseFocusedScrollElement {
public:
    explicit FocusedScrollElementComponent(CustomizableScroll& scroll) : BaseFocusedScrollElement(scroll) {}
};

/// For the cards below any object. The focused one keeps its place through the bump.
class FocusedCustomizableScrollElementComponent : public BaseFocusedScrollElement {
public:
    explicit FocusedCustomizableScrollElementComponent(SceneObject& content)
        : BaseFocusedScrollElement(content, true) {}
};

}  // namespace Ombrel::Engine
