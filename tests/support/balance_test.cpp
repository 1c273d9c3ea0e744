/*
 * Fills the balance models of a test from JSON, either the game's own document or one that the
 * test spells out. Both are parsed into a SuperPublicScheme and merged through
 * PublicModelProvider, and a failed read or parse ends in an exception.
 */
#include "support/balance_test.h"
#include "balance/engine/balance_installer.h"
#include "balance/engine/public_model_provider.h"
#include "balance/game/game_balance_installer.h"
#include "core/game/game_config.h"

namespace Ombrel::Tuppet {
namespace {

template <class T>
T Unwrap(Result<T> result) {
    if (!result) throw std::runtime_error(result.error());
    return std::move(*result);
}

}  // namespace

std::string GameDataFile(std::string_view name) { return Unwrap(Files().Read(ContentFolder() / "gamedata" / name)); }

const SuperPublicScheme& RealBalanceDocument() {
    // Parsed at the first call and shared by all later ones. If that throws, the static stays
    // uninitialised and the next call tries again.
    static const SuperPublicScheme document = Unwrap(SuperPublicScheme::Parse(GameDataFile("game.json")));
    return document;
}

BalanceTest::BalanceTest() { BindBalance(container); }

void BalanceTest::LoadRealBalance() { Get<PublicModelProvider>().MergeDataFromPull(RealBalanceDocument()); }

void BalanceTest::LoadBalance(std::string_view json) {
    Get<PublicModelProvider>().MergeDataFromPull(Unwrap(SuperPublicScheme::Parse(json)));
}

void BalanceTest::BindBalance(Container& target) {
    // The fixture's own container has its Files from KitTest, whose constructor runs earlier.
    // Another container gets the same instance here.
    if (!target.Has<Files>()) target.BindInstance(files).As<Files>();
    target.Bind<DeviceInfo>(DeviceInfo{.DataFolder = folder.Root()});
    target.Bind<GameConfig>().As<IMainConfig>();
    InstallPublicModels(target);
    InstallGamePublicModels(target);
}

Path BalanceTest::CacheFile(std::string_view dataName) const { return folder / Format("GameData/{0}.bytes", dataName); }

}  // namespace Ombrel::Tuppet
