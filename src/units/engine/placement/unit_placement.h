#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/lifecycle.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

class BasePlayerModel;
struct Deed;
class IBaseShopUnitService;
class ITill;
class StockUnitsModel;
class UnitsManager;

/// Brings a unit from the shop or the storage onto the map: lifted, on a free cell, with the manage window open.
/// Nothing is saved until the player accepts the place. Units that lie in rows, as fields do, then come one after
/// another until the player cancels. It is set off by `BuyUnitSignal` and `SpawnUnitFromStockSignal`.
class UnitPlacement : public IInitializable, public IDisposable {
public:
    using Record = std::shared_ptr<UnitScheme>;

    void Initialize() override;
    void Dispose() override { _subscriptions.Clear(); }

    /// Puts a lifted unit down for good, where it hovers. One from the shop is paid, saved and rewarded in the same
    /// step. Who cannot pay is led to the bank, or to the missing goods, and accepts it later.
    [[nodiscard]] bool Accept(UnitController& unit, const Deed& acceptLater);
    /// What that takes: nothing for a unit that the player has already.
    ItemPairs PriceOf(const UnitController& unit) const;

    /// A unit waits for the player's word. One that the player owns already counts from when it is lifted.
    bool IsWaiting() const { return _waiting && (_offered || IsBought()); }

    /// Offers a unit that the edit mode has taken off the map. Accepting its place saves nothing: that is left to
    /// the edit mode. Null when it cannot be made, or another waits.
    Task<Ref<UnitController>> SpawnFromUnitScheme(Record record);

    /// Puts one on the map without asking: at its own place, or at a free one.
    Task<Ref<UnitController>> SpawnFromUnitSchemeForcibly(Record record, bool isSaveApplied, bool isNewPosition);

    /// The next unit comes into view, rather than beside the last one. The edit mode, whose run lasts over the player's
    /// choices, calls this as it ends.
    void EndRun();
    /// The edit mode has taken one off the map. It does not follow those that have come home before, as it may be meant
    /// for where the player looks next.
    void NotePutAside(Record record) { _putAsideSince.insert(std::move(record)); }

    /// Forgets what waits, as the town is left.
    void Abandon();

private:
    /// The editor's shop gives its units for nothing.
    enum class Source { Shop, EditorShop, Stock, Buffer };

    void Buy(const std::string& unitId, int instance, Source source);
    void TakeFromStock(const std::string& unitId);
    Task<Ref<UnitController>> OfferAsync(Record record, Source source);
    void SetNewUnitPosition(UnitController& unit);
    void OpenUnitManageWindow(UnitController& unit);

    void Settle(Record record, UnitController& unit);
    void ContinueRun(UnitController& placed);
    void ForgetPrevious();
    void Cancel();
    Task<> ClickOnceTheWindowIsGone(Ref<UnitController> unit);
    bool IsWaitingFor(const UnitController& unit) const;
    bool IsBought() const { return _source == Source::Shop || _source == Source::EditorShop; }

    Inject<SignalBus> _signals;
    Inject<UnitsManager> _units;
    Inject<StockUnitsModel> _stockUnits;
    Inject<BasePlayerModel> _player;
    Inject<IBaseShopUnitService> _shop;
    Inject<InputModel> _input;
    Inject<ITill> _till;

    Record _waiting;
    Source _source = Source::Shop;
    Ref<UnitController> _offered;
    /// The unit that was accepted last in this run, and the step that led to it.
    Ref<UnitController> _previous;
    Vec2Int _direction;
    /// The unit that the edit mode has placed last, if it stands again where it did before.
    Ref<UnitController> _cameHome;
    /// These do not follow it.
    std::set<Record> _putAsideSince;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
