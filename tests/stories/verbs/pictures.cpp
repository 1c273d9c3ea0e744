// What no story may ever show: the loud pattern that stands in for a missing picture.
#include "kit/canvas/image.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/stage.h"
#include "stories/runner/sight.h"

namespace Ombrel::Tuppet {
namespace {

std::string MissingPictures(GameDriver& game) {
    const auto& placeholder = game.Get<Atlases>().Missing()->Page;
    std::vector<std::string> faults;
    for (Image* image : game.Get<Stage>().Root().FindAllInChildren<Image>()) {
        const bool isMissing = image->IsRunning() && image->GetSprite() && image->GetSprite()->Page == placeholder;
        if (isMissing && PlaceOf(game, image->Object()))
            faults.push_back(PathOf(image->Object()) + " lacks its picture");
    }
    return Join(faults, "\n");
}
STORY_CHECK("pictures", MissingPictures)

}  // namespace
}  // namespace Ombrel::Tuppet
