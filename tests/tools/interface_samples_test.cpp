/*
 * Instantiates interface templates by key on a test canvas, then compares pictures in two
 * languages or taps and drags parts found by name. Opening a view sets English first, so the tests
 * that read labels start from the same language.
 */
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/scrolling/recycling_list.h"
#include "support/canvas_test.h"
#include "support/screenshot.h"
#include "tools/preview_texts.h"

namespace Ombrel::Tuppet {
namespace {

class InterfaceSamples : public CanvasTest {
protected:
    InterfaceSamples() : CanvasTest(1280, 720) { stage.SetDrawing(false); }

    void Open(std::string_view key) {
        Speak("en");
        templates.Instantiate(key, root);
        Step();
    }

    void Speak(std::string_view language) {
        container.Get<Translations>().Use(std::make_shared<PreviewTexts>(language));
    }

    void ExpectRecordedLooks(const std::string& name) {
        // Each view needs two recorded pictures: "warehouse" is compared with "warehouse_en" and
        // "warehouse_ru". The step after the switch lets the view take the new texts before the
        // picture. Russian stays set afterwards.
        for (const std::string language : {"en", "ru"}) {
            Speak(language);
            Step();
            EXPECT_TRUE(LooksAsRecorded(stage.TakePicture(), name + "_" + language));
        }
    }
};

TEST_F(InterfaceSamples, TheWarehouseLooksAsItShould) {
    Open("Samples/Warehouse");
    ExpectRecordedLooks("warehouse");
}

TEST_F(InterfaceSamples, TheControlsLookAsTheyShould) {
    Open("Samples/Controls");
    ExpectRecordedLooks("controls");
}

TEST_F(InterfaceSamples, TheWarehouseScrollsCountsClosesAndOpens) {
    Open("Samples/Warehouse");
    Tap(Named("Expand").WorldPosition());
    Drag({640, 250}, {640, 500});
    Pass(3);
    EXPECT_EQ(The<Label>("FillText").Text(), "432 / 625");

    // The view of entry 34 is asked for only after the drag and the three seconds, when the list
    // has come to rest.
    const SceneObject& lastGood = *Ref(The<RecyclingList>("Goods").ViewOf(34));
    Tap(lastGood.WorldPosition());
    EXPECT_EQ(lastGood.FindInChildren<Label>()->Text(), "10");

    // The dimmer lies over the button, so the first tap only closes the window.
    Tap(Named("OpenWarehouse").WorldPosition());
    EXPECT_FALSE(Named("WarehouseWindow").IsActive());
    Pass(0.5);
    Tap(Named("OpenWarehouse").WorldPosition());
    EXPECT_TRUE(Named("WarehouseWindow").IsActive());
    Tap(Named("Close").WorldPosition());
    EXPECT_FALSE(Named("WarehouseWindow").IsActive());
}

TEST_F(InterfaceSamples, TheCrateTakesACrop) {
    Open("Samples/Controls");
    Drag(Named("Strip").Children()[1]->WorldPosition(), Named("Crate").WorldPosition());
    EXPECT_EQ(Named("Crate").FindChild("Icon")->Get<Image>()->GetSprite()->Name, "carrot");
}

// Fonts and materials are looked up only when a text is shown, so checking the templates does not find wrong ones.
TEST_F(InterfaceSamples, AllCommonViewsShowAText) {
    SceneObject& canvas = Show("");
    for (const std::string& key : templates.Keys()) {
        if (key.starts_with("Common/")) templates.Instantiate(key, canvas);
    }
    // Labels in hidden parts count too. The assertion keeps the loop below from passing on an
    // empty list.
    const std::vector<Label*> labels = canvas.FindAllInChildren<Label>(Search::InactiveToo);
    ASSERT_FALSE(labels.empty());
    for (Label* label : labels) {
        label->SetText("Wheat");
        // The same word goes into each label, so even one that is empty in its template has
        // something to measure.
        EXPECT_GT(label->Measure(1000).X, 0);
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
