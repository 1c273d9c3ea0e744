#pragma once

#include "kit/base/records/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class Button;
}

namespace Ombrel::Engine {

/// A row of dots, one for each page. The selected dot takes no taps, and shows its child "Selected" if it has one.
class PointNavigator : public Component {
public:
    /// Makes the dots anew.
    void Initialize(int count, std::function<void(int index)> onClick);
    void SetAsSelected(int index);

private:
    Ref<SceneObject> _pointParent;
    Ref<Button> _pointOrigin;
    std::vector<Ref<Button>> _instants;

    RECORD_FRIEND(PointNavigator);
};
RECORD(PointNavigator, _pointParent, _pointOrigin)

}  // namespace Ombrel::Engine
