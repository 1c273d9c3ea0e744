/*
 * Declares the search behind "find" requests: public methods return a command for the caller to
 * run, and private helpers narrow units down to one. The lookups read the town, shop and item
 * services afresh on each call. The one thing remembered between calls is a pending search that
 * waits for the home town.
 */
#pragma once

#include "buildings/game/finding/prospects.h"
#include "buildings/game/i_find_unit_service.h"
#include "units/game/unit_service.h"

namespace Ombrel::Engine {
class AlertsManager;
class ILevelAvailable;
class IWindowManager;
class LocationManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class IItemProvider;
class ShopUnitService;

/// Decides which unit a "find" button shows, and by which steps.
class FindUnitService : public IFindUnitService {
public:
    Command GetFindFirstUnitByIdCommand(const std::string& unitId) override;
    Command GetUnitToUseCommand(const std::string& unitId) override;
    // Null when no placed unit counts for the mission.
    Command FindWorkFor(const MissionPublicScheme& mission) override;
    Command GetUnitFromStorageByIdCommand(const std::string& unitId) override;
    Command GetFindNearestUnitByIdCommand(const std::string& unitId, Vec2 worldPosition) override;
    // For citizens this is the id of a house type, not a producer from the item sheet.
    std::string GetUnitIdByProductId(const std::string& itemId) const override;
    Command FindLastUnitInShopByType(const std::string& typeName, int playerLevel, bool isFocused) override;
    Command FindNotCompletedUnitOnMap(UnitType type) override;
    Command FindFocusUnitForShop(const std::string& typeName, int playerLevel) override;
    Command FindNotFocusUnitForShop(const std::string& typeName, int playerLevel) override;
    Command GetFindUnitForCraft(const std::string& itemId) override;
    // The returned command only loads the town; the search itself runs later, from the
    // subscription made here.
    Command LoadMainLocationAndFind(const std::string& itemId) override;

private:
    using Schemes = UnitService::Schemes;

    UnitList Placed(const std::string& unitId) const;
    Command ShopOrTips(const std::string& unitId) const;
    // Both shop searches, focused and not, end here and differ only in the flag.
    Command FindNewUnitInShop(const std::string& typeName, int playerLevel, bool isFocused);
    Schemes Available(const std::string& typeName, int playerLevel) const;
    // Ascending, which callers rely on when they reverse the list or look for the next unlock.
    Schemes ByRequiredLevel(Schemes units) const;
    /// The one that is finished first, or null.
    const UnitController* FirstSite(UnitList units) const;
    Command FindProducer(const std::string& itemId);

    /// These give null when none of the producers will do.
    Command FindAmong(const UnitList& producers, const std::string& itemId);
    Command FindMaker(const UnitList& producers, const std::string& itemId) const;
    Command FindField(const UnitList& producers, const std::string& cropId);

    Inject<SignalBus> _signals;
    Inject<UnitService> _units;
    Inject<IItemProvider> _items;
    Inject<ShopUnitService> _shop;
    Inject<IWindowManager> _windows;
    Inject<ILevelAvailable> _player;
    Inject<AlertsManager> _alerts;
    Inject<LocationManager> _locations;
    // Ranks the candidates wherever several units would do.
    Prospects _prospects;
    // Set while a search waits for the home town. Its handler uses this service, so it must not
    // outlive it.
    Subscription _homecoming;
};

}  // namespace Ombrel::Tuppet
