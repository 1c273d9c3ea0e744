// For a card whose pictures and texts are greyed apart. To grey a whole branch, a `GreyGroup` is enough.
#pragma once

#include "kit/canvas/image.h"
#include "kit/canvas/label.h"

namespace Ombrel::Engine {

/// Covers what is switched on, on and below its object, when it is created or first used. What comes later stays as
/// it is.
class BaseGrayscaleComponent : public Component {
public:
    virtual void ApplyGrayscale() = 0;
    virtual void CancelGrayscale() = 0;
};

class GrayscaleImagesComponent : public BaseGrayscaleComponent {
public:
    void ApplyGrayscale() override { SetGrey(true); }
    void CancelGrayscale() override { SetGrey(false); }

private:
    void OnCreate() override { Collect(); }
    void Collect();
    void SetGrey(bool isGrey);

    std::optional<std::vector<Ref<Image>>> _images;
};

/// Grey labels have one colour and no outline. Afterwards they get back the look that they were found with.
class GrayscaleTextFieldsComponent : public BaseGrayscaleComponent {
public:
    void ApplyGrayscale() override { SetGrey(true); }
    void CancelGrayscale() override { SetGrey(false); }

private:
    struct OwnLook {
        Ref<Label> Text;
        std::string Material;
        Color TextColor;
    };

    void OnCreate() override { Collect(); }
    void Collect();
    void SetGrey(bool isGrey);

    Color _color{0.5f, 0.5f, 0.5f, 1};
    std::optional<std::vector<OwnLook>> _texts;

    RECORD_FRIEND(GrayscaleTextFieldsComponent);
};
RECORD(GrayscaleTextFieldsComponent, _color)

}  // namespace Ombrel::Engine
