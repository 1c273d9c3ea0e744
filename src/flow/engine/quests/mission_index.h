#pragma once

#include "balance/engine/missions/mission_public_scheme.h"

namespace Ombrel::Engine {

/// Knows which entries of a balance table have a mission for a game event, so that an event costs nothing for the
/// others. It follows the table by itself.
class MissionIndex {
public:
    /// The ids of those among `held`, in its order. `missionsOf` gives the missions of an entry of the table.
    template <class Table, class Saved, class MissionsOf>
    std::vector<int> Waiting(std::string_view eventName, const Table& table, const OrderedMap<int, Saved>& held,
                             MissionsOf missionsOf) {
        if (std::exchange(_revision, table.Revision()) != table.Revision()) {
            _idsByEvent.Clear();
            for (const auto& [id, entry] : table.Content())
                for (const MissionPublicScheme& mission : std::invoke(missionsOf, entry)) Add(mission.EventName, id);
        }

        std::vector<int> ids;
        if (const std::vector<int>* known = _idsByEvent.Find(eventName))
            std::ranges::copy_if(*known, std::back_inserter(ids), [&](int id) { return held.Contains(id); });

        // The entries of the map lie in one row.
        std::ranges::sort(ids, {}, [&](int id) { return held.Find(id); });
        return ids;
    }

private:
    void Add(const std::string& eventName, int id) {
        std::vector<int>& ids = _idsByEvent[eventName];
        if (ids.empty() || ids.back() != id) ids.push_back(id);
    }

    std::size_t _revision = 0;
    OrderedMap<std::string, std::vector<int>> _idsByEvent;
};

}  // namespace Ombrel::Engine
