/*
 * Draws the tutorial's two kinds of shade and handles the touches on them. `Focus` stores the
 * params, `Apply` turns them into a hole in screen pixels and places the button, `PlayAnim` fades
 * the shade in, and `Draw` paints it from these stored values. `Apply` runs again in
 * `OnLateUpdate` while a target is followed or when the screen changes. The replicator instead
 * covers the whole screen and renews still copies of the chosen elements each frame, with one
 * button over the first of them.
 */
#include "flow/engine/tutorial/layer/tutorial_overlays.h"

#include <numbers>

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "kit/canvas/canvas.h"
#include "kit/canvas/image.h"
#include "kit/canvas/still_copy.h"
#include "kit/device/pictures/painter.h"
#include "kit/scene/motion/object_tweens.h"
#include "ui/components/engine/buttons/selectable_button.h"

namespace Ombrel::Engine {

namespace {

/// The blue of dusk: under black the town would look muddy.
constexpr Color Shade{0.05f, 0.05f, 0.17f, 1};
// Full darkness for an `Intencity` of 1; the replicator fades to the same value.
constexpr float BaseIntencity = 0.6f;
constexpr float BaseFalloff = 20;
constexpr float WidestFalloff = 1400;
constexpr float CornerRadius = 14;

/// The rim of a rectangle with round corners.
struct Hole {
    Rect Core;  ///< between the centres of its corners
    float Radius = 0;

    static constexpr int CornerPoints = 13;
    static constexpr int Points = 4 * CornerPoints;

    /// Anticlockwise from the right, `beyond` pixels outside the rim. With `isBoxed` the corners are filled out.
    Vec2 Point(int index, float beyond, bool isBoxed = false) const {
        // The corners run upper right, upper left, lower left, lower right, with 13 points each.
        // Points 12 and 13 have the same angle but different centres, so the straight side lies
        // between them. Index 52 wraps to 0 and closes the rim.
        const int corner = index % Points / CornerPoints;
        const float quarters = corner + static_cast<float>(index % CornerPoints) / (CornerPoints - 1);
        const float angle = quarters * std::numbers::pi_v<float> / 2;
        Vec2 outwards{std::cos(angle), std::sin(angle)};
        // Stretches the direction onto a square: at point 6, which is 45 degrees, (0.71, 0.71)
        // becomes (1, 1), the corner of the box.
        if (isBoxed) outwards = outwards / std::max(std::abs(outwards.X), std::abs(outwards.Y));
        const Vec2 centre = Core.PointAt({corner == 0 || corner == 3 ? 1.f : 0.f, corner < 2 ? 1.f : 0.f});
        const Vec2 point = centre + outwards * (Radius + beyond);
        return {std::round(point.X), std::round(point.Y)};
    }
};

/// Bands that grow darker outwards. Returns the box that they fill.
Rect DrawSoftEdge(Painter& painter, const Hole& hole, float width, Color shade) {
    constexpr int Bands = 8;
    const auto vertex = [&](int index, int band) {
        const float share = std::min(static_cast<float>(band) / Bands, 1.f);
        // Smooths both ends of the ramp: band 2 of 8 has a share of 0.25 and gets about 0.16 of
        // the shade, band 4 just half.
        const float eased = share * share * (3 - 2 * share);
        return Vertex{hole.Point(index, width * share, band > Bands), ToPixel(shade.WithAlpha(shade.A * eased))};
    };
    // One pass more than `Bands`: in the last the share stays 1 while the outer points are boxed,
    // which fills the corners between the round edge and the returned box.
    for (int band = 0; band <= Bands; ++band) {
        for (int index = 0; index < Hole::Points; ++index) {
            const std::array corners{vertex(index, band), vertex(index, band + 1), vertex(index + 1, band + 1),
                                     vertex(index + 1, band)};
            painter.DrawPolygon(nullptr, corners);
        }
    }
    constexpr int Diagonal = Hole::CornerPoints / 2;
    return {hole.Point(2 * Hole::CornerPoints + Diagonal, width, true), hole.Point(Diagonal, width, true)};
}

void FillAround(Painter& painter, Rect gap, Color shade) {
    const Vec2 screen = painter.TargetSize();
    // Below and above take the full width, left and right only the height of the gap. So no two
    // overlap, which would show as a darker patch in a translucent shade.
    const std::array sides{Rect{{0, 0}, {screen.X, gap.Min.Y}}, Rect{{0, gap.Max.Y}, screen},
                           Rect{{0, gap.Min.Y}, {gap.Min.X, gap.Max.Y}},
                           Rect{{gap.Max.X, gap.Min.Y}, {screen.X, gap.Max.Y}}};
    for (const Rect& side : sides)
        if (const Rect seen = side.Intersection({{}, screen}); !seen.IsEmpty()) painter.FillRect(seen, {}, shade);
}

}  // namespace

// ---- The focus

void TutorialFocus::OnCreate() {
    _button = Object().AddChild("Button", false);
    auto& button = _button->Add<SelectableButton>();
    button.MakePlain();
    button.AddListener([this] { OnHoleTouched(&TutorialFocusActions::OnClick); });
    Keep(button.OnSelected.On([this] { OnHoleTouched(&TutorialFocusActions::OnSelect); }));
}

SceneObject* TutorialFocus::UsableHole() const {
    if (!_params || !_params->ButtonParams || !_button->IsActive()) return nullptr;
    const TutorialFocusActions& actions = *_params->ButtonParams;
    const bool isLocked = actions.IsLocked && actions.IsLocked();
    return !isLocked && (actions.OnClick || actions.OnSelect) ? _button.Get() : nullptr;
}

void TutorialFocus::Focus(std::shared_ptr<ITutorialFocusParams> params, bool update) {
    _params = std::move(params);
    _updatePosition = update;
    _button->SetActive(_takesTouches);
    Apply();

    Change(_isShown, true);
    // Each focus starts anew, wide and clear, while a bare `PlayAnim` goes on from the present
    // look.
    _intensity = 0;
    _falloff = WidestFalloff;
    PlayAnim();
}

void TutorialFocus::Disable() {
    _params = nullptr;
    _animation.Kill();
    _button->SetActive(false);
    Change(_isShown, false);
}

void TutorialFocus::ToggleButtonInteraction(bool value) {
    _takesTouches = value;
    _button->SetActive(value && _params);
}

void TutorialFocus::SetIntensity(float value) {
    // Changes only the goal; the shade follows at the next `PlayAnim`.
    if (_params) _params->Intencity = value;
}

void TutorialFocus::PlayAnim() {
    if (!_params) return;
    const Vec2 from{_intensity, _falloff};
    const Vec2 to{BaseIntencity * _params->Intencity, BaseFalloff + _params->Falloff};
    const auto step = [this, from, to](float share) {
        Change(_intensity, Lerp(from.X, to.X, share));
        Change(_falloff, Lerp(from.Y, to.Y, share));
    };
    _animation.Kill();
    _animation = Tween::Over(*this, 1, step).Eased(Ease::InOutQuad).Play();
}

// When the screen changes its size, everything moves.
void TutorialFocus::OnLateUpdate() {
    if (_isShown && (_updatePosition || _screen != Object().FindInParents<Canvas>()->OwnRect().WorldBounds().Size()))
        Apply();
}

void TutorialFocus::Apply() {
    const float pixels = PixelsPerUnit();
    _screen = Object().FindInParents<Canvas>()->OwnRect().WorldBounds().Size();
    // Also makes the params look up their target, so it must come before their place and size are
    // read. With a scale factor of 2, a circle of 100 pixels radius has a `Size` of 50 units,
    // which gives a box of 100 units or 200 pixels.
    _params->SetScale(1 / pixels);

    const Vec2 size = _params->IsSquere() ? _params->Size() : Vec2{2, 2} * _params->Size().X;
    Change(_hole, Rect::Around(_params->Possition() * pixels, size * pixels));
    if (!_params->ButtonParams) return;
    _button->GetOrAdd<CanvasRect>().SetSize(_params->ButtonParams->SizeDelta);
    _button->SetWorldPosition(_params->ButtonParams->Position);
}

float TutorialFocus::PixelsPerUnit() const { return Object().FindInParents<Canvas>()->ScaleFactor(); }

void TutorialFocus::Draw(Painter& painter, const Branch& branch) {
    if (!_isShown || _intensity <= 0) return;
    const float pixels = PixelsPerUnit();
    // With half the shorter side as radius, a circle's core shrinks to a point. A rectangle of 200
    // by 100 pixels at factor 2 gets a radius of 28 and a core of 144 by 44.
    const float round = std::max(std::min(_hole.Width(), _hole.Height()) / 2, 0.f);
    const float radius = _params->IsSquere() ? std::min(CornerRadius * pixels, round) : round;
    const Hole hole{Rect::Around(_hole.Centre(), _hole.Size() - Vec2{2, 2} * radius), radius};

    const Color shade = Shade.WithAlpha(_intensity * branch.Alpha);
    FillAround(painter, DrawSoftEdge(painter, hole, _falloff * pixels, shade), shade);
}

void TutorialFocus::OnTap(const Gesture& /*gesture*/) {
    // Holds the params, since the action may call `Focus` or `Disable` and would otherwise be
    // destroyed while it runs.
    const auto params = _params;
    if (params && params->ButtonParams && params->ButtonParams->OnMissClick) params->ButtonParams->OnMissClick();
}

void TutorialFocus::OnHoleTouched(std::function<void()> TutorialFocusActions::* action) {
    const auto params = _params;
    if (!UsableHole() || !(*params->ButtonParams.*action)) return;
    _soundAdapter->PlaySound(BaseSFX::BaseUI().BaseHUD.ButtonPress);
    (*params->ButtonParams.*action)();

    // The action may have put the focus on the next target already.
    if (_params == params) Change(_isShown, false);
}

// ---- The replicator

SceneObject* TutorialUIReplicator::UsableButton() const {
    return _params.IsLocked && _params.IsLocked() ? nullptr : _button.Get();
}

void TutorialUIReplicator::Replicate(TutorialReplicatorParams params) {
    Disable();
    _params = std::move(params);
    Object().SetActive(true);
    auto& shade = Object().GetOrAdd<Image>();
    shade.SetColor(Shade.WithAlpha(0));
    FadeTo(shade, BaseIntencity, 0.3f).Play();

    _replics.resize(_params.Rects.size());
    if (_params.OnClick && !_params.Rects.empty()) {
        _button = Object().AddChild("Button");
        _button->Add<Button>().AddListener([this] { OnClick(); });
    }
    RenewCopies();
}

// A copy with the original's components would count, play and answer twice. So it is a still one, made anew each frame.
void TutorialUIReplicator::RenewCopies() {
    for (std::size_t index = 0; index < _replics.size(); ++index) {
        const Ref<CanvasRect> original = _params.Rects[index];
        // An original that is gone or hidden is passed over, so its last copy and the button's
        // place stay.
        if (!original || !original->Object().IsActiveInScene()) continue;
        if (_replics[index]) _replics[index]->Destroy();
        _replics[index] = StillCopyOf(original->Object(), Object());
        // Keeps the button, a sibling, in front of the new copies.
        _replics[index]->MoveToBack();

        if (index > 0 || !_button) continue;
        const Rect place = original->WorldBounds();
        _button->GetOrAdd<CanvasRect>().PlaceAt({Object().WorldToLocal(place.Min), Object().WorldToLocal(place.Max)});
    }
}

void TutorialUIReplicator::Disable() {
    _params = {};
    _replics.clear();
    Object().DestroyChildren();
    Object().SetActive(false);
}

void TutorialUIReplicator::OnClick() {
    if (!UsableButton()) return;
    // Copied first, as `Disable` clears the params. It runs last, so that it may call `Replicate`
    // again.
    const auto onClick = _params.OnClick;
    Disable();
    onClick();
}

}  // namespace Ombrel::Engine
