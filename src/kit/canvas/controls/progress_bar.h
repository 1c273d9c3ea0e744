#pragma once

#include "kit/canvas/widget.h"

namespace Ombrel::Kit {

/// Shows a share by the width of a child, which grows from the left of its own parent and so keeps its round ends.
/// For a ring, or a picture that is cut off, see `Image::SetFill`.
class ProgressBar : public Widget {
public:
    float Share() const { return _share; }

    /// Kept from 0 to 1; 0 of 0 counts as 0.
    void SetShare(float share);

protected:
    void OnCreate() override { Show(); }
    void OnResized() override { Show(); }

private:
    void Show();

    float _share = 0;
    Ref<CanvasRect> _fill;

    RECORD_FRIEND(ProgressBar);
};
RECORD(ProgressBar, _share, _fill)

}  // namespace Ombrel::Kit
