#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/wiring/container.h"
#include "state/engine/model_list.h"

namespace Ombrel::Engine {

class IPlayerIdentity;

/// Holds all models of the player's state: gives a new player a start, fills them from the pull, and collects their
/// changes for the pushes. It knows its models from its boot step on.
class RuntimeModelProvider : public BaseAsyncBootable, public ModelList {
public:
    BootDependencies Dependencies() const override;
    float LoadingWeight() const override { return 140; }
    Task<> InitializeAsync() override;

    /// `data` maps data names to the models' documents. Unknown names are passed over, and a model without an entry
    /// keeps what it has. The first model that fails ends the task with an error.
    ///
    /// `data` is only used until the call returns, so the task may be awaited after its document is gone:
    ///
    ///     Task<> merging;
    ///     WalkJson(json, reading, [&](Reader& data) { merging = provider.MergeDataFromPull(data); });
    ///     co_await merging;
    Task<> MergeDataFromPull(Reader& data);
    Task<> MergeDataFromPull(const Value& data);

private:
    void InitAll();
    std::vector<IRuntimeModel*> MergeAll(Reader& data);

    Inject<Container> _container;
    Inject<IPlayerIdentity> _identity;
};

}  // namespace Ombrel::Engine
