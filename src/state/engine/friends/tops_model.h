#pragma once

#include "balance/engine/features/tops_public_model.h"
#include "kit/base/wiring/event.h"
#include "state/engine/base_runtime_model.h"
#include "state/engine/player/profile_schema.h"

namespace Ombrel::Engine {

/// One row of a leaderboard.
struct TopPlayer {
    int UserId = 0;
    int Points = 0;
    std::string PlayerName;
    std::string PlayerAvatar;
    int Level = 0;
};
RECORD(TopPlayer, UserId, Points, PlayerName, PlayerAvatar, Level)

struct Top {
    std::vector<TopPlayer> Rows;
    std::vector<ProfileSchema> Profiles;
};
RECORD_KEYS(Top, (Rows, "top"), (Profiles, "profiles"))

struct TopSchema {
    Engine::Top Top;
    /// The player's own.
    int Points = 0;
};
RECORD_KEYS(TopSchema, (Top, "top"), (Points, "points"))

struct TopsSchema {
    OrderedMap<std::string, TopSchema> Tops;
};
RECORD(TopsSchema, Tops)

/// The leaderboards that have been loaded. They belong to the server, so nothing here is ever pushed.
class TopsModel : public BaseRuntimeModel<TopsSchema> {
public:
    TopsModel() : BaseRuntimeModel({.DontSendChanges = true}) { Replace({}); }

    std::string_view DataName() const override { return "tops"; }

    using BaseRuntimeModel::HasData;
    bool HasData(std::string_view topId) const { return Data().Tops.Contains(topId); }

    /// Ask `HasData` first. A copy, because the records move when another leaderboard is loaded.
    TopSchema GetData(std::string_view topId) const { return Data().Tops.At(topId); }

    /// What the server has sent. The data before it becomes the previous one.
    void UpdateTopData(const std::string& topId, TopSchema data);
    /// A change to what is here.
    void ChangeTopData(const std::string& topId, TopSchema data);

    /// From `PreviousData`, the most points first; null when it has no such leaderboard.
    const Top* GetPreviousTop(std::string_view topId);

    /// Tells the leaderboard's id.
    Event<const std::string&> OnTopDataUpdated;

    // Kept here for the manager of the leaderboards.
    OrderedMap<std::string, TopPublicScheme> ActiveTops;
    OrderedMap<std::string, int> LastUpdateTime;
    TopsSchema PreviousData;
};

}  // namespace Ombrel::Engine
