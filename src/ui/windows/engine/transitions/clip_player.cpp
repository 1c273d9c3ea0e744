/*
 * Changes clips in two steps: `Prepare` loads the next one out of sight, and `Play`, which needs
 * that call first, shows it.
 */
#include "ui/windows/engine/transitions/clip_player.h"

#include "kit/animation/timeline.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Engine {

COMPONENT(ClipPlayer)

void ClipPlayer::Prepare(const std::string& clip) {
    const Ref<SceneObject> view = _templates->Instantiate(clip, Object(), false);
    _clip = view ? view->Get<Timeline>() : nullptr;
    if (!_clip) throw std::runtime_error(clip + " is no clip");
    _completed = _clip->Completed.On([this] { ClipEnded.Fire(); });
}

// The prepared clip is the last child, so removing from the front spares it. `Destroy` must
// shorten the list at once, or the loop would not end.
void ClipPlayer::Play() {
    while (Object().Children().size() > 1) Object().Children().front()->Destroy();
    Object().MoveToFront();
    _clip->Object().SetActive(true);
    _clip->Play();
}

}  // namespace Ombrel::Engine
