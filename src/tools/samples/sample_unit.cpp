/*
 * Places a picture and its shadow on a cell, and plants a grove of such units from rows of
 * characters.
 */
#include "tools/samples/sample_unit.h"

#include "kit/base/random.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Tuppet {

COMPONENT(SampleUnit)
COMPONENT(SampleGrove)

void SampleUnit::Show(SpriteRef picture, Vec2 cell) {
    if (!picture) return;
    // A moving unit calls this often, so the shadow is looked up only when the picture changes.
    if (picture != _body->GetSprite()) {
        _body->SetSprite(picture);
        _shadow->SetSprite(_atlases->Find(picture->Key + "_shadow"));
    }
    const Vec2 middle = cell + picture->Footprint / 2;
    // With a footprint of 2 by 2, cell (3, 1) has its middle at (4, 2) and lands on (2, 3).
    Object().SetLocalPosition({middle.X - middle.Y, (middle.X + middle.Y) / 2});
}

void SampleGrove::OnCreate() {
    constexpr float Scatter = 0.25f;
    // A fixed seed, so the plants scatter the same way each time.
    Random random(1);
    for (int y = 0; y < std::ssize(_rows); ++y) {
        for (int x = 0; x < std::ssize(_rows[y]); ++x) {
            const SpriteRef* picture = _plants.Find(_rows[y].substr(x, 1));
            if (!picture) continue;
            const Vec2 shift{random.Range(-Scatter, Scatter), random.Range(-Scatter, Scatter)};
            SceneObject* plant = _templates->Instantiate("Samples/Unit", Object());
            plant->Get<SampleUnit>()->Show(*picture, ToVec2(_origin) + ToVec2({x, y}) + shift);
        }
    }
}

}  // namespace Ombrel::Tuppet
