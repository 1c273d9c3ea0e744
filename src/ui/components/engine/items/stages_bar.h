#pragma once

#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

/// A row of markers, such as an achievement's stars. It is a field of its owner.
class StagesBar {
public:
    /// Shows the markers up to this index: 0 is the first alone, and below that none.
    void SetProgress(int progress) {
        for (int index = 0; index < std::ssize(_allStages); ++index) _allStages[index]->SetActive(index <= progress);
    }

    void SetActiveContainer(bool isActive) { _container->SetActive(isActive); }

private:
    std::vector<Ref<SceneObject>> _allStages;
    Ref<SceneObject> _container;

    RECORD_FRIEND(StagesBar);
};
RECORD(StagesBar, _allStages, _container)

}  // namespace Ombrel::Engine
