#include "ui/windows/game/game_windows_installer.h"

#include "kit/base/container.h"
#include "ui/windows/engine/behaviours/window_behaviours_register.h"

namespace Ombrel::Tuppet {

namespace {

/// The place for behaviours that only this game has.
class GameWindowBehavioursRegister : public IWindowBehavioursRegister {
public:
    const WindowBehaviourEntries& EntriesExtended() const override { return _entries; }

private:
    WindowBehaviourEntries _entries;
};

}  // namespace

void InstallGameWindows(Container& container) {
    container.Bind<GameWindowBehavioursRegister>().As<IWindowBehavioursRegister>();
}

}  // namespace Ombrel::Tuppet
