#pragma once

#include "kit/base/records/record.h"
#include "kit/device/pictures/sprite.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class Button;
class Label;
class ProgressBar;
class RecyclingList;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

struct SampleGood {
    SpriteRef Icon;
    int Count = 0;
};
RECORD(SampleGood, Icon, Count)

/// The code behind Samples/Warehouse, as a model for a window: it supplies the facts, and the template the looks.
/// A tap on a good throws one away.
class WarehouseSample : public Component {
public:
    void Open();
    void Close();
    void Expand();

protected:
    void OnCreate() override;

private:
    void ShowGood(SceneObject& cell, int index);
    void ThrowAway(int index);
    void ShowFill();

    std::vector<SampleGood> _goods;
    int _capacity = 0;
    int _expansion = 0;
    Ref<SceneObject> _window;
    Ref<Button> _openButton;
    Ref<RecyclingList> _list;
    Ref<ProgressBar> _fillBar;
    Ref<Label> _fillText;

    RECORD_FRIEND(WarehouseSample);
};
RECORD(WarehouseSample, _goods, _capacity, _expansion, _window, _openButton, _list, _fillBar, _fillText)

}  // namespace Ombrel::Tuppet
