/*
 * Listens for drops on its own object, which gets a drop area if it has none.
 */
#include "tools/samples/crate_sample.h"

#include "kit/canvas/image.h"
#include "kit/canvas/pointer/drag_item.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(CrateSample)

void CrateSample::OnCreate() {
    Keep(Object().GetOrAdd<DropArea>().Dropped.On([this](const DragItem& crop) { Take(crop); }));
}

void CrateSample::Take(const DragItem& crop) {
    constexpr float ShareOfOneCrop = 0.125f;
    _picture->SetSprite(crop.Object().Get<Image>()->GetSprite());
    // From 0, eight crops fill the ring (8 * 0.125 = 1), and the ninth empties it.
    _ring->SetFill(_ring->Fill() < 1 ? _ring->Fill() + ShareOfOneCrop : 0);
}

}  // namespace Ombrel::Tuppet
