#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class Timeline;
class ViewTemplates;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// Plays the clips of a film. A clip is a view template with a `Timeline` at its root, and lasts as long as that.
class ClipPlayer : public Component {
public:
    Event<> ClipEnded;

    /// Makes this clip, unseen; the former one stays in view. Throws when the key names no clip.
    void Prepare(const std::string& clip);

    /// Shows the prepared clip in place of the former one, and in front of the other players'. Its last picture stays.
    void Play();

private:
    Inject<ViewTemplates> _templates;
    Ref<Timeline> _clip;
    Subscription _completed;
};

}  // namespace Ombrel::Engine
