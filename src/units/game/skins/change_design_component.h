#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"

namespace Ombrel::Engine {
class ChangeDesignBehaviour;
class LocationManager;
class UnitController;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// A button, anywhere in the interface, that opens the designs of the first unit with an id.
class ChangeDesignComponent : public Component {
public:
    /// For a window that serves several units. The button shows only for one that has designs.
    void OfferFor(UnitController& unit);

    void ActivateState();

private:
    void OnCreate() override;
    void OnEnable() override { ActivateState(); }

    /// Null for a unit that has none, or is not on the map.
    ChangeDesignBehaviour* Designs() const;

    Ref<UnitController> _unit;
    std::string _unitId;
    std::string _customId;
    bool _isMainView = true;
    Ref<Button> _button;
    std::vector<Ref<Image>> _imagesView;
    bool _isActivateOnlyHome = false;
    Inject<UnitsManager> _units;
    Inject<LocationManager> _locations;

    RECORD_FRIEND(ChangeDesignComponent);
};
RECORD_KEYS(ChangeDesignComponent, (_unitId, "unitId"), (_customId, "customId"), (_isMainView, "isMainView"),
            (_button, "button"), _imagesView, _isActivateOnlyHome)

}  // namespace Ombrel::Tuppet
