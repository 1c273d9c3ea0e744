// The signs at the edge of the screen that lead to the places of an extra location which are out of view.
#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/tween.h"
#include "map/engine/extra_locations/i_extra_location_view.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class CamerasManager;
class ExtraLocationsManager;
class ILevelAvailable;
class SpriteAtlasManager;

/// A place's picture with an arrow towards it.
class ExtraLocationUnitUILabel : public Component {
public:
    /// It starts hidden.
    void Init(const IExtraLocationUnit& owner, SpriteRef icon, std::function<void()> onClick);
    void SetOpenedState(bool isOpened);
    /// Fades in or out, or with `force` does so at once.
    void Toggle(bool value, bool force = false);
    bool IsShown() const { return _isShown; }
    void ShowDirection(Vec2 screenPosition);

private:
    Ref<Image> _stateUnitIcon;
    Ref<SceneObject> _arrow, _lockObj;
    Ref<OpacityGroup> _container;
    Ref<Button> _button;
    /// The icon's tints for a closed place and for an open one.
    std::vector<Color> _colorStates{{1, 1, 1, 1}, {1, 1, 1, 1}};

    bool _isShown = true;
    Tween _fade, _turn;
    Subscription _clicked;

    RECORD_FRIEND(ExtraLocationUnitUILabel);
};
RECORD(ExtraLocationUnitUILabel, _stateUnitIcon, _arrow, _lockObj, _container, _button, _colorStates)

/// Belongs in the window over an extra location, which starts and stops it; its template is `ExtraLocation/Labels`.
/// A place has no label while it reaches into the view, or while its level is not reached.
class LocationUnitsUILabelsController : public Component {
public:
    /// Makes the labels of the location that is shown. Throws when there is none, or when it has no places.
    void StartObserve();
    void StopObserve();
    /// Keeps the labels at the bottom clear of so many buttons at the left.
    void SetBottomLayoutAnchors(int openedCarts);

private:
    struct Entry {
        Ref<Component> Place;
        Ref<ExtraLocationUnitUILabel> Label;
    };

    void OnEnable() override;
    void BuildLabels();
    Task<> ObserveAsync();
    void Check(const Entry& entry, const Camera& camera);
    SceneObject& ContainerFor(Vec2 screenPosition) const;
    void Arrange(SceneObject& side);
    void OnLabelClick(const Component& place);

    /// Switched off; each label is a copy of it.
    Ref<ExtraLocationUnitUILabel> _locationUnitUiLabelRef;
    Ref<SceneObject> _topLayout, _leftLayout, _bottomLayout, _rightLayout;
    bool _showLabels = true;

    std::vector<Entry> _labels;
    Inject<ExtraLocationsManager> _locationsManager;
    Inject<CamerasManager> _camerasManager;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ILevelAvailable> _player;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(LocationUnitsUILabelsController);
};
RECORD(LocationUnitsUILabelsController, _locationUnitUiLabelRef, _topLayout, _leftLayout, _bottomLayout, _rightLayout,
       _showLabels)

}  // namespace Ombrel::Engine
