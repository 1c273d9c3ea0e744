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

    /// Drops the former clip and makes this one, unseen. Throws when the key names no clip.
    void Prepare(const std::string& clip);

    /// Shows the prepared clip in front of the other players'. Its last picture stays.
    void Play();

private:
    Inject<ViewTemplates> _templates;
    Ref<Timeline> _clip;
    Subscription _completed;
};

}  // namespace Ombrel::Engine
