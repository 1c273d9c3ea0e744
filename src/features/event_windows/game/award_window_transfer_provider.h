#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {
class IWindowManager;
class StockUnitsModel;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class IAwardWindowTransferProvider {
public:
    virtual ~IAwardWindowTransferProvider() = default;

    /// Closes all windows and opens the one in which the award can be seen: the designs of its unit where `type`
    /// contains "Skin", the shop's storage where it contains "Unit". Any other award leads nowhere, and
    /// so does a unit that is not in the storage.
    virtual void TryOpenAwardWindowById(const std::string& awardID, std::string_view type) = 0;
};

class AwardWindowTransferProvider : public BaseAsyncBootable, public IAwardWindowTransferProvider {
public:
    Task<> InitializeAsync() override { return {}; }
    void TryOpenAwardWindowById(const std::string& awardID, std::string_view type) override;

private:
    Task<> ClearScreenAsync();
    Task<> TransferToSkinAsync(std::string skinId);
    Task<> TransferToStorageAsync(std::string unitId);

    Inject<UnitsManager> _unitsManager;
    Inject<IWindowManager> _windows;
    Inject<StockUnitsModel> _storage;
    TaskScope _transfers;
};

}  // namespace Ombrel::Tuppet
