// fill elements: gives the rows, the card and the tabs of Samples/Looks/Elements what a window would give them.
// redefine VIEW '{ ... }': puts another template under a key, to play with broken content.
#include "assets/engine/sprite_atlas_manager.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"
#include "stories/runner/story.h"
#include "ui/windows/engine/elements/base_shop_unit_scroll_elements.h"
#include "ui/windows/engine/elements/compact_expandable_tab_element.h"
#include "ui/windows/engine/elements/rating_event_player_element.h"

namespace Ombrel::Tuppet {
namespace {

void FillElements(Story& story, Words& words) {
    words.Require("elements");
    SceneObject& view = *Ref(story.Get<Stage>().Root().FindBelow("Elements"));
    const auto& atlases = story.Get<SpriteAtlasManager>();

    const SpriteRef ribbon = atlases.GetSprite("fair_ribbon", "items");
    // All rows share this callback, which hides the whole Elements view. It captures the scene
    // object and not a local of this function, so it may run after the verb has returned, as long
    // as that object lives.
    const auto visit = [&view] { view.SetActive(false); };
    // Among the rows are a name with tags in it, a negative number and one row whose first flag is
    // true.
    const RatingPlayerRow rows[] = {{false, "avatar_fox", "Foxglove", 1280, 1, ribbon, 1, visit},
                                    {false, "avatar_owl", "<b>Owl</b>", 990, 2, ribbon, -1, visit},
                                    {true, "default_avatar", "Tuppet", 870, 3, ribbon, 5, visit},
                                    {false, "avatar_bee", "Honeywell", 455, 4, ribbon, 2, visit},
                                    {false, "avatar_cat", "Catmint", 20, 5, ribbon, 4, visit}};
    const auto table = view.FindAllInChildren<RatingEventPlayerElement>();
    // Rows and elements are paired by index. With fewer than five elements at() throws, while
    // elements beyond the fifth are left as they are.
    for (std::size_t index = 0; index < std::size(rows); ++index) table.at(index)->Init(rows[index]);

    const Ref card = view.FindInChildren<BaseShopUnitScrollElements>();
    card->ProvideData({.Sprite = atlases.GetSprite("h_plum_cottage_preview", "units"),
                       .UnitTitleKey = "looks:market",
                       .UnitDescryptionKey = "looks:well_done"});
    card->SetFocus(true, true, true);
    Ref(view.FindInChildren<CompactExpandableTabElement>())->Activate();
    story.Game().Settle();
}
STORY_VERB("fill", FillElements)

void RedefineView(Story& story, Words& words) {
    // The key is read in a statement of its own, because C++ leaves open in which order the
    // arguments of one call are evaluated, and the key has to be taken before the template.
    const std::string key = words.Next("a view");
    story.Get<ViewTemplates>().Define(key, words.Next("a template"));
}
STORY_VERB("redefine", RedefineView)

}  // namespace
}  // namespace Ombrel::Tuppet
