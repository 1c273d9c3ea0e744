#pragma once

namespace Ombrel::Engine {

/// What timed events need of the tutorial's runner. Where none is bound, no tutorial runs.
class IEventTutorials {
public:
    virtual ~IEventTutorials() = default;

    virtual bool TutorialCompleted(std::string_view tutorialId) const = 0;
    virtual bool IsActiveTutorial(std::string_view tutorialId) const = 0;
    virtual void CloseActiveTutorial() = 0;
};

}  // namespace Ombrel::Engine
