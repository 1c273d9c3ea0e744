#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {
class ConstantsPublicModel;
class StockModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Gives a new player the goods and the money that the balance's constant "StartItems" lists, if it has one.
///
/// The stock keeps an entry for all that it has ever held. So it is its own record of the gift, and no start that is
/// cut short can lose the gift or double it.
class StartingStock : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

private:
    Inject<ConstantsPublicModel> _constants;
    Inject<StockModel> _stock;
};

}  // namespace Ombrel::Tuppet
