#pragma once

#include "kit/canvas/image.h"
#include "kit/canvas/label.h"

namespace Ombrel::Engine {

class EventInfoPointsView;
class HoverComponent;

/// A seed in the list of a field.
class GrowableItemComponent : public Component {
public:
    void Initialize(std::string id) { _growableId = std::move(id); }
    const std::string& GrowableId() const { return _growableId; }

    HoverComponent& GetHoverComponent() const;
    Image& Icon() const { return *_icon; }
    /// With `LevelField`, tells the level at which a locked seed opens.
    SceneObject& Star() const { return *_star; }
    Label& LevelField() const { return *_levelField; }
    /// How long it grows; hidden while it is locked.
    Label& Time() const { return *_time; }
    /// How much of the crop the player has; none hides it.
    void ShowStock(std::optional<int> count);

    /// One badge for each event that gives points for the crop, as far as there are badges.
    void EnableEventIcon(const std::vector<std::pair<SpriteRef, int>>& points, bool isActiveState);

private:
    Ref<HoverComponent> _hoverComponent;
    Ref<Image> _icon;
    Ref<SceneObject> _star;
    Ref<Label> _levelField;
    Ref<Label> _time;
    Ref<SceneObject> _stock;
    Ref<Label> _stockCount;
    std::vector<Ref<EventInfoPointsView>> _eventInfoViews;
    std::string _growableId;

    RECORD_FRIEND(GrowableItemComponent);
};
RECORD(GrowableItemComponent, _hoverComponent, _icon, _star, _levelField, _time, _stock, _stockCount, _eventInfoViews)

}  // namespace Ombrel::Engine
