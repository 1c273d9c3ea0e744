#pragma once

#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {

/// `Auto` takes all sprites on and below the object; `Manual` those that the template names.
enum class GroupMode { Auto, Manual };
ENUM_NAMES(GroupMode, Auto, Manual)

/// One opacity for the sprites of something on the map. Each keeps its own colour.
class SpriteRendererGroup : public Component {
public:
    /// Takes the sprites that are there now, also those that are switched off.
    void FindSpriteRenderers();

    /// Kept from 0 to 1.
    void SetAlphaGroup(float alpha);
    /// Applies the present opacity again.
    void SetAlphaGroup() { SetAlphaGroup(_alpha); }

    /// From one end to the other, by `step` after each wait of `delay` milliseconds, which lasts a frame at least.
    Task<> Show(float step, int delay) { return Fade(0, 1, step, delay); }
    Task<> Hide(float step, int delay) { return Fade(1, 0, step, delay); }

private:
    void OnCreate() override;
    Task<> Fade(float from, float to, float step, int delay);

    GroupMode _groupMode = GroupMode::Auto;
    float _alpha = 1;
    std::vector<Ref<SpriteView>> _spriteRenderers;

    RECORD_FRIEND(SpriteRendererGroup);
};
RECORD(SpriteRendererGroup, (_groupMode, "groupMode"), (_alpha, "alpha"), (_spriteRenderers, "spriteRenderers"))

}  // namespace Ombrel::Engine
