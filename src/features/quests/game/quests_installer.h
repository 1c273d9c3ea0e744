#pragma once

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// Dialogs, quests and daily tasks.
void InstallQuests(Container& container);

}  // namespace Ombrel::Tuppet
