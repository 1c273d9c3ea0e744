#pragma once

#include "core/engine/time/saved_moment.h"
#include "state/engine/base_runtime_model.h"

namespace Ombrel::Tuppet {

struct MysteryChestPrivateScheme {
    SavedMoment StartTime;
    bool IsSpawnStarted = false;
    /// Nothing asks for it.
    bool IsMechanicActivate = false;
    std::vector<std::string> ChestSpawnCollection;
    bool IsDealtAnew = false;
};
RECORD(MysteryChestPrivateScheme, StartTime, IsSpawnStarted, IsMechanicActivate, ChestSpawnCollection, IsDealtAnew)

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

    /// The rest of the deck of chest types. After drawing from it, call `UpdateSave`.
    std::vector<std::string>& ChestSpawnCollection() { return Data().ChestSpawnCollection; }
    void SetChestSpawnCollection(std::vector<std::string> deck) { Set(&Scheme::ChestSpawnCollection, std::move(deck)); }

    /// False in a town of an older version, with its deck.
    bool IsDealtAnew() const { return Data().IsDealtAnew; }
    void SetIsDealtAnew(bool isDealtAnew) { Set(&Scheme::IsDealtAnew, isDealtAnew); }

    void UpdateSave() {
        SetKeysDirty(&Scheme::StartTime, &Scheme::IsSpawnStarted, &Scheme::IsMechanicActivate,
                     &Scheme::ChestSpawnCollection);
    }
};

}  // namespace Ombrel::Tuppet
