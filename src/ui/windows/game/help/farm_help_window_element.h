#pragma once

#include "kit/canvas/image.h"
#include "ui/windows/engine/help/help_window_element.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
}

namespace Ombrel::Tuppet {

class FarmPublicModel;
class FeedPublicModel;

/// Shows what a paddock's animals or a machine take, one or the other, and what they give. The help's key is its id.
class FarmHelpWindowElement : public BaseHelpWindowElement {
public:
    /// Throws for a key that names no paddock.
    void SetKey(const std::string& key) override;

private:
    Ref<Image> _farmingIcon;
    std::vector<Ref<SceneObject>> _recipeGroups;  // one for each feed that there is room for
    std::vector<Ref<Image>> _recipeIcons;
    std::vector<Ref<Label>> _recipeWorths;  // how far each fills the bar

    Inject<FarmPublicModel> _farms;
    Inject<FeedPublicModel> _feeds;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(FarmHelpWindowElement);
};
RECORD_DERIVED(FarmHelpWindowElement, BaseHelpWindowElement, (_farmingIcon, "farmingIcon"),
               (_recipeGroups, "recipeGroups"), (_recipeIcons, "recipeIcons"), (_recipeWorths, "recipeWorths"))

}  // namespace Ombrel::Tuppet
