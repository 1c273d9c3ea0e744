// What is over before a story's step ends: each of these looks at the moment of drawing.
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/opacity_group.h"
#include "kit/device/pictures/bitmap.h"
#include "kit/scene/stage.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/cameras_manager.h"
#include "offers/engine/unlimited/unlimited_offer_window_params.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::Each;

// The tests subscribe to Phase::Draw, take one sample in each drawn frame and then judge the whole
// list, so a flaw that lasts a single frame is found. Sampling goes on only while the Subscription
// lives, so it has to be held throughout the action.
class EachFrame : public GameTest {
protected:
    void OpenLadderOfGifts() {
        Get<SignalBus>().Fire(OpenWindowSignal{.WindowName = "UnlimitedOffer/UnlimitedOfferInfoWindow",
                                               .CustomParams = std::make_shared<UnlimitedOfferInfoWindowParams>()});
    }

    /// Of the white figures, unless something lies over them.
    int Brightest(SceneObject& counter) {
        const Bitmap picture = Get<Stage>().TakePicture();
        const Rect area = counter.Get<CanvasRect>()->WorldBounds();
        int brightest = 0;
        // World y grows upwards while the picture's rows are counted from the top, hence the flip:
        // in a picture 720 high, y 700 is read from row 19.
        for (int y = RoundEven(area.Min.Y); y < area.Max.Y; ++y) {
            for (int x = RoundEven(area.Min.X); x < area.Max.X; ++x)
                brightest = std::max<int>(brightest, picture.At(x, picture.Height() - 1 - y).B);
        }
        return brightest;
    }
};

TEST_F(EachFrame, TheTownIsInItsPlaceAsTheLoadingScreenFades) {
    std::vector<Vec2> places;
    // Declared outside the handlers that fill them, since a subscription local to a handler would
    // end with it. The chain runs from the opened application to the closed loading screen and
    // then to each drawing.
    Subscription fading, drawing;
    const Subscription opened = Opened.On([&] {
        fading = Get<SignalBus>().On<OnLoadingScreenClosedSignal>([&] {
            drawing = FrameLoop::Current().On(
                Phase::Draw, [&] { places.push_back(Get<CamerasManager>().CurrentCameraController()->Position()); });
        });
    });
    StartGame();
    drawing.Reset();
    // Measured against the last place, so a camera that still moved during the fade leaves an
    // earlier place that differs.
    EXPECT_THAT(places, Each(places.back()));
}

TEST_F(EachFrame, TheMoneyStaysBrightAsWindowsOpenAndClose) {
    StartPrepared(7);
    constexpr int LeadsToShop = 10;
    Get<IQuestsManager>().OpenQuest(LeadsToShop);
    Settle();
    SceneObject& money = Named("Hud/Coins");
    // The taps form one path and depend on their order: Help, for one, leads to the shop that the
    // next tap closes.
    for (const char* button :
         {"Quests/Content/Quest", "QuestInfoWindow/Close", "Quests/Content/Quest", "QuestInfoWindow/Help",
          "ShopContentWindow/Close", "Hud/OpenWarehouse", "StockWindow/Close", "Hud/BuyCoins", "MoreOffers/More"}) {
        // A new list for each tap, so that a failure names the button that caused it.
        std::vector<int> brightness;
        const Subscription drawing =
            FrameLoop::Current().On(Phase::Draw, [&] { brightness.push_back(Brightest(money)); });
        Tap(button);
        EXPECT_THAT(brightness, Each(255)) << button;
    }
}

TEST_F(EachFrame, WhatPopsInIsUnseenUntilThen) {
    awake.Offers = true;
    StartPrepared(11);
    const auto expectToPopIn = [this](std::string_view path, auto open) {
        std::vector<float> sizes;
        const Subscription drawing = FrameLoop::Current().On(Phase::Draw, [&] {
            // Looked up again in each frame, because the part may not exist in the first ones. A
            // name that is not found makes the part null, and the remaining names are passed over.
            const SceneObject* part = &Get<Stage>().Root();
            for (const std::string& name : Split(path, '/')) part = part ? part->FindBelow(name) : nullptr;
            // Only frames in which the part is active count, so the first size is the one it has
            // when it could first be seen.
            if (part && part->IsActiveInScene()) sizes.push_back(part->ToWorld().Scale().X);
        });
        open();
        RunSeconds(4);
        ASSERT_FALSE(sizes.empty()) << path;
        EXPECT_EQ(sizes.front(), 0) << path;
        EXPECT_GT(sizes.back(), 0) << path;
        Get<SignalBus>().Fire(CloseAllWindowsSignal{});
        Settle();
    };
    // The second round shows that a window opened again starts from 0 and not from the size it had
    // reached before.
    for (int opening = 0; opening < 2; ++opening) {
        expectToPopIn("gift_ladder_2/Take", [this] { OpenLadderOfGifts(); });
    }
    expectToPopIn("LevelUpWindow/Item0/Thing", [this] { Get<IStockModel>().AddItem("xp", 2000, "Test"); });
}

TEST_F(EachFrame, WhatLiesOnTheNextCardsStaysAsAGiftIsTaken) {
    awake.Offers = true;
    StartPrepared(11);
    OpenLadderOfGifts();
    RunSeconds(4);
    std::vector<float> alphas;
    // Sampled in each frame, since a slot that faded and came back would look right at the end.
    const Subscription drawing = FrameLoop::Current().On(
        Phase::Draw, [&] { alphas.push_back(Named("gift_ladder_2/Slot1").Get<OpacityGroup>()->Alpha()); });
    Tap("gift_ladder_1/Take");
    RunSeconds(5);
    // Shows that the gift was really taken, as the next one can now be.
    EXPECT_TRUE(Named("gift_ladder_2/Take").Get<Button>()->IsInteractable());
    EXPECT_THAT(alphas, Each(1));
}

}  // namespace
}  // namespace Ombrel::Tuppet
