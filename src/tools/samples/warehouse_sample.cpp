/*
 * Shows a list of goods with their counts, and a bar that tells how full the store is. The counts
 * in _goods are the shared state: a bound cell reads them, a tap lowers one, and the fill is
 * summed anew from them after each tap or expansion.
 */
#include "tools/samples/warehouse_sample.h"

#include "kit/canvas/controls/button.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/scrolling/recycling_list.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(WarehouseSample, Open, Close, Expand)

void WarehouseSample::Open() { _window->SetActive(true); }

void WarehouseSample::Close() { _window->SetActive(false); }

void WarehouseSample::Expand() {
    _capacity += _expansion;
    ShowFill();
}

void WarehouseSample::OnCreate() {
    Keep(_openButton->Clicked.On([this] { Open(); }));
    Keep(_list->Bound.On([this](SceneObject& cell, int index) { ShowGood(cell, index); }));
    _list->SetCount(static_cast<int>(_goods.size()));
    ShowFill();
}

void WarehouseSample::ShowGood(SceneObject& cell, int index) {
    const SampleGood& good = _goods[index];
    cell.FindChild("Icon")->Get<Image>()->SetSprite(good.Icon);
    cell.FindChild("Count")->Get<Label>()->SetText(std::to_string(good.Count));
    cell.Get<Button>()->SetInteractable(good.Count > 0);
    // A recycled cell can come to stand for another index, so its listener is replaced and not
    // added to.
    cell.Get<Button>()->SetOnlyListener([this, index] { ThrowAway(index); });
}

void WarehouseSample::ThrowAway(int index) {
    --_goods[index].Count;
    _list->Refresh(index);
    ShowFill();
}

void WarehouseSample::ShowFill() {
    int stored = 0;
    for (const SampleGood& good : _goods) stored += good.Count;
    // The casts keep the fraction: 30 of 50 gives 0.6, where whole numbers would give 0.
    _fillBar->SetShare(static_cast<float>(stored) / static_cast<float>(_capacity));
    _fillText->SetText(Format("{0} / {1}", stored, _capacity));
}

}  // namespace Ombrel::Tuppet
