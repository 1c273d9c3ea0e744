#pragma once

#include "kit/canvas/image.h"
#include "ui/windows/engine/help/help_window_element.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
}

namespace Ombrel::Tuppet {

class FarmPublicModel;
class FeedPublicModel;

/// Shows what a paddock's animals eat and what they give. The help's key is the paddock's id.
class FarmHelpWindowElement : public BaseHelpWindowElement {
public:
    /// Throws for a key that names no paddock.
    void SetKey(const std::string& key) override;

private:
    Ref<Image> _farmingIcon;
    std::vector<Ref<SceneObject>> _recipeGroups;  // one for each feed that there is room for
    std::vector<Ref<Image>> _recipeIcons;

    Inject<FarmPublicModel> _farms;
    Inject<FeedPublicModel> _feeds;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(FarmHelpWindowElement);
};
RECORD_DERIVED(FarmHelpWindowElement, BaseHelpWindowElement, (_farmingIcon, "farmingIcon"),
               (_recipeGroups, "recipeGroups"), (_recipeIcons, "recipeIcons"))

}  // namespace Ombrel::Tuppet
