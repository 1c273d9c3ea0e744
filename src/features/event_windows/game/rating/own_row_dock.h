#pragma once

#include "features/event_windows/game/rating/place_table.h"
#include "kit/canvas/opacity_group.h"

namespace Ombrel::Tuppet {

/// Keeps the player's own row of a table in sight. When the list is scrolled past it, the row flies to a board at that
/// edge, and back into its place when that returns. Stands on the scroll view's object, beside the `PlaceTable`.
class OwnRowDock : public Component {
public:
    /// Once the table shows its rows.
    void Follow();
    /// Puts the row back at once, as the table has to be whole before its rows change.
    void Release();

private:
    void CheckPlayerVisibility();
    void SnapToPanel(int panel);
    void SnapToLayoutGroup();
    void ReturnCellToScroll();
    void Widen(CanvasRect& rect);
    void ShowPanel(std::optional<int> panel);

    Ref<PlaceTable> _table;
    /// The upper one first.
    std::vector<Ref<SceneObject>> snapPositions;
    std::vector<Ref<OpacityGroup>> _panels;
    float _animationTime = 0.2f;
    float addWidth = 10;

    Ref<SceneObject> _space;  // holds the row's place in the list
    Tween _cellSnapping;
    bool _isReturning = false;
    Subscription _scrolled;

    RECORD_FRIEND(OwnRowDock);
};
RECORD(OwnRowDock, _table, snapPositions, _panels, _animationTime, addWidth)

}  // namespace Ombrel::Tuppet
