// What the edit mode has taken off the map, sorted by the type of unit.
#pragma once

#include "balance/game/units/unit_public_scheme.h"
#include "kit/base/wiring/inject.h"
#include "state/engine/town/unit_scheme.h"

namespace Ombrel::Tuppet {

class UnitService;

using UnitRecord = std::shared_ptr<UnitScheme>;

/// The units of one type.
class BufferStorageSubcontroller {
public:
    struct Group {
        std::string UnitId;
        int Count = 0;
    };

    explicit BufferStorageSubcontroller(UnitType type) : _type(type) {}

    UnitType GetUnitType() const { return _type; }

    /// Those that stood on the map when the edit mode began.
    std::vector<UnitRecord> AllExist;

    const std::vector<UnitRecord>& InBuffer() const { return _inBuffer; }
    /// Adding one twice is harmless, and so is removing one that is not there.
    void AddItemToStorage(const UnitRecord& unit);
    void RemoveFromStorage(const UnitRecord& unit) { std::erase(_inBuffer, unit); }
    /// Sorted by id.
    std::vector<Group> GetCollectionByGroup() const;

    /// Only decorations may stay off the map.
    bool IsValidateToApplyRelease() const { return _type == UnitType::Decor || _inBuffer.empty(); }

private:
    UnitType _type;
    std::vector<UnitRecord> _inBuffer;
};

/// One buffer for each type, of which one is selected. Hidden units have no tab, and go with the special ones.
class MainBufferStorageController {
public:
    /// Empties the buffers, and notes what stands on the map.
    void Reinit();

    static UnitType CategoryOf(UnitType type) { return type == UnitType::Hidden ? UnitType::Special : type; }
    void SelectUnitType(UnitType type) { _selectType = CategoryOf(type); }
    UnitType GetUnitType() const { return _selectType; }

    BufferStorageSubcontroller& Selected() { return Of(_selectType); }
    BufferStorageSubcontroller& Of(UnitType type) { return _buffers.at(std::to_underlying(CategoryOf(type))); }
    /// In the order of the types.
    const std::vector<BufferStorageSubcontroller>& GetBufferRepositories() const { return _buffers; }

    bool IsValidateToApplyRelease() const;

private:
    Inject<UnitService> _unitService;
    std::vector<BufferStorageSubcontroller> _buffers;
    UnitType _selectType = UnitType::Farming;
};

}  // namespace Ombrel::Tuppet
