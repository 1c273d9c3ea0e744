#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/wiring/container.h"
#include "state/engine/model_list.h"

namespace Ombrel::Engine {

class IPlayerIdentity;
class IPrivateModel;
class IStoredModelSource;

/// What the `RuntimeModelProvider` is to a game that keeps the player's state in files. A model whose file is missing
/// or damaged is fetched from the server, and set up anew when the server has none either.
class PrivateModelProvider : public BaseAsyncBootable, public ModelList {
public:
    BootDependencies Dependencies() const override;
    float LoadingWeight() const override { return 140; }
    Task<> InitializeAsync() override;

    /// `data` maps data names to documents; unknown names are passed over. A model that fails is logged.
    void MergeDataFromPull(const Value::Map& data);

private:
    Task<> ReadModelAsync(IPrivateModel& model);

    Inject<Container> _container;
    Inject<IPlayerIdentity> _identity;
    Inject<IStoredModelSource> _sync;
};

}  // namespace Ombrel::Engine
