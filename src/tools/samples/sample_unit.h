#pragma once

#include "kit/base/inject.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Kit {
class Atlases;
class ViewTemplates;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

/// A building, tree or animal of the sample town: a picture and its shadow, standing on cells.
class SampleUnit : public Component {
public:
    /// `cell` is the lowest corner of the picture's footprint, and may lie between cells.
    void Show(SpriteRef picture, Vec2 cell);

protected:
    void OnCreate() override { Show(_picture, _cell); }

private:
    Inject<Atlases> _atlases;

    SpriteRef _picture;
    Vec2 _cell;
    Ref<SpriteView> _body;
    Ref<SpriteView> _shadow;

    RECORD_FRIEND(SampleUnit);
};
RECORD(SampleUnit, _picture, _cell, _body, _shadow)

/// Plants many units from a plan in letters, each a little off the middle of its cell.
class SampleGrove : public Component {
protected:
    void OnCreate() override;

private:
    Inject<ViewTemplates> _templates;

    OrderedMap<std::string, SpriteRef> _plants;
    Vec2Int _origin;
    std::vector<std::string> _rows;

    RECORD_FRIEND(SampleGrove);
};
RECORD(SampleGrove, _plants, _origin, _rows)

}  // namespace Ombrel::Tuppet
