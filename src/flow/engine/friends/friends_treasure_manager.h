#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "flow/engine/friends/friend_services.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {

class FriendsTreasurePrivateModel;
class FriendTreasurePublicModel;
class IGameManager;
class IStockModel;
class LocationManager;
class TimeManager;
class UnitController;
class UnitsManager;

/// The rules of digging in friends' towns. Each town has its own free digs and dug cells, all draw from one deck that
/// holds a single chest, and everything begins anew at the server's midnight.
class FriendsTreasureManager : public BaseAsyncBootable, public IFriendsTreasureManager, public IDisposable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void Dispose() override { _subscriptions.Clear(); }

    int ToolPerFriend() const override;
    int AvailableFreeTool(int ownerId) const override;
    int OwnTools() const override;
    bool HasTool(int ownerId) const override;
    bool CanDig(int ownerId, Vec2Int cell) const override;
    OrderedMap<Vec2Int, int> GetChests(int ownerId) const override;
    std::string Dig(int ownerId, Vec2Int cell) override;

private:
    void ResetOnNewDay();
    bool DrawsChest();
    std::vector<bool> GenerateDeck();
    void ShowChestsOfTown();
    Task<> SpawnChest(Vec2Int cell);
    Task<> RemoveChest(Vec2Int cell);

    Inject<FriendTreasurePublicModel> _balance;
    Inject<FriendsTreasurePrivateModel> _model;
    Inject<IStockModel> _stock;
    Inject<TimeManager> _time;
    Inject<LocationManager> _locations;
    Inject<UnitsManager> _units;
    Inject<IGameManager> _game;
    Inject<Random> _random;

    OrderedMap<Vec2Int, Ref<UnitController>> _spawnedChests;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
