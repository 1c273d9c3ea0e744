/*
 * Counts and places particles to check how an emitter sends, rests, stops and draws them. Emitters
 * are built from JSON text, time is moved in frames, and ParticleCount and IsPlaying tell what is
 * left. The last test needs no emitter: it asks a ParticleStyle directly whether its bounds hold
 * the particles it makes.
 */
#include "kit/scene/particles/emitter.h"

#include "support/motion_test.h"

namespace Ombrel::Kit {
namespace {

using EmitterTest = MotionTest;

TEST_F(EmitterTest, SendsTheSameAtAnyFrameRate) {
    // Counts after two seconds: 8 per second give 16, or 8 + 2 when sending stops after one
    // second, or 4 when it begins at 1.5. The prewarmed stream holds nearly four seconds' worth
    // from the start, and the last is cut off at the limit.
    const std::pair<std::string, int> cases[] = {{R"("_burst": 5)", 5},
                                                 {R"("_perSecond": 8)", 16},
                                                 {R"("_perSecond": 8, "_seconds": 1, "_burst": 2)", 10},
                                                 {R"("_perSecond": 8, "_delay": 1.5)", 4},
                                                 {R"("_burst": 5, "_delay": 3)", 0},
                                                 {R"("_perSecond": 8, "_isPrewarmed": true, "_leavesTrail": true)", 31},
                                                 {R"("_perSecond": 1e6)", Emitter::MostParticles}};
    stage.SetDrawing(false);
    for (const auto& [fields, count] : cases) {
        // One frame of two seconds must send as much as 64 short ones. A life of 4 outlasts both,
        // so particles sent during the test do not die before they are counted.
        for (const int frames : {1, 64}) {
            const auto& emitter = MakeWith<Emitter>(R"("Emitter": {"_style": {"life": 4}, )" + fields + "}");
            Step(frames, 2.0 / frames);
            EXPECT_EQ(emitter.ParticleCount(), count) << fields << " in " << frames << " frames";
            view->Destroy();
        }
    }
}

TEST_F(EmitterTest, AnEndlessStreamRestsOutOfViewAndGoesOnWhenItIsSeenOrStopped) {
    Make(R"({"Camera": {"_halfHeight": 5}})");
    Emitter& smoke = *Make(R"({"use": "Effects/Smoke", "at": [100, 0]})").Get<Emitter>();
    Pass(1);
    EXPECT_TRUE(IsStill());
    const int resting = smoke.ParticleCount();
    // An unseen stream must not be simulated: over these two seconds a running one could change
    // its count.
    for (int look = 0; look < 20; ++look) {
        Pass(0.1);
        EXPECT_EQ(smoke.ParticleCount(), resting);
    }

    smoke.Object().SetLocalPosition({});
    Pass(1);
    EXPECT_FALSE(IsStill());

    smoke.Object().SetLocalPosition({100, 0});
    Pass(1);
    // Stopping must wake the resting emitter, or its particles would never run out and it would
    // count as playing forever.
    smoke.Stop();
    Pass(4);
    EXPECT_FALSE(smoke.IsPlaying());
}

TEST_F(EmitterTest, PlaysWithItsChildrenUntilTheLastParticleIsGone) {
    auto& effect = MakeWith<Emitter>(R"("Emitter": {"_playsWhenEnabled": false},
        "change": {"Arm": {"Emitter": {"_playsWhenEnabled": false, "_perSecond": 10}}})");
    EXPECT_FALSE(effect.IsPlaying());
    effect.Play();
    Pass(2);
    // Stop ends the sending, not the particles already out: the effect still plays after 0.5
    // seconds and is over by 1.1.
    effect.Stop();
    Pass(0.5);
    EXPECT_TRUE(effect.IsPlaying());
    Pass(0.6);
    EXPECT_FALSE(effect.IsPlaying());
    EXPECT_TRUE(IsStill());

    effect.Play();
    Pass(1);
    effect.StopAndClear();
    EXPECT_FALSE(effect.IsPlaying());

    // Emit works without Play, and hiding the object then clears the particle at once.
    effect.Emit(1);
    Step();
    EXPECT_EQ(effect.ParticleCount(), 1);
    view->SetActive(false);
    EXPECT_EQ(effect.ParticleCount(), 0);
}

TEST_F(EmitterTest, FliesOnTheInterfaceAndStaysBehindAsATrail) {
    Show(R"({"name": "Wake", "Emitter": {"_leavesTrail": true, "_style": {"sprites": ["ui/white"], "colors": ["red"],
        "size": 10, "life": 2, "direction": 0, "speed": 40, "pull": [0, -60]}}})");
    The<Emitter>("Wake").Emit(1);
    // Moves the emitter away after sending; as a trail, the particle stays on the path it began.
    Named("Wake").SetLocalPosition({-100, 0});
    Jump(1);
    // After one second the speed has carried it 40 to the right, and the pull 60 / 2 = 30 down.
    const Vec2 place = Middle + Vec2{40, -30};
    EXPECT_EQ(PixelAt(place), (Pixel{255, 0, 0, 255}));
    EXPECT_TRUE(The<Emitter>("Wake").WorldBounds().Contains(place));
}

TEST_F(EmitterTest, NoParticleLeavesTheBoundsByWhichCamerasFindIt) {
    // With a size of zero, the bounds have no margin from the particle's own extent that could
    // hide an error in its path.
    const ParticleStyle style{
        .Life = {1, 3}, .Size = {0, 0}, .Area = {4, 2}, .Speed = {1, 9}, .Pull = {2, -5}, .Drag = 0.7f};
    for (int count = 0; count < 500; ++count) {
        Particle particle = style.Make(random);
        // Any moment of the particle's life will do, since the bounds must hold throughout.
        particle.Age = random.Range(0.f, particle.Life);
        ASSERT_TRUE(style.Reach().Contains(style.PlaceOf(particle)));
    }
}

}  // namespace
}  // namespace Ombrel::Kit
