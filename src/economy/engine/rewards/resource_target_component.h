#pragma once

#include "core/engine/signals/values/hud_state.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/canvas_plane.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {

class ResourceManager;
class RewardWorker;

struct ItemIdTemplate {
    std::string ItemId;
    std::string Template;
};
RECORD_KEYS(ItemIdTemplate, (ItemId, "itemId"), (Template, "template"))

/// Where reward icons land, or where the icons of a cost appear. Of the running targets that accept an item, the one
/// enabled last gets it; one that lists no ids takes what is left.
class ResourceTargetComponent : public Component {
public:
    bool IsUniversal() const { return _acceptedItemsIds.empty() && _excludedItemsIds.empty(); }
    const std::vector<std::string>& AcceptedItemsIds() const { return _acceptedItemsIds; }
    /// Only for a target that lists ids already: one without takes all that is left.
    void AcceptItem(const std::string& itemId) {
        if (std::ranges::count(_acceptedItemsIds, itemId) == 0) _acceptedItemsIds.push_back(itemId);
    }

    /// The part of the HUD that has to show while icons fly here. None for a target outside the HUD.
    std::optional<HudGroup> Group() const { return _group; }

    bool IsCanReceive(std::string_view itemId) const;
    /// `type` is the atlas of the icon: "items", "ui_icons" or "units".
    bool IsCanReceive(std::string_view itemId, std::string_view type) const;

    /// The key of the flying icon's template. Throws when the item's own entry names none that exists.
    const std::string& GetTemplate(std::string_view itemId) const;

    void OnRewardArrive();

    /// Lifts the target over the windows.
    void SetSortingOnTop(bool onTop);
    /// For a lifted one, whether it can be used there.
    void SetUsable(bool isUsable);

protected:
    void OnEnable() override;
    void OnDisable() override;

    Inject<ResourceManager> _resourceManager;

private:
    std::optional<HudGroup> _group;
    bool _isNeedToRegisterTarget = true;
    std::vector<std::string> _acceptedItemsIds;
    std::vector<std::string> _acceptedItemsTypes;
    std::vector<std::string> _excludedItemsIds;
    std::vector<std::string> _excludedItemsTypes;
    std::string _defaultActionTemplate = "FlyResources/RewardAction";
    std::vector<ItemIdTemplate> _customActionTemplates;
    Ref<SceneObject> _punchRect;
    Vec2 _arrivedScalePunch{0.11f, 0.11f};
    float _arrivedScalePunchDuration = 0.2f;
    Ease _arrivedScalePunchEase = Ease::OutSine;
    Ref<OpacityGroup> _raycaster;
    Ref<CanvasPlane> _inerhitCanvas;  // disabled in the template, and enabled while on top
    int _defaultSorting = 0;
    int _onTopSorting = 0;
    // Unless both are off, the items of collections are refused.
    bool IsCostilTryIgnoreCollections = true;
    bool IsCostilTryIgnoreTickets = true;
    std::string prefixStingCollectables = "coll";

    Tween _punchTween;
    Ref<RewardWorker> _registeredWith;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(ResourceTargetComponent);
};
RECORD(ResourceTargetComponent, _group, _isNeedToRegisterTarget, _acceptedItemsIds, _acceptedItemsTypes,
       _excludedItemsIds, _excludedItemsTypes, _defaultActionTemplate, _customActionTemplates, _punchRect,
       _arrivedScalePunch, _arrivedScalePunchDuration, _arrivedScalePunchEase, _raycaster, _inerhitCanvas,
       _defaultSorting, _onTopSorting, IsCostilTryIgnoreCollections, IsCostilTryIgnoreTickets, prefixStingCollectables)

}  // namespace Ombrel::Engine
