/*
 * Checks the signals that do more than carry fields: their constructors and setters validate, trim
 * or choose between overloads. Each test builds signals directly and reads the result, without
 * sending them.
 */
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"

// Plain records without behaviour, here to be compiled.
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/unit_signals.h"

namespace Ombrel::Engine {
namespace {

TEST(GameEvent, KeepsEachParameterOnceAndByItsType) {
    GameEventSignal event("item_get");
    EXPECT_EQ(event.GetFirstParam(), nullptr);
    event.Add(EventParams::ID, "wheat").AddParams({{EventParams::Amount, 3}, {EventParams::Price, 0.5f}});

    EXPECT_EQ(event.GetParam<std::string>(EventParams::ID), "wheat");
    EXPECT_EQ(event.GetParam<int>(EventParams::Amount), 3);
    // A missing parameter gives a default value, whereas one of another type throws, and so does
    // adding the same key again.
    EXPECT_EQ(event.GetParam<Vec2Int>(EventParams::Position), Vec2Int());
    EXPECT_THROW(event.GetParam<int>(EventParams::Price), std::logic_error);
    EXPECT_THROW(event.Add(EventParams::ID, "corn"), std::logic_error);
    EXPECT_THAT(event.GetAllToString().Keys(), testing::ElementsAre("ID", "Amount", "Price"));
    EXPECT_EQ(ParseEnum<EventParams>("movescount"), EventParams{24});
}

TEST(EconomySignals, CheckAndTrimWhatTheyAreGiven) {
    // Of several pairs only the first fills Id and Count.
    const StockChangedSignal several(ItemPairs{{"wood", 2}, {"coins", 5}});
    EXPECT_EQ(std::tie(several.Id, several.Count, several.IsPlayTakeSound), std::tuple("wood", 2, true));
    EXPECT_FALSE(StockChangedSignal(ItemPairs(), true).IsPlayTakeSound);
    // A spending without a name for its purpose is refused.
    EXPECT_THROW(SpentSignal({{"coins", 1}}, ""), std::logic_error);

    RewardSignal reward(ItemPairs{{"xp", 1}}, "quest", {.Position = {1, 2}, .ByPiece = true});
    // A negative offset is raised to 0.
    reward.SetChestCustomItemOffset(-3).SetIsUIIcon();
    EXPECT_EQ(reward.Position, (Vec2{1, 2}));
    EXPECT_TRUE(reward.ByPiece);
    EXPECT_EQ(reward.CustomItemOffset, 0);
    EXPECT_FALSE(reward.IsPutToTemporaryStock);
}

TEST(CameraRequest, TellsAMotionTimeFromAJump) {
    // The overload decides: a float is a motion time, while a bool asks for a jump. A bool
    // converted to a number would turn the jump into a one-second motion.
    EXPECT_EQ(ChangeCameraStateSignal().SetZoomToValueState(3, 0.5f).CustomMotionTime, 0.5f);
    EXPECT_TRUE(ChangeCameraStateSignal().SetZoomToValueState(3, true).Instantly);
    EXPECT_EQ(ChangeCameraStateSignal().SetMoveToPositionState({}).DurationMultiplier, 1);
    EXPECT_TRUE(ChangeCameraStateSignal().SetHoldState(true).SetNoneState().IsForced);
}

TEST(WindowRequest, HasParametersOfItsOwnUnlessToldOtherwise) {
    // Two signals must not share one parameter object, or what is written for one window would
    // show up in the other. An explicit nullptr leaves the signal without any.
    EXPECT_NE(OpenWindowSignal{"Shop"}.CustomParams, OpenWindowSignal{"Shop"}.CustomParams);
    EXPECT_EQ((OpenWindowSignal{"Shop", nullptr}.CustomParams), nullptr);
}

}  // namespace
}  // namespace Ombrel::Engine
