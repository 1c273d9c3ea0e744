#pragma once

#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Tuppet {

class GameDriver;

/// What the open orders and quests ask for, with all that it is made from, against what the player owns and what is on
/// its way.
class Wishes {
public:
    explicit Wishes(GameDriver& game);

    /// How many of it are still to be started. What nobody asks for is made for the next customers, up to a few.
    int Lacking(std::string_view id) const { return _lacking.GetOr(id); }
    const OrderedMap<std::string, int>& All() const { return _lacking; }

private:
    void CountWhatIsMade();
    void AddOrders();
    void AddQuests();
    void AddReserves();
    void Want(const std::string& id, int count, int depth = 0);

    GameDriver& _game;
    /// What no wish has taken yet.
    OrderedMap<std::string, int> _free;
    OrderedMap<std::string, int> _lacking;
};

}  // namespace Ombrel::Tuppet
