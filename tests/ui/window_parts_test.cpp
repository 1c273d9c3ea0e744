/*
 * Checks the parts that windows are made of: buying, update and rating controllers, shop cards,
 * tabs, large pictures, characters, layers beside the HUD and a few decorations. Each test usually
 * describes a window as template text, opens it under the name W, taps or calls one part and reads
 * the result from the scene. Small subclasses count what the base controllers pass on to them.
 * Several tests close and reopen the window, because views are used again and a second opening
 * must not double handlers or lose saved values.
 */
#include "core/engine/signals/alert_signals.h"
#include "features/offers/game/bank/bank_offer_view.h"
#include "kit/canvas/canvas_planes.h"
#include "kit/canvas/world_canvas.h"
#include "kit/device/settings_store.h"
#include "kit/scene/templates/component_types.h"
#include "support/windows_test.h"
#include "ui/windows/engine/controllers/prompt_windows.h"
#include "ui/windows/engine/controllers/purchase_windows.h"
#include "ui/windows/engine/decorations/show_window_under_hud.h"
#include "ui/windows/engine/elements/base_shop_unit_scroll_elements.h"
#include "ui/windows/engine/elements/compact_expandable_tab_element.h"
#include "ui/windows/engine/elements/small_elements.h"
#include "ui/windows/game/characters/characters_template_pool.h"
#include "ui/windows/game/characters/personage_loader_controller.h"
#include "ui/windows/game/decorations/big_sprite_loaders.h"
#include "ui/windows/game/decorations/title_plate_ropes_animation.h"

namespace Ombrel::Tuppet {

namespace {

using testing::ElementsAre;

struct PurseWindow : BuyObjectWindowController {
    bool CanBuy() override { return Purse >= CustomParams().Price; }
    // Called when the purchase goes through. The purse is a plain number here, so a test can see
    // whether the price was taken before OnBuy ran.
    void RemoveRequiredItems() override { Purse -= CustomParams().Price; }
    int Purse = 0;
};
RECORD_DERIVED(PurseWindow, BuyObjectWindowController)
COMPONENT(PurseWindow)

struct CountingUpdateWindow : BaseUpdateGameWindowController {
    // A button that was wired again at each opening would raise this by more than one for a single
    // tap.
    void OnClickUpdateBttn() override { ++Clicks; }
    int Clicks = 0;
};
RECORD_DERIVED(CountingUpdateWindow, BaseUpdateGameWindowController)
COMPONENT(CountingUpdateWindow)

struct OpinionWindow : BaseEvaluateGameWindowController {
    // Both handlers write to one string, so it shows the order of the taps as well as their
    // number.
    void OnClickLikeBttn() override { Opinions += "+"; }
    void OnClickDislikeBttn() override { Opinions += "-"; }
    std::string Opinions;
};
RECORD_DERIVED(OpinionWindow, BaseEvaluateGameWindowController)
COMPONENT(OpinionWindow)

struct ReceiptWindow : BasePaymentNotificationWindowController {};
RECORD_DERIVED(ReceiptWindow, BaseWindowController)
COMPONENT(ReceiptWindow)

struct CountingCard : BaseShopUnitScrollElements {
    CountingCard() {
        // Replaces the action of the card, so a test can tell when the card lets a click through
        // and how often.
        _onClick = [this] { ++Clicks; };
    }
    int Clicks = 0;
};
RECORD_DERIVED(CountingCard, BaseShopUnitScrollElements)
COMPONENT(CountingCard)

class WindowParts : public WindowsTest {
protected:
    WindowParts() {
        // Bound before Boot, so the pool is there for whatever the booted system creates.
        container.Bind<CharactersTemplatePool>();
        Boot();
    }

    /// Opens the window "W", made of these keys and children.
    void Show(const std::string& children, const std::string& keys = R"("BaseWindowController": {})",
              std::shared_ptr<BaseWindowParams> params = nullptr) {
        // The keys become components of the window root and the children its child list, both
        // without outer brackets. The template is defined before the signal is fired, because the
        // request looks it up by name.
        templates.Define("Windows/W", "{" + keys + R"(, "children": [)" + children + "]}");
        signals.Fire(OpenWindowSignal{"W", params});
        Settle();
    }

    void Reopen() {
        // No pause follows the close, so the new request arrives while the window is still
        // closing.
        Close("W");
        Open("W");
        Settle();
    }

    template <class T>
    T& The(std::string_view name) {
        return *Ref(Named(name).Get<T>());
    }

    // Runs frames until the task is done and then takes its result, which is where a failed task
    // throws. The task is passed by value, so a named one has to be moved in.
    bool Fails(Task<> task) {
        StepUntil([&] { return task.IsDone(); });
        return !Guarded("Expected", [&] { task.TakeResult(); });
    }
};

TEST_F(WindowParts, ABuyWindowStaysOpenUntilThePlayerCanPay) {
    int leftAtPurchase = -1;
    const auto params = std::make_shared<BuyObjectWindowParams>();
    params->Price = 5;
    params->OnBuy = [&] { leftAtPurchase = The<PurseWindow>("W").Purse; };
    Show(
        R"({"name": "Buy", "use": "Common/GreenButton"}, {"use": "Common/CloseButton", "name": "Close", "at": [0, 200]})",
        R"("PurseWindow": {"_buyButton": "Buy", "_closeButton": "Close", "_priceText": "Text"})", params);
    // The purse starts at 0 and the price is 5, so nothing is bought and the window stays.
    TapOn("Buy");
    Settle();
    EXPECT_EQ(Stack(), "W");

    The<PurseWindow>("W").Purse = 7;
    TapOn("Buy");
    Settle();
    EXPECT_EQ(Stack(), "");
    // 7 minus 5 leaves 2, and the callback already sees that, so the price is taken before OnBuy
    // is called.
    EXPECT_EQ(leftAtPurchase, 2);
}

TEST_F(WindowParts, TheUpdateButtonActsOnceAfterSeveralOpenings) {
    Show(R"({"name": "Update", "use": "Common/GreenButton"})", R"("CountingUpdateWindow": {"_updateBttn": "Update"})");
    Reopen();
    TapOn("Update");
    // The count would be 2 if the second opening had added another listener to the same button.
    EXPECT_EQ(The<CountingUpdateWindow>("W").Clicks, 1);
}

TEST_F(WindowParts, EachOpinionIsHeardOnceAfterSeveralOpenings) {
    Show(R"({"name": "Yes", "use": "Common/GreenButton"}, {"name": "No", "use": "Common/GreenButton", "at": [0, 200]})",
         R"("OpinionWindow": {"_likeBttn": "Yes", "_dislikeBttn": "No"})");
    Reopen();
    TapOn("No");
    TapOn("Yes");
    EXPECT_EQ(The<OpinionWindow>("W").Opinions, "-+");
}

TEST_F(WindowParts, AReceiptCallsItsOwnCallbackAndThenTheCommonOne) {
    std::string calls;
    const auto params = std::make_shared<PaymentNotificationWindowParams>();
    // The derived parameters declare an OnClose of their own that hides the inherited one, so the
    // common callback has to be named through the base class.
    params->BaseWindowParams::OnClose = [&] { calls += "common"; };
    params->OnClose = [&] { calls += "own "; };
    Show("", R"("ReceiptWindow": {})", params);
    Close("W");
    Settle();
    EXPECT_EQ(calls, "own common");
}

TEST_F(WindowParts, ASkinTellsItsLatestIndexAndAChestShowsItsMark) {
    Show(R"({"use": "Common/Elements/SkinItem"},
            {"name": "Chest", "BaseDailyChestItemToBarElement": {"_checkMark": "Mark"}, "children": [{"name": "Mark"}]})");
    std::vector<int> chosen;
    const Subscription clicks = The<SkinItem>("Skin").OnClickButton.On([&](int index) { chosen.push_back(index); });
    // Initialized twice on purpose: one tap must report 3 alone, not 1 and 3.
    for (const int index : {1, 3}) The<SkinItem>("Skin").Initialize(index, nullptr);
    TapOn("Skin");
    Settle();
    EXPECT_THAT(chosen, ElementsAre(3));

    The<BaseDailyChestItemToBarElement>("Chest").EnableVisibleCheckMark(false);
    EXPECT_FALSE(Named("Mark").IsActive());
}

TEST_F(WindowParts, ACanvasInTheWorldMovesToTheLayerThatItsSwitcherNames) {
    Make(R"({"name": "Sign", "WorldCanvas": {}, "CanvasLayerSwitcher": {"sortingLayerName": "Unit"}})");
    Settle();
    EXPECT_EQ(The<WorldCanvas>("Sign").GetSortingLayer(), SortingLayer::Unit);
}

TEST_F(WindowParts, PartsGoUnderTheHudAndGetBackWhatTheyHad) {
    Show(R"({"name": "Plain"}, {"name": "Lifted", "CanvasPlane": {"_order": 5}})",
         R"("BaseWindowController": {},
            "ShowWindowUnderHUD": {"partsToShowUnderHud": ["Plain", "Lifted"], "_showFaderUnderHud": true})");
    const auto orders = [this] {
        std::vector<int> all;
        // Inactive objects are searched too, because the window is switched off when the second
        // reading is taken.
        for (const CanvasPlane* plane : Windows().GUITransform().FindAllInChildren<CanvasPlane>(Search::InactiveToo))
            all.push_back(plane->Order());
        return all;
    };
    // The parts are moved twice. If the second opening took -11 for the original order, Lifted
    // would not get its 5 back.
    Reopen();
    EXPECT_THAT(orders(), ElementsAre(-11, -11, -11, -11));
    Close("W");
    Settle();
    // Plain had no plane of its own, so the one it was given is gone again, and only the 5 of
    // Lifted is left.
    EXPECT_THAT(orders(), ElementsAre(5));
}

TEST_F(WindowParts, WhatShinesBesideAWindowIsInReachUnlessTheWindowMustBeAnswered) {
    Make(R"({"name": "Hud", "Canvas": {"_order": -10}, "HudController": {},
             "children": [{"name": "Counter", "anchor": "Top", "size": [60, 40], "at": [0, -20], "Image": {}}]})");
    // Asks what a tap at the middle of the counter would hit, so anything that covers it there
    // puts it out of reach.
    const auto isInReach = [&] {
        const Vec2 place = Named("Counter").Get<CanvasRect>()->WorldBounds().Centre();
        return container.Get<CanvasPlanes>().HitAt(place).Object == &Named("Counter");
    };
    // The fields tell what is expected of a window standing alone and of the same window opened
    // above another.
    struct {
        const char* Keys;
        bool IsInReach;
        bool IsInReachOverOthers;  // as long as it is so without this window
    } const cases[] = {
        {R"("BaseWindowController": {"hudState": {"enabledGroup": "Hard"}})", true, false},
        {R"("BaseWindowController": {"hudState": {"enabledGroup": "Hard"}}, "ShowWindowUnderHUD": {})", false, false},
        {R"("BaseWindowController": {"_disableDefaultFader": true, "hudState": {"enabledGroup": "Hard"}})", true, true},
        {R"("BaseWindowController": {"mustBeAnswered": true, "hudState": {"enabledGroup": "Hard"}})", false, false}};
    for (int number = 0; const auto& window : cases)
        templates.Define(Format("Windows/W{0}", number++), std::string("{") + window.Keys + "}");
    // The fourth window is left out as the lower one: it must be answered, so the others could not
    // open over it and the plain Close below would not remove it.
    for (int below = 0; below < 3; ++below) {
        Open(Format("W{0}", below));
        Settle();
        EXPECT_EQ(isInReach(), cases[below].IsInReach) << cases[below].Keys;
        for (int above = 0; above < 4; ++above) {
            if (above == below) continue;
            Open<GuestWindowBehaviour>(Format("W{0}", above));
            Settle();
            // Both windows have a say. W2 over W0 keeps the counter in reach, while W0 over W2
            // does not, although each of them alone would.
            EXPECT_EQ(isInReach(), cases[below].IsInReach && cases[above].IsInReachOverOthers)
                << cases[above].Keys << " over " << cases[below].Keys;
            // Marked as answered so that the fourth window closes as well.
            signals.Fire(CloseWindowSignal{.WindowName = Format("W{0}", above), .IsAnswered = true});
            Settle();
        }
        Close(Format("W{0}", below));
        Settle();
    }

    templates.Define("Windows/Leaving", R"({"BaseWindowController": {"hudState": {"enabledGroup": "Hard"}},
                                            "FadeWindowAnimationComponent": {"animate": "Close"}})");
    Open("Leaving");
    Settle();
    Close("Leaving");
    // Requested while the first window is still fading out. Were that one counted as standing
    // below, W0 would be treated as a window above another.
    Open<GuestWindowBehaviour>("W0");
    Settle();
    EXPECT_TRUE(isInReach()) << "a window that closes keeps the next one dark";
}

TEST_F(WindowParts, ADialogThatReturnsWithItsWindowStillDimsIt) {
    for (const char* name : {"Shop", "Bank"})
        templates.Define(Format("Windows/{0}", name), R"({"BaseWindowController": {}})");
    Open("Shop");
    Settle();
    const auto overOthers = std::make_shared<BaseWindowParams>();
    // Opened as a pop-up so that W stands over the shop instead of waiting for it to close.
    overOthers->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    Show("", R"("BaseWindowController": {"hudState": {"enabledGroup": "Hard"}})", overOthers);
    Open<HideOtherWindowBehaviour>("Bank");
    Settle();
    Close("Bank");
    Settle();
    EXPECT_EQ(Stack(), "Shop W");
    EXPECT_TRUE(Windows().GUITransform().FindAllInChildren<CanvasPlane>().empty()) << "the shade lies under the shop";
}

TEST_F(WindowParts, ACharacterPopsInActsAndReturnsToThePool) {
    Show(R"({"name": "Place"})");
    auto& pool = container.Get<CharactersTemplatePool>();
    PersonageLoaderController loader(pool, Named("Place"));
    // Nothing has been loaded yet, so there is nothing to wait for and the task is done at once.
    EXPECT_TRUE(loader.ReleaseCharacter().IsDone());

    ASSERT_FALSE(Fails(loader.LoadPersonage("merchant", "Happy", true)));
    Skeleton& figure = *Named("Place").FindInChildren<Skeleton>();
    // The last argument asks for an entrance, so the figure begins almost unseen and reaches full
    // opacity later.
    EXPECT_LT(figure.Alpha(), 0.2);
    Pass(20);
    EXPECT_EQ(figure.Alpha(), 1);
    EXPECT_EQ(figure.Present()->ClipName(), "Happy");

    Task<> leaving = loader.ReleaseCharacter();
    // While the figure leaves it still counts as in use. It becomes free in the pool when the task
    // has ended.
    EXPECT_EQ(pool.Instants().size(), 1u);
    EXPECT_FALSE(Fails(std::move(leaving)));
    EXPECT_EQ(pool.FreeCount("merchant"), 1);

    // The same view again, with an emotion that it lacks.
    ASSERT_FALSE(Fails(loader.LoadPersonage("merchant", "Furious", false)));
    // The pool hands out the same view, so the reference taken above still holds. Without an
    // entrance it is fully visible at once, the missing emotion falls back to Normal, and the
    // release below needs no time either.
    EXPECT_EQ(figure.Alpha(), 1);
    EXPECT_EQ(figure.Present()->ClipName(), "Normal");
    EXPECT_TRUE(loader.ReleaseCharacter().IsDone());
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(WindowParts, LargePicturesAppearTogetherOrNotAtAll) {
    Show(R"({"name": "Both", "BigSpriteLoaderComponent": {}, "children": [
                {"name": "Quick", "Image": {}, "BigSpriteLoader": {"image": ".", "spriteKey": "items/coins"}},
                {"name": "Slow", "Image": {}, "BigSpriteLoader": {"image": ".", "spriteKey": "BigSprites/repairs.png"}}]})",
         R"("BaseWindowController": {"_bigSpriteLoaders": []})");
    // The window was given an empty list of loaders, so it does not load the pictures itself and
    // the test decides when that happens.
    auto& both = The<BigSpriteLoaderComponent>("Both");
    Task<> loading = both.LoadBigSprites();
    // The quick picture stays hidden until the slow one has arrived too.
    EXPECT_FALSE(The<Image>("Quick").IsEnabled());
    EXPECT_FALSE(Fails(std::move(loading)));
    EXPECT_TRUE(The<Image>("Quick").IsEnabled());

    BackgroundLoaderController background(The<BigSpriteLoader>("Slow"));
    // The loader still holds the picture from before, and a new background is refused until the
    // old one is unloaded.
    EXPECT_TRUE(Fails(background.LoadBackGround("items/egg")));
    background.UnLoadBackGround();
    EXPECT_FALSE(Fails(background.LoadBackGround("items/egg")));

    both.UnLoadBigSprites();
    The<BigSpriteLoader>("Slow").SetSpriteKey("BigSprites/none.png", false);
    // One picture does not exist, so the whole group fails and the one that could be shown stays
    // hidden.
    EXPECT_TRUE(Fails(both.LoadBigSprites()));
    EXPECT_FALSE(The<Image>("Quick").IsEnabled());
}

TEST_F(WindowParts, ASlideStartsOutsideAScreenThatIsSmallerThanTheCanvas) {
    Show(R"({"name": "Panel", "size": [600, 300], "FlyRightWindowAnimationComponent": {"animate": "Open"}})");
    // Puts the panel into its closed place without playing anything. Its left edge must then lie
    // at or beyond the right edge of the screen.
    The<BaseWindowAnimationComponent>("Panel").ForcedClose();
    EXPECT_GE(The<CanvasRect>("Panel").WorldBounds().Min.X, stage.ScreenSize().X);
}

TEST_F(WindowParts, TheFaderOfAScreenFadeFollowsItsSignal) {
    Show(R"({"ScreenFadeController": {"Fader": "Sheet"}, "children": [{"name": "Sheet", "Image": {}}]})");
    EXPECT_FALSE(Named("Sheet").IsActive());
    signals.Fire(ScreenFadeSignal{true});
    EXPECT_TRUE(Named("Sheet").IsActive());
}

TEST_F(WindowParts, TheAgreementIsStoredOnlyWhenItIsAccepted) {
    Open("UserAgreementWindow");
    Settle();
    PressKey(Key::Back);
    EXPECT_FALSE(container.Get<SettingsStore>().Has("UserAgreement"));
    // The button can still be tapped, so the back key before it did not close the window either.
    TapOn("Accept");
    EXPECT_TRUE(container.Get<SettingsStore>().Has("UserAgreement"));
}

TEST_F(WindowParts, ATitlePlateDropsSwingsAndComesToRest) {
    Show(R"({"name": "Plate", "at": [0, 543], "children": [{"name": "L"}, {"name": "R"}, {"name": "T"}],
             "TitlePlateRopesAnimation": {"titlePlate": ".", "bgLeft": "L", "bgRight": "R", "title": "T"}})");
    The<TitlePlateRopesAnimation>("Plate").ShowTitlePlate(1);
    // The plate still hangs at its starting height of 543 after 0.9 seconds, as the call asked for
    // a delay of 1. By 1.3 seconds it is swinging, and in the end it rests at 280 with its ropes
    // straight.
    Pass(0.9);
    EXPECT_EQ(Named("Plate").LocalPosition().Y, 543);
    Pass(0.4);
    EXPECT_NEAR(Named("T").LocalRotation(), -5, 1.5);
    Settle();
    EXPECT_EQ(Named("Plate").LocalPosition().Y, 280);
    EXPECT_EQ(Named("L").LocalRotation(), 0);
}

TEST_F(WindowParts, AShopCardActsOnceAtTheEndOfItsAnimationAndBumpsWithoutAnOutline) {
    Show(
        R"({"name": "Card", "CountingCard": {"_panelButton": "Face", "_greenButton": "Face", "_icon": "Face", "_titleText": "Text",
                "_clickAnimation": "Face", "_clickAnimation2": "Face", "highlightData": {"Outline": "Outline"}},
             "children": [{"name": "Outline", "Image": {}},
                          {"name": "Face", "use": "Common/GreenButton", "Timeline": {"_clip": {"seconds": 0.5}}}]})");
    auto& card = The<CountingCard>("Card");
    card.ProvideData({});
    TapOn("Face");
    // A second tap during the half second of animation must not start or count another click.
    TapOn("Face");
    EXPECT_EQ(card.Clicks, 0);
    Settle();
    EXPECT_EQ(card.Clicks, 1);

    // This call asks for the bump without the outline, so the face moves up while the outline
    // object stays off.
    card.SetFocus(true, true, false);
    Pass(0.2);
    EXPECT_GT(Named("Face").LocalPosition().Y, 5);
    EXPECT_FALSE(Named("Outline").IsActive());
    Settle();
    for (int nudge = 0; nudge < 2; ++nudge) {
        card.HandleUnfocusedItem(20);
        Pass(0.3);
    }
    card.RemoveFocus();
    // Two nudges have moved the face by now. It must return exactly to its place, with nothing
    // left over.
    EXPECT_EQ(Named("Face").LocalPosition(), Vec2{});
}

TEST_F(WindowParts, CardsGlowAndBumpAsTheirViewsSay) {
    Show(
        R"({"name": "Card", "GraphicsMaterialSwitcher": {"_graphicsList": ["Face"], "_materials": [{}, {"OutlineWidth": 3}]},
             "CountingCard": {"_icon": "Face", "_materialSwitcher": ".",
                "highlightData": {"Outline": "Outline", "OutlineColorHighlight": "#ff0000", "OutlineDefaultColor": "#0000ff"}},
             "children": [{"name": "Outline", "Image": {}}, {"name": "Face", "Image": {}}]},
            {"name": "Pack", "BaseBankOfferView": {"buyBttn": "Buy", "_icons": ["Icon"], "_upScale": 2, "_upScaleTime": 1,
                "_upScaleEaseType": "Linear", "_rotateAngle": 90, "_rotateTime": 1, "_rotateEaseType": "Linear",
                "_downScale": 1, "_downScaleTime": 1, "_downScaleEaseType": "Linear"},
             "children": [{"name": "Buy", "use": "Common/GreenButton"}, {"name": "Icon", "Image": {}}]})");
    The<CountingCard>("Card").SetFocus(true, false, false);
    The<BaseBankOfferView>("Pack").PlayBumpIcon(0);
    const SceneObject& icon = Named("Icon");
    Pass(0.25);
    // The icon grows evenly from 1 to 2 within a second, so after a quarter of it the scale is
    // 1.25.
    EXPECT_NEAR(icon.LocalScale().X, 1.25, 0.05);
    EXPECT_EQ(The<Image>("Outline").GetColor().WithAlpha(1), (Color{0, 0, 1}));
    EXPECT_EQ(The<Image>("Face").OutlineColor().WithAlpha(1), (Color{1, 0, 0}));
    Pass(1);
    // At 1.25 seconds the turn has run for a quarter of its second: 90 times 0.25 is 22.5 degrees.
    EXPECT_NEAR(icon.LocalRotation(), 22.5, 4);
    Pass(2);
    // At 3.25 seconds the scale has come down by a quarter, from 2 to 1.75. Shrinking therefore
    // began at 3, so two seconds lie between growing and shrinking.
    EXPECT_NEAR(icon.LocalScale().X, 1.75, 0.05);
}

TEST_F(WindowParts, ACompactTabWidensForItsTitleAndDeletesItsAlerts) {
    Show(
        R"({"name": "Tab", "use": "Common/Elements/CompactTab", "literal": "Neighbours", "CompactExpandableTabElement": {
                "deleteAlertHelper": {"_isImplementDeleteAlert": true, "_alertKeys": ["friends"]}}},
            {"name": "Quiet", "use": "Common/Elements/CompactTab", "CompactExpandableTabElement": {
                "deleteAlertHelper": {"_alertKeys": ["gifts"]}}})");
    std::vector<std::string> deleted;
    const Subscription heard = signals.On<DeleteAlertSignal>([&](auto& signal) { deleted = signal.Tags; });
    auto& tab = The<CompactExpandableTabElement>("Tab");
    tab.Activate();
    // Activated second on purpose: it has a key but no switch for deleting, so a signal from it
    // would replace "friends" in the list.
    The<CompactExpandableTabElement>("Quiet").Activate();
    Settle();
    EXPECT_THAT(deleted, ElementsAre("friends"));
    EXPECT_GT(The<CanvasRect>("Tab").Size().X, 200);

    tab.Activate();
    // Turned back before the widening could end. The tab must settle at its narrow 88 and not at
    // some width in between.
    tab.Deactivate();
    Settle();
    EXPECT_EQ(The<CanvasRect>("Tab").Size().X, 88);
}

}  // namespace

}  // namespace Ombrel::Tuppet
