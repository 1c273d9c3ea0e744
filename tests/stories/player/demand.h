#pragma once

namespace Ombrel::Tuppet {

class GameDriver;

/// Which goods customers, citizens and trucks have asked for, and how often.
class Demand {
public:
    explicit Demand(GameDriver& game) : _game(game) {}

    /// Counts the orders that have come since the last call.
    void Note();
    /// What the balance has people ask for at that level, and nobody has yet.
    std::vector<std::string> NeverAskedFor(int level) const;
    /// Prints a line for each kind of order, with the rarest good first.
    void Report() const;

private:
    GameDriver& _game;
    /// By the type of the order and the good.
    std::map<std::string, std::map<std::string, int>> _orders;
    std::set<int> _known;
};

}  // namespace Ombrel::Tuppet
