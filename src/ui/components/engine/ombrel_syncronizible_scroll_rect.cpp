/*
 * Passes a position set on this view to its followers, which pass it on to their own in turn.
 */
#include "ui/components/engine/ombrel_syncronizible_scroll_rect.h"

#include "kit/canvas/share.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(OmbrelSyncronizibleScrollRect)

void OmbrelSyncronizibleScrollRect::SetPosition(Vec2 shares) {
    ScrollView::SetPosition(shares);
    for (const auto& [follower, offset, factor] : _syncronizers) {
        if (!follower) continue;
        // Starts from the follower's own position, so an axis along which the leader does not
        // scroll stays unchanged.
        Vec2 position = follower->Position();
        if (IsHorizontal()) position.X = AsShare(factor * shares.X + offset);
        if (IsVertical()) position.Y = AsShare(factor * shares.Y + offset);
        follower->SetPosition(position);
    }
}

}  // namespace Ombrel::Engine
