#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {
class ConstantsPublicModel;
class StockModel;
class SyncManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Gives a new player the goods and the money that the balance's constant "StartItems" lists, if it has one.
///
/// A game is new until its stock has reached the server, so no start that is cut short can lose the gift or double it.
class StartingStock : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

private:
    Inject<ConstantsPublicModel> _constants;
    Inject<StockModel> _stock;
    Inject<SyncManager> _sync;
};

}  // namespace Ombrel::Tuppet
