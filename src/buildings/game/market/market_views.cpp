/*
 * Shows a row of portraits above the market and keeps one cart going round. The round is a chain
 * in which each step starts the next: `CreateInCarActor` asks `_beforeArrival` and sends the cart
 * in, its arrival plays the stop, the end of the stop sends it out, and reaching the exit begins
 * again. A step that cannot go on ends the round until `Restart` or `PlayStop` is called.
 */
#include "buildings/game/market/market_views.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/signals/map_signals.h"
#include "kit/canvas/image.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "map/engine/ambient_random.h"
#include "units/engine/launchers/actors_launcher_behaviours.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

COMPONENT(MarketCloudUnitComponent)
COMPONENT(MarketAnimationController, OnComplete)

void MarketCloudUnitComponent::SetSprites(const std::vector<std::string>& spriteIds) {
    if (spriteIds.empty()) return Clear();
    // The same names in the same order keep the copies that are there.
    if (spriteIds == _spriteIds) return;

    RemoveAllItems();
    _spriteIds = spriteIds;
    Enable();
    for (const std::string& id : spriteIds) {
        SceneObject& item = CopyOf(*_itemTemplate, *_itemsParent, true);
        item.Children().at(1)->Get<Image>()->SetSprite(_atlases->GetSprite(id, "ui_icons"));
        _items.emplace_back(item);
    }
    LayoutRule::ApplyNow(*_itemsParent);
}

void MarketCloudUnitComponent::RemoveAllItems() {
    // The list is emptied before the first copy is destroyed, so a call that comes back here
    // meanwhile finds nothing to destroy twice.
    for (const Ref<SceneObject>& item : std::exchange(_items, {})) item->Destroy();
    _spriteIds.clear();
}

void MarketCloudUnitComponent::Clear() {
    RemoveAllItems();
    Disable();
}

// Forgetting the names matters as much as the copies: otherwise the same list, set after a reuse,
// would count as shown already.
void MarketCloudUnitComponent::OnReleased() { RemoveAllItems(); }

// ---- MarketAnimationController

void MarketAnimationController::PlayCarAnimation() {
    _isPlaying = true;
    _animator->Trigger("Play");
}

void MarketAnimationController::Stop() {
    // Cleared so that a late `OnComplete` from the clip, or from `OnEnable`, fires nothing.
    _isPlaying = false;
    _animator->PlayState("Idle");
}

// Also called when the market is shown again: hidden, the animator has forgotten the stop.
void MarketAnimationController::OnComplete() {
    // The flag falls before the event goes out, so a second call is silent and a listener may
    // start a new stop at once.
    if (std::exchange(_isPlaying, false)) OnAnimationComplete.Fire();
}

// ---- MarketCartLoop

MarketCartLoop::MarketCartLoop(UnitController& market, std::function<bool()> beforeArrival)
    : _market(market),
      _beforeArrival(std::move(beforeArrival)),
      _animation(market.Object().FindInChildren<MarketAnimationController>(Search::InactiveToo)) {
    if (_animation) _animationComplete = _animation->OnAnimationComplete.On([this] { CreateOutCarActor(); });
}

void MarketCartLoop::Restart() {
    Stop();
    CreateInCarActor();
}

void MarketCartLoop::PlayStop() {
    Stop();
    InCarComplete();
}

void MarketCartLoop::Stop() {
    _signals->Fire(RemoveCityActorsForUnitSignal{_market.Index()});
    if (_animation) _animation->Stop();
}

void MarketCartLoop::CreateInCarActor() {
    // A no ends the round here, with no cart on the road.
    if (!_beforeArrival()) return;
    if (const std::optional entry = DrawRoutePoint(*_units, "in", *_random))
        Drive(*entry, _market.Data.Position + Vec2Int{_market.Size().X / 2, 0}, &MarketCartLoop::InCarComplete);
}

void MarketCartLoop::InCarComplete() {
    if (_animation) _animation->PlayCarAnimation();
}

void MarketCartLoop::CreateOutCarActor() {
    const Vec2Int size = _market.Size();
    // Half the width is cut to a whole tile: a 3x3 market at (10, 20) is entered at (11, 20) and
    // left from (11, 23).
    if (const std::optional exit = DrawRoutePoint(*_units, "out", *_random))
        Drive(_market.Data.Position + Vec2Int{size.X / 2, size.Y}, *exit, &MarketCartLoop::CreateInCarActor);
}

void MarketCartLoop::Drive(Vec2Int from, Vec2Int to, void (MarketCartLoop::*onArrival)()) {
    _signals->Fire(SpawnCityActorForPathSignal(_market.Index(), "bullock_with_cart", true, from, to, nullptr,
                                               [self = Ref(this), onArrival](ICityActor&) {
                                                   // The loop may be gone by the time the cart arrives.
                                                   if (self) std::invoke(onArrival, *self);
                                               }));
}

}  // namespace Ombrel::Tuppet
