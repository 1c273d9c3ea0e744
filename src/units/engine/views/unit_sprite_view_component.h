#pragma once

#include "kit/base/records/record.h"
#include "kit/device/pictures/sprite.h"
#include "kit/scene/component.h"
#include "units/engine/views/animate_unit_component.h"

namespace Ombrel::Engine {

struct SpriteUpgradeData {
    SpriteRef Sprite;
    int State = 0;
};
RECORD(SpriteUpgradeData, Sprite, State)

/// Gives the `SpriteView` on its object a picture for each level. A level without one of its own has the last.
class UnitSpriteViewComponent : public Component, public IAnimateByStateUnitComponent {
public:
    void SetState(int state) override;
    void PlayWork(bool withTransition) override;
    void PlayIdle(bool withTransition) override;

private:
    std::vector<SpriteUpgradeData> _spriteData;

    RECORD_FRIEND(UnitSpriteViewComponent);
};
RECORD(UnitSpriteViewComponent, _spriteData)

}  // namespace Ombrel::Engine
