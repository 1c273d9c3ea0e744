#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class SceneObject;
}

namespace Ombrel::Tuppet {

class CharactersTemplatePool;
class DialogCharacter;

/// Borrows a character for a window. Its owner keeps it for as long as its tasks run.
///
///     _person.emplace(*_charactersPool, *_characterParent);                // in Initialize
///     co_await _person->LoadPersonage("mayor_odile", "Happy", true);       // before the opening
///     co_await _person->ReleaseCharacter();                                // before the closing
class PersonageLoaderController {
public:
    PersonageLoaderController(CharactersTemplatePool& charactersPool, SceneObject& characterParent);

    /// With `bounce` it pops in, and later out. One that is still borrowed goes back first. A character that can't be
    /// had is logged, and the place stays empty.
    Task<> LoadPersonage(std::string name, std::string emotion, bool bounce);
    Task<> ShowSkeletalCharacter(std::string name);
    void ShowAnimation(std::string_view emotion);
    Task<> ReleaseCharacter();

private:
    void GiveBack(const Ref<DialogCharacter>& character);

    CharactersTemplatePool& _charactersPool;
    Ref<SceneObject> _characterParent;
    Ref<DialogCharacter> _currentCharacter;
    bool _bounceAnim = false;
    TaskScope _popIn;
};

}  // namespace Ombrel::Tuppet
