#include "kit/canvas/controls/progress_bar.h"

#include "kit/canvas/share.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(ProgressBar, SetShare)

void ProgressBar::SetShare(float share) {
    if (Change(_share, AsShare(share))) Show();
}

void ProgressBar::Show() {
    const CanvasRect* track = _fill ? _fill->ParentRect() : nullptr;
    if (!track) return;

    // The least that shows is a dot: anything narrower would squash the ends.
    const Rect room = track->Area();
    const float width = std::max(room.Width() * AsShare(_share), std::min(room.Height(), room.Width()));
    _fill->PlaceAt(Rect::FromSize(room.Min, {width, room.Height()}));
    _fill->Object().SetActive(_share > 0);
}

}  // namespace Ombrel::Kit
