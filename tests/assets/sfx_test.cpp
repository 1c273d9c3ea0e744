/*
 * Checks the game's sound catalogue: that the engine reads the game's keys through its base class,
 * what look-ups answer for names without an entry, and how work sounds are chosen by class.
 */
#include "assets/game/sfx.h"

#include "kit/scene/templates/component_types.h"
#include "support/log_capture.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;

TEST(SoundCatalogue, TheEngineSeesTheGamesKeysWhileTheCatalogueLives) {
    {
        // The inner scope ends its life before the last check, where the engine's access must
        // throw.
        const SFX catalogue;
        EXPECT_EQ(BaseSFX::BaseUI().BaseDelivery.WindowOpened, "delivery_window");
        EXPECT_EQ(BaseSFX::BaseWorld().BaseTapOnMap.OnField, "bed_tap");
    }
    EXPECT_THROW(BaseSFX::BaseUI(), std::logic_error);
}

TEST(SoundCatalogue, LookUpsFallBackToTheirDefaultOrToSilence) {
    // Needs no live catalogue, unlike the engine's BaseUI.
    const SFX::UISounds& ui = SFX::UI();
    EXPECT_EQ(ui.Stock.GetMaterialGotOnStockSound("xp"), "experience_to_counter");
    EXPECT_EQ(ui.Stock.GetTakeMaterialSound("xp"), "material_counter");
    EXPECT_EQ(ui.Craft.GetCraftWindowOpenedKey("c_tailor"), "garment_factory_window");
    EXPECT_EQ(ui.Craft.GetCraftWindowOpenedKey("c_bakery"), "");
}

struct SownBed : Component {};
COMPONENT(SownBed)
struct RaisedSownBed : SownBed {};
// Derives from a class that has sounds, to show that they are not inherited: its look-up gives an
// empty list and logs the class name.
COMPONENT(RaisedSownBed)

TEST(SoundCatalogue, WorkSoundsBelongToTheExactClassOfABehaviour) {
    const LogCapture log;
    const BaseWindowsSounds sounds{.PlantWorkKeys = {{"SownBed", {"dig"}}}, .HarvestWorkKeys = {{"SownBed", {"cut"}}}};
    EXPECT_THAT(sounds.GetPlantWorkSoundKeys(SownBed()), ElementsAre("dig"));
    EXPECT_THAT(sounds.GetHarvestWorkSoundKeys(SownBed()), ElementsAre("cut"));
    EXPECT_THAT(sounds.GetHarvestWorkSoundKeys(RaisedSownBed()), ElementsAre());
    EXPECT_EQ(log.Errors(), "нет звука для сбора урожая/продукта в RaisedSownBed\n");
}

}  // namespace
}  // namespace Ombrel::Tuppet
