#pragma once

#include "state/engine/stored_forms.h"

namespace Ombrel::Engine {

/// Records by their `Id`, stored as a list of pairs. Managers and windows may keep hold of a record while the map
/// changes. A null in the data is passed over.
template <class T>
struct OfferRecords : PairListMap<std::string, std::shared_ptr<T>> {
    /// Adds a new record when there is none.
    std::shared_ptr<T> GetOrAdd(std::string_view id) {
        std::shared_ptr<T>& record = (*this)[id];
        if (!record) {
            record = std::make_shared<T>();
            record->Id = id;
        }
        return record;
    }

    void ReadFrom(Reader& from) {
        PairListMap<std::string, std::shared_ptr<T>>::ReadFrom(from);
        this->RemoveIf([](const auto& entry) { return !entry.second; });
        for (auto& [id, record] : *this) record->Id = id;
    }
};

}  // namespace Ombrel::Engine
