/*
 * Spawns one unit at a time in a started game, with the game's own templates and balance, and
 * checks what is drawn, saved and reported. Spawning first removes the previous unit, then makes a
 * record, creates the controller and runs its initialisation to the end. The record is kept by the
 * fixture, so a released unit can be bound to it again. A listener set up with the game gathers
 * the design changes for the tests to compare.
 */
#include "units/engine/views/view_unit_behaviour.h"

#include "balance/game/units/unit_public_scheme.h"
#include "balance/game/units/units_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "kit/base/records/json.h"
#include "kit/canvas/label.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"
#include "kit/scene/world/sprite_view.h"
#include "kit/scene/world/tap_shape.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/town/unit_scheme.h"
#include "support/game_test.h"
#include "units/engine/unit_controller.h"
#include "units/engine/views/animation_unit_behaviour.h"
#include "units/engine/views/unit_arrow_pointer_component.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// One unit at a time from the game's own templates, apart from the town.
class UnitViews : public GameTest {
protected:
    UnitViews() {
        StartGame();
        _listening = Get<SignalBus>().On<GameEventSignal>([this](const GameEventSignal& event) {
            if (event.Eventname != BaseGameEvents::ViewChangeDesign) return;
            designs.push_back(event.GetParam<std::string>(EventParams::ID) + ":" +
                              event.GetParam<std::string>(EventParams::State));
        });
    }

    void TearDown() override {
        // The unit has to go while the game it belongs to still exists.
        Leave();
        GameTest::TearDown();
    }

    void Spawn(const std::string& id, int state = 0, std::string_view saved = "") {
        Leave();
        record = std::make_shared<UnitScheme>(UnitScheme{.Id = id, .Index = 9999, .State = state});
        // The saved data must be in the record before Bind, because the view picks its design
        // during initialisation.
        if (!saved.empty()) record->AddBehaviourData("View", *ParseJson(saved), state);
        unit = Get<ViewTemplates>().Instantiate("Units/" + id, Get<Stage>().Root())->Get<UnitController>();
        Bind();
    }

    // Separate from Spawn, so that a test can release a unit and give the same object a second
    // life.
    void Bind() { Finish(unit->InitAsync(Balance(record->Id), record, true, LocationMode::Home)); }

    void Leave() {
        if (!unit) return;
        // The object is fetched while the controller can still be asked, and Release runs before
        // it is destroyed. Clearing the pointer makes a second call harmless, as when TearDown
        // follows.
        SceneObject& object = unit->Object();
        unit->Release();
        object.Destroy();
        unit = nullptr;
    }

    void Finish(Task<> task) {
        RunUntil([&] { return task.IsDone(); });
        // Rethrows what the task threw, which the check for a lost design relies on.
        task.TakeResult();
    }

    const UnitPublicScheme& Balance(const std::string& id) {
        return *Get<UnitsPublicModel>().GetUnitPublicSchemeFromUnitId(id);
    }
    ViewUnitBehaviour& View() { return *unit->GetBehaviourByInterface<ViewUnitBehaviour>(); }
    // Needs a current view that has a part of this name, as neither is checked.
    SceneObject& Part(std::string_view name) { return *View().CurrentView()->FindBelow(name); }
    std::string Picture() { return Part("Body").Get<SpriteView>()->GetSprite()->Name; }

    UnitController* unit = nullptr;
    std::shared_ptr<UnitScheme> record;
    std::vector<std::string> designs;

private:
    Subscription _listening;
};

TEST_F(UnitViews, EveryUnitHasALookThatCanBeTappedInEachOfItsStates) {
    // The cinema chooses its prizes at once, among goods that are open.
    Get<BasePlayerModel>().SetLevel(25);
    for (const auto& [id, entry] : Get<UnitsPublicModel>().Content()) {
        // A zone has no look of its own, but shows the workers who clear it.
        if (entry.Type == UnitType::Skin || id == "zone") continue;
        // An entry without states is still spawned once, in state 0.
        for (int state = 0; state < std::max<int>(1, entry.States.size()); ++state) {
            SCOPED_TRACE(Format("{0} in state {1}", id, state));
            Spawn(id, state);
            const auto has = [&](std::string_view behaviour) {
                // The check for emptiness comes first, since such an entry has no element 0 to
                // look at.
                return !entry.States.empty() && entry.States[state].Behaviours.Contains(behaviour);
            };
            if (has("OpenBox")) {
                // A prize still lies in its box.
                EXPECT_TRUE(WorldBoundsOfSprites(unit->Object()));
                continue;
            }
            ASSERT_TRUE(View().Inited() && View().CurrentView());
            // Invisible units must draw nothing at all, and the others must draw something.
            EXPECT_EQ(WorldBoundsOfSprites(unit->Object()).has_value(), !entry.IsInvisible());
            if (entry.IsInvisible()) continue;

            EXPECT_TRUE(View().CurrentView()->FindInChildren<TapShape>()->Holds(unit->GetUnitBaseCenterPosition()));
            // An implication: a unit that is still locked by level has to show its ruin, and any
            // other passes.
            EXPECT_TRUE(!has("UnlockOnLevel") || Picture() == id + "_ruin");
        }
    }
}

TEST_F(UnitViews, ViewsKeepTheirNumbersAndLoseTheirMirroringForTheNextLife) {
    Spawn("s_delivery", 0);
    unit->StateMachine().GoTo(2);
    unit->Data.Flipped = true;
    unit->SetFliped(true);
    EXPECT_EQ(Picture(), "s_delivery");
    EXPECT_EQ(View().CurrentView()->LocalScale().X, -1);
    EXPECT_EQ(unit->StateMachine().Object().Get<DrawGroup>()->Footprint(), (Vec2{3, 2}));

    // Releases the unit without destroying its object, so the second life starts with the same
    // views.
    unit->Release();
    Bind();
    EXPECT_EQ(Picture(), "s_delivery");
    // The unit was released mirrored, but its record was not flipped, so the view must be turned
    // back.
    EXPECT_EQ(View().CurrentView()->LocalScale().X, 1);
}

TEST_F(UnitViews, AChosenDesignIsSavedShownMirroredAndReportedOnce) {
    Spawn("s_nameplate");
    const Ref<SceneObject> builtIn = View().CurrentView();
    unit->SetFliped(true);
    Finish(View().EnableView("s_nameplate_painted"));
    // Choosing the design that is already shown must not be reported again.
    Finish(View().EnableView("s_nameplate_painted"));

    EXPECT_EQ(Picture(), "s_nameplate_painted");
    EXPECT_THAT(designs, ElementsAre("s_nameplate:s_nameplate_painted"));
    EXPECT_EQ(ToJson(*record->BehaviourData[0].Find("View")), R"({"ViewKey":"s_nameplate_painted"})");
    // A negative determinant means mirrored. The name is mirrored once more within the flipped
    // view, which makes its determinant positive.
    EXPECT_LT(Part("Body").ToWorld().Determinant(), 0);
    EXPECT_GT(Part("CityName").ToWorld().Determinant(), 0) << "the name still reads from left to right";
    // The built-in view is hidden and stays under the state machine, ready to be shown again.
    EXPECT_FALSE(builtIn->IsActive());
    EXPECT_EQ(builtIn->Parent(), &unit->StateMachine().Object());

    const Ref<SceneObject> painted = View().CurrentView();
    Finish(View().EnableView("s_nameplate_default"));
    // A design that was loaded is destroyed when it is replaced, unlike the built-in one.
    EXPECT_FALSE(painted);
    EXPECT_EQ(unit->StateMachine().Views.size(), 2u);

    // The failure reaches the caller, and the view shown before stays.
    EXPECT_THROW(Finish(View().EnableView("s_nameplate_lost")), std::runtime_error);
    EXPECT_EQ(Picture(), "s_nameplate");
    log.Clear();
}

TEST_F(UnitViews, WhatWasSavedDecidesAndAMissingDesignGivesWay) {
    const struct {
        // Null and an empty key both show the built-in look, but null reads back as the default
        // key and the empty one as empty. A design that cannot be loaded also gives way to the
        // built-in look while its key is kept.
        const char *Saved, *Picture, *CurrentKey;
    } cases[] = {{R"({"ViewKey": null})", "s_nameplate", "s_nameplate_default"},
                 {R"({"ViewKey": ""})", "s_nameplate", ""},
                 {R"({"ViewKey": "s_nameplate_painted"})", "s_nameplate_painted", "s_nameplate_painted"},
                 {R"({"ViewKey": "lost"})", "s_nameplate", "lost"}};
    for (const auto& [saved, picture, currentKey] : cases) {
        Spawn("s_nameplate", 0, saved);
        EXPECT_EQ(Picture(), picture) << saved;
        EXPECT_EQ(View().GetCurrentViewKey(), currentKey);
        // Loading must leave the saved value as it was, even when its design is missing.
        EXPECT_EQ(*record->BehaviourData[0].Find("View"), *ParseJson(saved));
    }
    EXPECT_THAT(log.Errors(), HasSubstr("\"lost\" could not be loaded"));
    log.Clear();
}

TEST_F(UnitViews, AViewThatTheTemplateLacksIsLoggedAndTheUnitStillComes) {
    // Replaces the game's template before the unit is made, so that it comes without the view its
    // balance asks for.
    Get<ViewTemplates>().Define("Units/s_mailbox", R"({"use": "UnitParts/Unit"})");
    Spawn("s_mailbox");
    EXPECT_TRUE(View().Inited());
    EXPECT_EQ(View().CurrentView(), nullptr);
    EXPECT_THAT(log.Errors(), HasSubstr("View 1 on unit s_mailbox not found"));
    log.Clear();
}

TEST_F(UnitViews, AWorkshopSmokesAtWorkAndElseSleepsUnmirrored) {
    Spawn("c_bakery", 1);
    auto& animation = *unit->GetBehaviourByInterface<AnimationUnitBehaviour>();
    // Lets a second pass before looking, then gives smoke first and sleep second.
    const auto smokesAndSleeps = [&] {
        RunSeconds(1);
        return std::pair(Part("Smoke").IsActiveInScene(), Part("Sleep").IsActiveInScene());
    };
    animation.PlayWork(true);
    EXPECT_EQ(smokesAndSleeps(), std::pair(true, false));
    animation.PlayIdle(true);
    EXPECT_EQ(smokesAndSleeps(), std::pair(false, true));
    unit->SetFliped(true);
    // The sleep sign is turned back within the mirrored unit, so it still reads the right way
    // round.
    EXPECT_GT(Part("Sleep").ToWorld().Determinant(), 0);
}

TEST_F(UnitViews, TheArrowPointsAtTheTopOrTheMiddleOfItsUnit) {
    Spawn("s_market");
    auto& arrow = *Get<ViewTemplates>()
                       .Instantiate("UiElements/Tutorial/UnitArrowPointer", unit->Object(), false)
                       ->Get<UnitArrowPointerComponent>();
    const auto place = [&] { return arrow.Object().WorldPosition(); };
    arrow.Initialize(*unit, ArrowVerticalPositions::Center).Play();
    EXPECT_EQ(place() - unit->Object().WorldPosition(), (Vec2{0.5f, 1.25f}));
    arrow.Initialize(*unit, ArrowVerticalPositions::Top);
    // Top is the upper edge of the picture as drawn in the world, not of the cells beneath it.
    EXPECT_FLOAT_EQ(place().Y, Part("Body").Get<SpriteView>()->WorldBounds().Max.Y);

    // The bobbing happens on a child, so the arrow's own position stays on its target.
    const SceneObject& mover = *arrow.Object().FindBelow("Mover");
    const Vec2 before = mover.LocalPosition();
    RunFrames(5);
    EXPECT_NE(mover.LocalPosition(), before);

    arrow.Disable();
    // A bare point is used as it is, even with Top, and this call alone sets a disabled arrow
    // running again.
    arrow.Initialize(Vec2{3, 4}, ArrowVerticalPositions::Top);
    EXPECT_TRUE(arrow.IsRunning());
    EXPECT_EQ(place(), (Vec2{3, 4}));
}

}  // namespace
}  // namespace Ombrel::Tuppet
