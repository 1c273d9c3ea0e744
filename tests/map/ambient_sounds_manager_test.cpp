/*
 * Tests how loud the ambient sounds are: first the plain calculation from the cells in view to
 * four levels, then the voices of a started game. The second part steers the camera and the room
 * by signals and reads the volumes back through Level.
 */
#include "map/game/ambient/ambient_sounds_manager.h"

#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/device/sound/audio.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

using namespace testing;

// The levels are not shares that add up to one: 50 forest and 10 river cells give 1 and 0.707. A
// view without cells gives silence.
TEST(AmbientLevels, FollowTheSharesOfTheView) {
    const std::pair<CellsInView, std::array<float, 4>> cases[] = {
        {{}, {0, 0, 0, 0}},
        {{.City = 60}, {1, 0, 0, 0}},
        {{.Forest = 50, .River = 10}, {0, 1, 0.707f, 0}},
        {{.City = 50, .River = 5, .Sea = 5}, {1, 0, 0.5f, 0.25f}},
        {{.River = 40, .Sea = 35, .OutOfBounds = 25}, {0, 0, 0.375f, 0}},
    };
    for (const auto& [seen, levels] : cases) EXPECT_THAT(seen.AmbientLevels(), Pointwise(FloatNear(0.001f), levels));
}

class AmbientSounds : public GameTest {
protected:
    /// None for a clip that does not play.
    std::optional<float> Level(std::string_view clip) {
        RunFrames(5);
        for (const Ref<Voice>& voice : Get<Audio>().Voices())
            if (voice->Name() == clip) return voice->Volume();
        return {};
    }
};

TEST_F(AmbientSounds, FollowTheCameraAndGiveWayToARoom) {
    StartGame();
    EXPECT_EQ(Level("town"), 1);
    Get<SignalBus>().Fire(ChangeCameraStateSignal().SetMoveToPositionState({-60, -2}, true));
    EXPECT_EQ(Level("town"), 0);
    EXPECT_EQ(Level("forest"), 1);

    Get<SignalBus>().Fire<OpenRenovationRoomSignal>();
    EXPECT_EQ(Level("room"), 1);
    // This asks for no voice at all; one that plays at volume 0 would fail here.
    EXPECT_FALSE(Level("forest"));
    Get<SignalBus>().Fire<CloseRenovationRoomSignal>();
    EXPECT_EQ(Level("forest"), 1);
    EXPECT_FALSE(Level("room"));
}

}  // namespace
}  // namespace Ombrel::Tuppet
