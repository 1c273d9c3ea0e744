#pragma once

#include "features/town_editing/game/storage/buffer_storage.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {
class StockUnitsModel;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class CitizensManager;

/// All that the player does in one stay in the edit mode, as one deed. Until it is accepted, only the map shows it:
/// neither the units' records nor the storage change, so a game that ends meanwhile comes back as it was.
class UnitsChangesController {
public:
    /// Starts with an empty register. Gives working copies of the stored units that can be placed; designs cannot.
    std::vector<UnitRecord> Begin();
    bool IsUnderWay() const { return _isUnderWay; }
    /// Whether anything stands elsewhere than before, or is off the map.
    bool HasChanges() const;

    /// Whether it is one of those copies.
    bool IsFromOldStock(const UnitRecord& unit) const { return _oldStock.contains(unit); }

    void RegisterMoved(int index) { _moved.insert(index); }
    /// Also takes it off the map.
    void RegisterTakenOff(const UnitRecord& unit);
    void RegisterPlaced(const UnitRecord& unit);

    /// Both end the deed.
    void AcceptAndSaveAllChanges();
    void DiscardAndRevertAllChanges();
    /// For a town that was loaded anew, and so shows none of the changes.
    void Forget();

private:
    bool HasChanged(int index) const;
    void RewriteStock();
    Task<> BringBackAsync(std::vector<UnitRecord> units);

    Inject<UnitsManager> _units;
    Inject<UnitService> _unitService;
    Inject<StockUnitsModel> _stock;
    Inject<CitizensManager> _citizens;

    bool _isUnderWay = false;
    /// The storage's own records for which the copies stand.
    std::set<UnitRecord> _originals;
    std::set<UnitRecord> _oldStock;
    /// What is off the map now, in the order in which it is to be stored.
    std::vector<UnitRecord> _inStock;
    std::set<int> _moved;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
