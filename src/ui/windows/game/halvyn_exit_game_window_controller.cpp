/*
 * Adds a pooled character to the exit window. The character is loaded before the window opens and
 * given back after it has closed, both through one `PersonageLoaderController`.
 */
#include "kit/scene/templates/component_types.h"
#include "ui/windows/engine/controllers/exit_game_windows.h"
#include "ui/windows/game/characters/characters_template_pool.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Tuppet {

/// Somebody of the town asks whether the player really wants to leave.
class HalvynExitGameWindowController : public ExitGameWindowController {
public:
    void Initialize() override {
        ExitGameWindowController::Initialize();
        // The controller takes the pool and the container by reference, so both must be set by
        // now. The hooks below use it without a check.
        _personageLoaderController.emplace(*_charactersPool, *characterContainer);
    }

private:
    Task<> BeforeOpenHookAsync() override {
        return _personageLoaderController->LoadPersonage(characterName, "", false);
    }
    // Loaded without bounce, the character has no leaving animation to wait for and goes straight
    // back.
    void AfterCloseHook() override { Tasks().Start(_personageLoaderController->ReleaseCharacter()); }

    std::string characterName;
    Ref<SceneObject> characterContainer;

    Inject<CharactersTemplatePool> _charactersPool;
    std::optional<PersonageLoaderController> _personageLoaderController;

    RECORD_FRIEND(HalvynExitGameWindowController);
};
RECORD_DERIVED(HalvynExitGameWindowController, ExitGameWindowController, characterName, characterContainer)
COMPONENT(HalvynExitGameWindowController)

}  // namespace Ombrel::Tuppet
