#pragma once

#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

class OmbrelSyncronizibleScrollRect;

/// The follower goes to `Factor` times the leader's position, plus `Offset`.
struct ScrollRectSyncronizer {
    Ref<OmbrelSyncronizibleScrollRect> ScrollRect;
    float Offset = 0;
    float Factor = 1;
};
RECORD(ScrollRectSyncronizer, (ScrollRect, "_scrollRect"), (Offset, "_offset"), (Factor, "_factor"))

/// A scroll view that takes others along when code or its scroll bar sets its position; a drag does not. The links
/// may not form a circle.
class OmbrelSyncronizibleScrollRect : public ScrollView {
public:
    void SetPosition(Vec2 shares) override;

private:
    std::vector<ScrollRectSyncronizer> _syncronizers;

    RECORD_FRIEND(OmbrelSyncronizibleScrollRect);
};
RECORD_DERIVED(OmbrelSyncronizibleScrollRect, ScrollView, _syncronizers)

}  // namespace Ombrel::Engine
