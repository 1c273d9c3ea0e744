/*
 * Borrows a character from the shared pool, puts it under the given parent, plays an emotion on it
 * and later hands it back. Loading fills `_currentCharacter`, which the animation and the release
 * then read.
 */
#include "ui/windows/game/characters/personage_loader_controller.h"

#include "ui/windows/game/characters/characters_template_pool.h"

namespace Ombrel::Tuppet {

PersonageLoaderController::PersonageLoaderController(CharactersTemplatePool& charactersPool,
                                                     SceneObject& characterParent)
    : _charactersPool(charactersPool), _characterParent(characterParent) {}

Task<> PersonageLoaderController::LoadPersonage(std::string name, std::string emotion, bool bounce) {
    _bounceAnim = bounce;
    co_await ShowSkeletalCharacter(std::move(name));
    ShowAnimation(emotion);
}

Task<> PersonageLoaderController::ShowSkeletalCharacter(std::string name) {
    DialogCharacter* character = co_await _charactersPool.GetFreeUnit(std::move(name));
    // The exchange stores the new character before the old one goes back, so a null result still
    // returns the old one and leaves the place empty.
    GiveBack(std::exchange(_currentCharacter, character));
    if (!character) co_return;
    character->Normalize(*_characterParent);
    if (_bounceAnim) _popIn.Start(character->InAnimation());
}

void PersonageLoaderController::ShowAnimation(std::string_view emotion) {
    if (_currentCharacter) _currentCharacter->PlayAnimation(emotion);
}

Task<> PersonageLoaderController::ReleaseCharacter() {
    // The copy keeps the release on the character that was animated out, even if another load
    // changes `_currentCharacter` during the wait.
    const Ref<DialogCharacter> character = _currentCharacter;
    if (character && _bounceAnim) co_await character->OutAnimation();
    GiveBack(character);
}

// The pool empties every reference to the character, the current one included.
void PersonageLoaderController::GiveBack(const Ref<DialogCharacter>& character) {
    if (character) _charactersPool.ReleaseUnit(character->Index());
}

}  // namespace Ombrel::Tuppet
