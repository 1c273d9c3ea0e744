#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// The events that are played stage by stage: the challenge, the quest event and the big building.
void InstallStagedEvents(Container& container);

}  // namespace Ombrel::Tuppet
