#pragma once

#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Tuppet {

class GameDriver;

/// What a player of that level can have opened, by the balance: each building that it does not count among the
/// decorations, with all its copies, and the lines of depot and port. A copy is open when it stands and works: it is
/// not locked, no ruin, no building site and no parcel.
class Openings {
public:
    Openings(GameDriver& game, int level);

    /// Buildings, and how many copies of each are open.
    const ItemPairs& Open() const { return _open; }
    /// And how many are not, though they could.
    const ItemPairs& Missing() const { return _missing; }

private:
    ItemPairs _open, _missing;
};

/// A copy of a building, a truck, a ship or a piece of land that nobody has paid for yet.
struct Bill {
    std::string Id;
    /// The player level that opened it.
    int Level = 0;
};

/// Up to that level. A building site is paid, unless its box waits for materials.
std::vector<Bill> UnpaidBills(GameDriver& game, int level);

/// "2 p_coop, 1 c_bakery"
std::string NamesOf(const ItemPairs& buildings);

}  // namespace Ombrel::Tuppet
