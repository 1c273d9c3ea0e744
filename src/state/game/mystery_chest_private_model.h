#pragma once

#include "core/engine/time/saved_moment.h"
#include "state/engine/base_runtime_model.h"

namespace Ombrel::Engine {
class Countdown;
}

namespace Ombrel::Tuppet {

struct MysteryChestPrivateScheme {
    SavedMoment StartTime;
    bool IsSpawnStarted = false;
    bool IsMechanicActivate = false;
    std::vector<std::string> ChestSpawnCollection;
};
RECORD(MysteryChestPrivateScheme, StartTime, IsSpawnStarted, IsMechanicActivate, ChestSpawnCollection)

/// The spawner of mystery chests.
class MysteryChestPrivateModel : public BaseRuntimeModel<MysteryChestPrivateScheme> {
public:
    std::string_view DataName() const override { return "mysterychestprivate"; }

    /// When the spawn timer started, or the shore became full, and 0 for a chest that is due at once; and whether there
    /// has been a first one.
    SavedMoment StartTime() const { return Data().StartTime; }
    void SetStartTime(int time) { Set(&Scheme::StartTime, time); }
    bool IsSpawnStarted() const { return Data().IsSpawnStarted; }
    void SetIsSpawnStarted(bool isStarted) { Set(&Scheme::IsSpawnStarted, isStarted); }

    /// Whether the chests are unlocked for the player.
    bool IsMechanicActivate() const { return Data().IsMechanicActivate; }
    void SetIsMechanicActivate(bool isActive) { Set(&Scheme::IsMechanicActivate, isActive); }

    /// The rest of the deck of chest types. After drawing from it, call `UpdateSave`.
    std::vector<std::string>& ChestSpawnCollection() { return Data().ChestSpawnCollection; }
    void SetChestSpawnCollection(std::vector<std::string> deck) { Set(&Scheme::ChestSpawnCollection, std::move(deck)); }

    void UpdateSave() {
        SetKeysDirty(&Scheme::StartTime, &Scheme::IsSpawnStarted, &Scheme::IsMechanicActivate,
                     &Scheme::ChestSpawnCollection);
    }

    /// Not stored.
    std::shared_ptr<Countdown> Timer;
};

}  // namespace Ombrel::Tuppet
