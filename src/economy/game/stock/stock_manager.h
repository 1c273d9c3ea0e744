#pragma once

#include "balance/game/offers/item_pack_public_model.h"
#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/base/geometry.h"

namespace Ombrel::Engine {
class IStockModel;
class IStockModelForService;
class ITill;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

struct BundlePrice;
class IItemProvider;
class StockUpgradePublicModel;
class UnitService;

/// Upgrades the warehouse, and buys and sells goods.
class StockManager : public BaseAsyncBootable {
public:
    static constexpr auto MechanickTag = "Warehouse";
    static constexpr auto UnitId = "s_warehouse";

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override { return {}; }

    IStockModel& Model() const { return *_stock; }

    /// Of each material, one more than the present level.
    ItemPairs GetMaterialsToUpgrade() const;
    void OpenUpgradeWindow();

    /// Both do nothing when the player cannot pay, and say so; the till then leads to the bank. Bought goods are not
    /// held to the capacity.
    bool BuyMaterialByHard(const std::string& id, int count);
    bool BuyMaterialsBundleByHard(const ItemPairs& items, const BundlePrice& price);
    /// What these two give flies from that place.
    void BuyPack(const std::string& itemId, const ItemPackPublicScheme::Pack& pack, Vec2 place);
    void Sell(const ItemPair& goods, Vec2 place);

private:
    void UpgradeStock(const ItemPairs& price);
    void RecordPurchase(const ItemPair& item, const ItemPair& price, bool silent);

    Inject<IStockModel> _stock;
    Inject<ITill> _till;
    Inject<IStockModelForService> _levels;
    Inject<StockUpgradePublicModel> _upgrades;
    Inject<IItemProvider> _items;
    Inject<UnitService> _units;
};

}  // namespace Ombrel::Tuppet
