/*
 * Passes the game's start, level-ups and loaded locations on to the registered icons. Before the
 * start, updates are ignored; the start itself first initialises the icons and then updates them.
 * An icon that registers later is brought up to the same point by RegisterIcon.
 */
#include "hud/engine/base_hud_mechanical_icons_manager.h"

#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/map_signals.h"
#include "events/engine/event_manager.h"

namespace Ombrel::Engine {

BootDependencies BaseHudMechanicalIconsManager::Dependencies() const { return DependsOn<EventManager>(); }

Task<> BaseHudMechanicalIconsManager::InitializeAsync() {
    const auto update = [this] {
        // A location can load before the game has started, when the icons are not ready to decide.
        if (_hasGameStarted) ForEachIcon(&IHudIconController::UpdateIconStatus);
    };
    _subscriptions += _signals->On<GameStartedSignal>([this, update] {
        _hasGameStarted = true;
        ForEachIcon(&IHudIconController::Initialize);
        update();
    });
    _subscriptions += _signals->On<LevelUpSignal>(update);
    _subscriptions += _signals->On<LocationLoadedSignal>(update);
    return {};
}

void BaseHudMechanicalIconsManager::RegisterIcon(IHudIconController& icon) {
    // An icon listed twice would get each call twice.
    if (std::ranges::count(_iconList, &icon, &Ref<IHudIconController>::Get) > 0) return;
    _iconList.emplace_back(icon);
    if (IsInitialised()) icon.Initialize();
    if (_hasGameStarted) icon.UpdateIconStatus();
}

void BaseHudMechanicalIconsManager::RemoveIcon(IHudIconController& icon) {
    // Entries whose icon is gone are swept out as well.
    std::erase_if(_iconList, [&](const auto& listed) { return !listed || listed.Get() == &icon; });
}

void BaseHudMechanicalIconsManager::ForEachIcon(void (IHudIconController::*operation)()) {
    // Walks over a copy, because an icon may register or remove icons during its call.
    for (const Ref<IHudIconController>& icon : std::vector(_iconList))
        if (icon) (*icon.*operation)();
}

}  // namespace Ombrel::Engine
