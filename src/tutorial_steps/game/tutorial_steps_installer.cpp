#include "tutorial_steps/game/tutorial_steps_installer.h"

#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallTutorialSteps(Container& container) {}

}  // namespace Ombrel::Tuppet
