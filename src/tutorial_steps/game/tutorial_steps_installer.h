#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// What the tutorial's steps ask for.
void InstallTutorialSteps(Container& container);

}  // namespace Ombrel::Tuppet
