#pragma once

#include "kit/base/records/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class DragItem;
class Image;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

/// The drop area of Samples/Controls: it shows the last crop that it was given, and fills a ring with each.
class CrateSample : public Component {
protected:
    void OnCreate() override;

private:
    void Take(const DragItem& crop);

    Ref<Image> _picture;
    Ref<Image> _ring;

    RECORD_FRIEND(CrateSample);
};
RECORD(CrateSample, _picture, _ring)

}  // namespace Ombrel::Tuppet
