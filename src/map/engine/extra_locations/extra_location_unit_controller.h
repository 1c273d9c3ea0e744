#pragma once

#include "kit/scene/motion/curve.h"
#include "kit/scene/motion/tween.h"
#include "map/engine/extra_locations/i_extra_location_view.h"
#include "map/engine/input/input_handler.h"
#include "ui/components/engine/hints/up_bottom_tooltip.h"

namespace Ombrel::Kit {
class Translations;
}

namespace Ombrel::Engine {

struct ExtraLocationUnitParams {
    std::string Id;
    /// The key of a text.
    std::string Title;
    int LevelAvailable = 0;
    bool IsOpened = false;
};

/// The half of `ExtraLocationUnitController` that does not depend on the parameters' class. A subclass's table
/// derives from this one's.
class ExtraLocationPoint : public Component, public IExtraLocationUnit, public IClickable {
public:
    const std::string& Id() const override { return BaseParams().Id; }
    /// In the world, from the first frame on.
    Rect BoundsRect() const override { return _boundsRect; }
    std::string LocalizedTitle() const override;
    std::optional<int> LevelAvailable() const override { return BaseParams().LevelAvailable; }
    bool IsOpened() const override { return BaseParams().IsOpened; }

    float GetY() const override { return _cityObject->WorldPosition().Y; }
    void OnClick() override { PlayAnimationDown(); }

    /// Pops the description up and outlines the place, or ends that. `isForced` shows it anew, or hides it at once.
    virtual void ToggleDescription(bool isShown, bool isForced = false);
    bool HintShown() const { return _isHintShown; }

    std::string ToString() const;

protected:
    void OnCreate() override { _normalScale = _cityObject->LocalScale(); }
    void OnStart() override;

    virtual const ExtraLocationUnitParams& BaseParams() const = 0;
    virtual void PlayAnimationDown();
    /// The scale of the place's picture as its template has it, and as it is between two presses.
    Vec2 NormalScale() const { return _normalScale; }
    virtual Vec2 StateScale() const { return _normalScale; }

    Ref<BindLocale> _nameLabel;
    Ref<SceneObject> _cityObject;
    Ref<SceneObject> _namePlate;
    Ref<UpBottomTooltip> _descriptionPlate;
    bool _isHintShown = false;

private:
    void SetDescriptionActive(bool isActive);

    Inject<Translations> _translations;

    Curve _descriptionScaleCurve{{{0, 0, 0, 6}, {0.2f, 1.08f, 0, 0}, {0.3f, 1, 0, 0}}};
    Vec2 m_downScale{0.93f, 0.93f};
    float m_bumpTime = 0.25f;
    /// Its x and y lead from the object to the middle of the bounds.
    Rect _localBounds;

    Rect _boundsRect;
    Vec2 _normalScale{1, 1};
    Tween _description;
    Tween _press;

    RECORD_FRIEND(ExtraLocationPoint);
};
RECORD(ExtraLocationPoint, _nameLabel, _cityObject, _namePlate, _descriptionPlate, _descriptionScaleCurve, m_downScale,
       m_bumpTime, _localBounds)

/// The base of a place that can be tapped on an extra location: it bumps, and can show a description.
template <std::derived_from<ExtraLocationUnitParams> T>
class ExtraLocationUnitController : public ExtraLocationPoint {
public:
    virtual void Initialize(T params) { _params = std::move(params); }

protected:
    const ExtraLocationUnitParams& BaseParams() const final { return _params; }

    T _params;
};

}  // namespace Ombrel::Engine
