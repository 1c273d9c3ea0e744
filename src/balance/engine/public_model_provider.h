#pragma once

#include "assets/engine/cache/i_public_model.h"
#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/date_time.h"

namespace Ombrel::Kit {
class Clock;
class SettingsStore;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// Drives all balance models: at the start each reads its cache, and each takes its part of a pulled document.
/// A class that always needs the same model simply has an `Inject` field for it.
class PublicModelProvider : public BaseAsyncBootable {
public:
    float LoadingWeight() const override { return 280; }

    /// A model that cannot be read is logged and stays empty; the start goes on.
    Task<> InitializeAsync() override;

    /// A model that fails is logged and keeps what it had; the others still merge.
    void MergeDataFromPull(const ISuperPublicScheme& document);

    /// Gives each model the member under its data name, in the form of its cache. Stops at the first that does not fit.
    Result<> ParseDataFromPull(const Value::Map& contents);

    /// The first model that is a `T`, or null.
    template <class T>
    T* Get() {
        for (const auto& [dataName, model] : Models())
            if (T* found = dynamic_cast<T*>(model)) return found;
        return nullptr;
    }

    /// The model with exactly this data name, or null.
    IPublicModel* Get(std::string_view dataName) { return Models().GetOr(dataName); }

    /// A moment that the device remembers; "never" until it is set to the present.
    DateTime GetLastUpdateTime() const;
    void SetLastUpdateTime();

private:
    /// By data name, in the order of binding.
    const OrderedMap<std::string, IPublicModel*>& Models();

    Inject<Container> _container;
    Inject<SettingsStore> _settings;
    Inject<Clock> _clock;
    OrderedMap<std::string, IPublicModel*> _models;
};

}  // namespace Ombrel::Engine
