#pragma once

#include "balance/game/super_public_scheme.h"
#include "kit/device/device_info.h"
#include "state/engine/player/level_available.h"
#include "support/kit_test.h"

namespace Ombrel::Tuppet {

/// The text of a file that the build made in "gamedata", such as "game.json".
std::string GameDataFile(std::string_view name);

/// The game's own balance document, read once.
const SuperPublicScheme& RealBalanceDocument();

/// Stands in for the player where only the level counts.
struct TestPlayer : ILevelAvailable {
    int Level() const override { return Reached; }

    int Reached = 5;
};

/// All balance models, still empty, with the game's configuration; the caches lie in the test's folder.
class BalanceTest : public KitTest {
protected:
    BalanceTest();

    /// Fills the models from the game's own document.
    void LoadRealBalance();

    /// Merges a document that the test spells out.
    void LoadBalance(std::string_view json);

    /// Binds a second set of models over the same folder, as the next start of the game would.
    void BindBalance(Container& target);

    template <class T>
    T& Get() {
        return container.Get<T>();
    }

    Path CacheFile(std::string_view dataName) const;
};

}  // namespace Ombrel::Tuppet
