/*
 * Animates a place that can be tapped on an extra location, and works out its bounds in the world.
 * The description and the press have a tween each, killed before the next of its kind starts, so
 * the two can run together without disturbing one another. The outline goes on and off with the
 * description plate, so a shrinking plate keeps its outline until its tween completes.
 */
#include "map/engine/extra_locations/extra_location_unit_controller.h"

#include "kit/base/records/json.h"
#include "kit/canvas/text/translations.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {
namespace {

constexpr float ShrinkSeconds = 0.2f;
constexpr Color OutlineColor{1, 1, 1, 1};
constexpr float OutlineWidth = 0.05f;

CurveKey Key(float time, float value, float tangent) { return {time, value, tangent, tangent}; }

const Curve DownCurve({Key(0, 0.9865349f, -0.8915001f), Key(1.2697599f, 2.0306368f, 0.049850076f),
                       Key(2.6046143f, 0.7209424f, -0.10600545f), Key(3.2935402f, 0.98500997f, 0.17003182f)});
const Curve UpCurve({Key(0, 0, 0), Key(0.3939215f, 1.0899429f, 0.52311337f), Key(1, 1, 2.6497338f)});

}  // namespace

void ExtraLocationPoint::OnStart() {
    // `Min` serves as the way to the middle, not as a corner. An object at (10, 4) with `Min` (1,
    // 2) and size (4, 2) gets bounds around (11, 6), from (9, 5) to (13, 7). They do not follow a
    // later move.
    _boundsRect = Rect::Around(Object().WorldPosition() + _localBounds.Min, _localBounds.Size());
}

std::string ExtraLocationPoint::LocalizedTitle() const { return _translations->Translate(BaseParams().Title); }

std::string ExtraLocationPoint::ToString() const { return Format("[Id: {0}, Bounds: {1}]", Id(), ToJson(_boundsRect)); }

void ExtraLocationPoint::ToggleDescription(bool isShown, bool isForced) {
    // The exchange stores the new state even when nothing else is done. A repeated call ends here
    // unless it is forced.
    if (std::exchange(_isHintShown, isShown) == isShown && !isForced) return;
    // A shrink still under way would otherwise switch the plate off after it has been shown again.
    _description.Kill();

    SceneObject& plate = _descriptionPlate->Object();
    if (isShown) {
        // At its full size it finds its place on the screen.
        plate.SetLocalScale({1, 1});
        SetDescriptionActive(true);
        plate.SetLocalScale({0, 0});
        // The curve sets the length as well as the shape: the default one ends after 0.3 seconds.
        _description = ScaleTo(plate, {1, 1}, _descriptionScaleCurve.EndTime()).Eased(_descriptionScaleCurve).Play();
    } else if (isForced) {
        SetDescriptionActive(false);
    } else {
        _description = ScaleTo(plate, {0, 0}, ShrinkSeconds)
                           .Eased(Ease::OutSine)
                           .BoundTo(*this)
                           .OnComplete([this] { SetDescriptionActive(false); })
                           .Play();
    }
}

void ExtraLocationPoint::SetDescriptionActive(bool isActive) {
    _descriptionPlate->SetActive(isActive);
    SetOutlineOfSprites(*_cityObject, OutlineColor, isActive ? OutlineWidth : 0);
}

void ExtraLocationPoint::PlayAnimationDown() {
    _press.Kill();
    // A press during a bump starts from the resting scale again, not from wherever the last one
    // had got to.
    _cityObject->SetLocalScale(StateScale());
    _press = Tween::Sequence()
                 .Then(ScaleTo(*_cityObject, StateScale() * m_downScale, m_bumpTime).Eased(DownCurve))
                 .Then(ScaleTo(*_cityObject, StateScale(), m_bumpTime).Eased(UpCurve))
                 .Play();
}

}  // namespace Ombrel::Engine
