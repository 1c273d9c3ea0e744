#pragma once

#include "kit/base/records/json.h"
#include "kit/canvas/text/translations.h"
#include "kit/device/device_info.h"
#include "kit/device/settings_store.h"
#include "state/engine/player_identity.h"
#include "state/engine/runtime_model_provider.h"
#include "support/kit_test.h"

namespace Ombrel::Tuppet {

struct TestIdentity : IPlayerIdentity {
    bool IsNewUser() const override { return IsNew; }
    int UserId() const override { return 7; }

    bool IsNew = true;
};

/// All models of the player's state, with the configuration and the time that they need. Bind what else the test
/// needs, then call `StartNewPlayer` or `StartWith`.
class StateTest : public KitTest {
protected:
    StateTest();

    /// Every model has the state of a new player, and nothing is left to push.
    void StartNewPlayer();

    /// A returning player's start; `json` maps data names to their documents.
    void StartWith(std::string_view json);

    /// Merges such a document. A failure is thrown.
    void Pull(std::string_view json);

    /// Collects all changes, confirms them, and gives the JSON text that would have been sent.
    std::string Push();

    template <class T>
    T& Get() {
        return container.Get<T>();
    }
    RuntimeModelProvider& Provider() { return Get<RuntimeModelProvider>(); }

    /// The signals of this type from now on.
    template <class Signal>
    std::vector<Signal>& Heard() {
        const auto heard = std::make_shared<std::vector<Signal>>();
        signals.On<Signal>([heard](Signal& signal) { heard->push_back(signal); }).Detach();
        return *heard;
    }

    TestIdentity identity;
    DeviceInfo device;
    SettingsStore settings;
    Translations translations;
};

}  // namespace Ombrel::Tuppet
