#pragma once

#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

class IGameManager;

/// Switches its parts off while a tutorial runs, whose own people do the talking: advice, badges, ways to refuse. A
/// part that code switches by itself stands in an object of its own, as `Quiet` in the windows.
class SilentInTutorial : public Component {
private:
    void OnEnable() override { Refresh(); }
    void OnUpdate() override { Refresh(); }
    void Refresh();

    std::vector<Ref<SceneObject>> _parts;
    Inject<IGameManager> _game;

    RECORD_FRIEND(SilentInTutorial);
};
RECORD(SilentInTutorial, _parts)

}  // namespace Ombrel::Engine
