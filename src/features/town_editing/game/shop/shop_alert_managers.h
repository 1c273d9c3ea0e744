// What marks houses and fields as new in the shop. Other units get their mark from the level-up window. Nothing is
// decided during a visit, when the counts are the host's.
#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {
class ILevelAvailable;
class LocationManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class CitizensManager;
class ShopUnitService;
struct UnitPublicScheme;

class BaseShopAlertManager : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;

protected:
    bool IsAtHome() const;
    void Mark(const UnitPublicScheme& unit, bool isNew);

    Inject<ShopUnitService> _shopService;
    Inject<CitizensManager> _citizensManager;
    Subscriptions _subscriptions;

private:
    Inject<LocationManager> _locations;
};

/// A house is new at a level that opens one of its copies, for as long as it can be bought.
class LivingBuildingsAlertManager : public BaseShopAlertManager {
public:
    Task<> InitializeAsync() override;
    void CheckLivingBuildingsAlerts();

private:
    void OnPopulationCounted();

    Inject<ILevelAvailable> _player;
    int _maxCitizensOld = 0;
};

/// The field is new whenever another may be bought.
class FieldAlertManager : public BaseShopAlertManager {
public:
    Task<> InitializeAsync() override;
    void CheckFieldState();
};

}  // namespace Ombrel::Tuppet
