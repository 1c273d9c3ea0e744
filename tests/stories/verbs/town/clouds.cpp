// The bubbles above units. The story takes the part of the behaviour that would show them.
#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/units/base_unit_public_scheme.h"
#include "buildings/game/clouds/game_cloud_components.h"
#include "core/engine/time/countdown.h"
#include "core/engine/time/time_manager.h"
#include "kit/canvas/text/translations.h"
#include "stories/verbs/town/units.h"
#include "units/engine/clouds/build_cloud_components.h"
#include "units/engine/clouds/cloud_unit_helper.h"
#include "units/engine/clouds/sprite_cloud_components.h"
#include "units/engine/clouds/stock_cloud_components.h"
#include "units/engine/clouds/text_cloud_components.h"
#include "units/engine/unit_state_machine.h"

namespace Ombrel::Tuppet {
namespace {

// Shows clouds above units with contents named by the story, and checks what they show. CloudOwner
// is put on the unit's own object, answers the cloud's questions from the unit's controller, and
// holds the countdown and the taps. The verb finds the unit, fetches a cloud from its state
// machine with this owner, has Fill give it contents according to its type, and only then enables
// it. The condition collects the active sprites and texts below the unit and reads the taps from
// the same owner.
struct CloudOwner : Component, ISpeedUpUnit {
    UnitController& Unit() const { return *Object().Get<UnitController>(); }
    std::string UnitId() const override { return Unit().Id(); }
    const BaseUnitPublicScheme& UnitPublicData() const override { return Unit().UnitPublicData(); }
    // The price is ignored: the wait ends because the countdown's duration becomes 0.
    void EndWait(const ItemPair&) override { Building.UpdateDuration(0); }
    Countdown& Timer() override { return Building; }
    Vec2 GetUnitUpPosition() const override { return Unit().CalculateUnitVisualTop(); }

    Countdown Building;
    // Counts on across the clouds of a unit, since GetOrAdd returns the same owner each time.
    int Taps = 0;
};

// For steps that cannot go on without the unit: a failed search becomes an exception, whose text
// continues the sentence "the unit ...".
UnitController& RequireUnit(Story& story, Words& words) {
    const Result<UnitController*> unit = ReadUnit(story, words);
    if (!unit) throw std::runtime_error("the unit " + unit.error());
    return **unit;
}

// Reads pairs such as "wood 3 coins 50" until no words are left, so everything else in a step has
// to be read before this. The braces make sure that the name is read before its number.
ItemPairs ReadItems(Words& words) {
    ItemPairs items;
    while (!words.AtEnd()) items.push_back({words.Next("an item"), words.Integer()});
    return items;
}

/// Each kind takes the words that its own filling needs.
void Fill(Story& story, Words& words, BaseCloudUnitComponent& cloud, CloudOwner& owner) {
    const std::string& titleKey = owner.UnitPublicData().Title;
    // Translated only when a branch asks for it. The house and the decor take the finished text,
    // while the title cloud is given the key itself.
    const auto title = [&] { return story.Get<Translations>().Translate(titleKey); };

    if (auto* goods = dynamic_cast<BaseCloudUnitSpriteComponent*>(&cloud)) {
        while (!words.AtEnd()) goods->Add(words.Next("an item"));
    } else if (auto* site = dynamic_cast<BaseBuildCloudComponent*>(&cloud)) {
        // The countdown starts now and takes whole seconds: 2.7 becomes 2. It is already running
        // when the cloud receives its owner.
        owner.Building.Start(story.Get<TimeManager>().CurrentTime(), static_cast<int>(words.Seconds()));
        site->SetSpeedUpUnit(owner);
    } else if (auto* done = dynamic_cast<CloudUnitDoneComponent*>(&cloud)) {
        // Taken before the items, which use up all the words that remain. Init is given the
        // opposite of this flag.
        const bool bringsCitizens = words.Take("citizens");
        done->Init(ReadItems(words), !bringsCitizens, false);
    } else if (auto* order = dynamic_cast<CloudUnitOrderComponent*>(&cloud)) {
        const std::string character = words.Next("a character");
        // An advert takes no items, so only the other kind of order reads them.
        words.Take("advert") ? order->InitAsAds(character) : order->Init(ReadItems(words), character);
    } else if (auto* house = dynamic_cast<HouseCloudUnitComponent*>(&cloud)) {
        // Read in a statement of its own, because the order in which a call's arguments are
        // evaluated is not fixed, and "full" has to be read after the number. The icon of the tip
        // below is read first for the same reason.
        const int citizens = words.Integer();
        house->SetData(title(), citizens, words.Take("full"),
                       story.Get<SpriteAtlasManager>().GetSprite("citizens", "items"));
    } else if (auto* decor = dynamic_cast<DecorCloudUnitComponent*>(&cloud)) {
        decor->SetData(title());
    } else if (auto* titled = dynamic_cast<TitleCloudUnitComponent*>(&cloud)) {
        titled->SetData(titleKey);
    } else if (auto* text = dynamic_cast<TextCloudUnitComponent*>(&cloud)) {
        text->SetText(story.Get<Translations>().Translate(words.Next("a text's key")));
    } else if (auto* gifts = dynamic_cast<GiftFromFriendUnitCloudComponent*>(&cloud)) {
        gifts->UpdateGiftsCount(words.Integer());
    } else if (auto* tip = dynamic_cast<SmartTipCloudUnitComponent*>(&cloud)) {
        const std::string icon = words.Next("an icon");
        tip->SetData(icon, words.Next("a text's key"));
    }
}

void Cloud(Story& story, Words& words) {
    UnitController& unit = RequireUnit(story, words);
    const Ref shown = unit.StateMachine().CloudUnitHelper().CurrentCloud();
    if (words.Take("close")) return shown->Disable();
    // The cast is to a reference, so it throws if the cloud shown is not one that holds sprites.
    if (words.Take("loses")) return dynamic_cast<BaseCloudUnitSpriteComponent&>(*shown).Remove(words.Next("an item"));

    CloudOwner& owner = unit.Object().GetOrAdd<CloudOwner>();
    // The callback keeps a reference to the owner, which lives on the unit's object and not in
    // this function.
    Task fetch = unit.StateMachine().GetCloudAsync(words.Next("a cloud's key"), owner, [&owner] { ++owner.Taps; });
    // The cloud may be there at once. If not, the game has to run on, or the fetch could not
    // finish.
    if (!fetch.IsDone()) story.Game().RunUntil([&] { return fetch.IsDone(); }, Story::SecondsForTarget);
    const Ref cloud = fetch.TakeResult();
    Fill(story, words, *cloud, owner);
    cloud->Enable();
}
STORY_VERB("cloud", Cloud)

/// The sprites and the texts that show in a branch.
std::vector<std::string> Contents(SceneObject& cloud) {
    std::vector<std::string> contents;
    // Only active parts are visited, so what a cloud keeps hidden is not among its contents. One
    // part can add both a text and a sprite.
    cloud.Visit(Search::ActiveOnly, [&](SceneObject& part) {
        if (const auto* label = part.Get<Label>()) contents.push_back(label->Text());
        if (const auto* image = part.Get<Image>(); image && image->GetSprite())
            contents.push_back(image->GetSprite()->Name);
        if (const auto* view = part.Get<SpriteView>()) contents.push_back(view->GetSprite()->Name);
    });
    return contents;
}

Finding HasCloud(Story& story, Words& words) {
    UnitController& unit = RequireUnit(story, words);
    const auto* cloud = unit.Object().FindInChildren<BaseCloudUnitComponent>();
    const auto* owner = unit.Object().Get<CloudOwner>();
    const std::vector<std::string> contents = cloud ? Contents(cloud->Object()) : std::vector<std::string>{};

    // Begins with whether there is a cloud at all, so the bare condition asks just that, and no
    // later word can make up for a missing cloud.
    Finding finding{cloud != nullptr, cloud ? cloud->Id() + " shows" : "no cloud shows"};
    for (const std::string& content : contents) finding.Seen += Format(" \"{0}\"", content);
    if (owner) finding.Seen += Format(", after {0} taps", owner->Taps);
    while (!words.AtEnd() && words.Peek() != "within") {
        if (words.Take("taps")) {
            // A unit that has never had an owner counts as tapped 0 times.
            finding.Holds &= words.Compared().Holds(owner ? owner->Taps : 0);
            continue;
        }
        const bool isWanted = !words.Take("not");
        // A wanted sprite or text has to show exactly once: with "coins" in the cloud twice,
        // asking for "coins" fails.
        finding.Holds &= (std::ranges::count(contents, words.Next("a sprite or a text")) == 1) == isWanted;
    }
    return finding;
}
STORY_CONDITION("cloud", HasCloud)

}  // namespace
}  // namespace Ombrel::Tuppet
