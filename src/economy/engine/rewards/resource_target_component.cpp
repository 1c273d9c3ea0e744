/*
 * Describes a place that rewards can fly to: which items and types it accepts, which icon template
 * it uses and how it reacts to a landing. It registers with the reward worker while enabled. The
 * sorting methods lift its canvas over the windows and put it back.
 */
#include "economy/engine/rewards/resource_target_component.h"

#include "economy/engine/rewards/resource_manager.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Engine {
namespace {

/// None when both lists are empty.
std::optional<bool> Passes(std::string_view name, const std::vector<std::string>& accepted,
                           const std::vector<std::string>& excluded) {
    // A filled accepted list decides alone; the excluded one is then not looked at. With "a"
    // accepted, "b" fails even if nothing is excluded.
    if (!accepted.empty()) return std::ranges::count(accepted, name) > 0;
    if (!excluded.empty()) return std::ranges::count(excluded, name) == 0;
    return std::nullopt;
}

}  // namespace

COMPONENT(ResourceTargetComponent)

void ResourceTargetComponent::OnEnable() {
    if (!_isNeedToRegisterTarget || !_resourceManager.TryGet()) return;
    // Remembered, so that OnDisable removes the target from the very worker that it was registered
    // with.
    _registeredWith = _resourceManager->RewardWorker();
    _registeredWith->RegisterTarget(*this, IsUniversal());
}

void ResourceTargetComponent::OnDisable() {
    if (_registeredWith) _registeredWith->RemoveTarget(*this);
}

bool ResourceTargetComponent::IsCanReceive(std::string_view itemId) const {
    return Passes(itemId, _acceptedItemsIds, _excludedItemsIds).value_or(true);
}

bool ResourceTargetComponent::IsCanReceive(std::string_view itemId, std::string_view type) const {
    // An id that is only the prefix, with nothing after it, goes on to the ordinary lists. For
    // longer ones either flag is enough to refuse.
    if (itemId.size() > prefixStingCollectables.size() && itemId.starts_with(prefixStingCollectables))
        return !IsCostilTryIgnoreCollections && !IsCostilTryIgnoreTickets;
    if (type.empty()) return IsCanReceive(itemId);
    // The type lists come first; the item lists count only when both type lists are empty.
    return Passes(type, _acceptedItemsTypes, _excludedItemsTypes).value_or(IsCanReceive(itemId));
}

const std::string& ResourceTargetComponent::GetTemplate(std::string_view itemId) const {
    const auto custom = std::ranges::find(_customActionTemplates, itemId, &ItemIdTemplate::ItemId);
    if (custom == _customActionTemplates.end()) return _defaultActionTemplate;
    // During a launch this error is caught in FlyRewardTask, and the piece is credited without an
    // icon.
    if (!_templates->Has(custom->Template))
        throw std::logic_error(Format("{0} has no template for the icon of '{1}'", Object().Name(), itemId));
    return custom->Template;
}

void ResourceTargetComponent::OnRewardArrive() {
    if (!_punchRect) return;
    // Icons may land faster than a punch ends. Without the stop and the reset, the next punch
    // would start from a half-changed scale.
    _punchTween.Kill();
    _punchRect->SetLocalScale({1, 1});
    _punchTween =
        PunchScale(*_punchRect, _arrivedScalePunch, _arrivedScalePunchDuration).Eased(_arrivedScalePunchEase).Play();
}

void ResourceTargetComponent::SetSortingOnTop(bool onTop) {
    if (!_inerhitCanvas) return;
    _inerhitCanvas->SetEnabled(onTop);
    _inerhitCanvas->SetOrder(onTop ? _onTopSorting : _defaultSorting);
    // Takes no pointers while on top, so a lifted counter cannot be pressed through this
    // raycaster.
    if (_raycaster) _raycaster->SetTakesPointers(!onTop);
}

void ResourceTargetComponent::SetUsable(bool isUsable) {
    if (_inerhitCanvas) _inerhitCanvas->SetPicture(!isUsable);
}

}  // namespace Ombrel::Engine
