#pragma once

#include "buildings/engine/landmarks/base_city_name_behaviour.h"

namespace Ombrel::Kit {
class Label;
}

namespace Ombrel::Engine {
class BasePlayerModel;
class LocationManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Writes the name of the town's owner onto the sign: a town is called what its player is called.
class CityNameBehaviour : public BaseCityNameBehaviour {
public:
    std::string GetCityName() const override;
    void SetCityName(std::string name) override;

    /// The tutorial's cloud, which invites a tap.
    void SetTutorial(bool isShown);

private:
    void Setup() override;
    void Begin() override { UpdateTextName(); }
    void UpdateTextName() { Tasks().Start(WriteNameAsync()); }
    Task<> WriteNameAsync();
    Label* SignText() const;
    void OnCorrectedSignPosition();
    Task<> ShowTutorialCloudAsync();

    Inject<BasePlayerModel> _player;
    Inject<LocationManager> _locations;
    bool _isTutorial = false;
    Ref<BaseCloudUnitComponent> _tutorialCloud;
};

/// On the text of a sign that is not symmetrical: where the text belongs on the plain view, and on the mirrored one.
class CitySignageCorrectViewComponent : public Component {
public:
    void OnParrentFlipped(bool isMirrored);

private:
    Vec2 _rotateLeftOffset{-0.54f, 0.675f};
    Vec2 _rotateDownOffset{-0.45f, 0.65f};

    RECORD_FRIEND(CitySignageCorrectViewComponent);
};
RECORD(CitySignageCorrectViewComponent, _rotateLeftOffset, _rotateDownOffset)

}  // namespace Ombrel::Tuppet
