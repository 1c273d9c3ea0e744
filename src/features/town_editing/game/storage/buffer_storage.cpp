/*
 * Keeps the units taken off the map in one buffer per type and decides whether the edit may be
 * applied. Reinit must run before a buffer is asked for, since it creates them.
 */
#include "features/town_editing/game/storage/buffer_storage.h"

#include "core/engine/utility/lists.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {

void BufferStorageSubcontroller::AddItemToStorage(const UnitRecord& unit) {
    // Compares pointers, so two units with the same id are both kept.
    if (!Contains(_inBuffer, unit)) _inBuffer.push_back(unit);
}

std::vector<BufferStorageSubcontroller::Group> BufferStorageSubcontroller::GetCollectionByGroup() const {
    std::map<std::string, int> counts;
    for (const UnitRecord& unit : _inBuffer) ++counts[unit->Id];

    std::vector<Group> groups;
    for (const auto& [id, count] : counts) groups.push_back({id, count});
    return groups;
}

void MainBufferStorageController::Reinit() {
    _buffers.clear();
    // Buffers are made in enum order, System included, because Of uses the type's value as the
    // index.
    for (int type = 0; type <= std::to_underlying(UnitType::System); ++type)
        _buffers.emplace_back(static_cast<UnitType>(type));
    for (const auto& [entry, unit] : _unitService->GetAllCurrentUnitsInLocalExist())
        Of(entry->Type).AllExist.push_back(unit->UnitScheme());
}

bool MainBufferStorageController::IsValidateToApplyRelease() const {
    return std::ranges::all_of(_buffers, &BufferStorageSubcontroller::IsValidateToApplyRelease);
}

}  // namespace Ombrel::Tuppet
