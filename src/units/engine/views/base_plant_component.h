#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {

class SpriteAtlasManager;

class IPlantComponent {
public:
    /// The plant shows from the next progress on.
    virtual void SetPlant(std::string plantId, bool isTutorial) = 0;
    virtual void HidePlant(bool isTutorial) = 0;

    /// From 0, just sown, to 1. Only a plant at 1 looks ripe.
    virtual void SetProgress(float progress) = 0;

protected:
    ~IPlantComponent() = default;
};

/// A crop in its stages, which are the sprites "crops/ID_st1" to "_st4". It can be tapped wherever its picture is.
class BasePlantComponent : public Component, public IPlantComponent {
public:
    static constexpr int PlantStatesCount = 4;

    void SetPlant(std::string plantId, bool isTutorial) override;
    void HidePlant(bool isTutorial) override;
    void SetProgress(float progress) override;

protected:
    BasePlantComponent() = default;

    Inject<SpriteAtlasManager> _atlases;

private:
    static constexpr int NoStage = -1;

    Ref<SpriteView> _plantRenderer;
    std::string _plantId;
    int _stage = NoStage;

    RECORD_FRIEND(BasePlantComponent);
};
RECORD(BasePlantComponent, _plantRenderer)

}  // namespace Ombrel::Engine
