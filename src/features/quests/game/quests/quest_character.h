#pragma once

#include "assets/engine/pools/base_template_pool.h"
#include "ui/windows/game/characters/dialog_character.h"

namespace Ombrel::Tuppet {

/// A person who gives quests, as a view of a pool of their own.
class QuestCharacter : public Component, public IPoolableView {
public:
    std::string Id() const override { return _character->Id(); }
    int Index() const override { return _character->Index(); }
    void Release() override { _character->Release(); }

    DialogCharacter& Character() const { return *_character; }

private:
    Ref<DialogCharacter> _character;

    RECORD_FRIEND(QuestCharacter);
};
RECORD(QuestCharacter, _character)

/// The quest cards do not draw on it: they borrow from `CharactersTemplatePool`, as all windows do.
class QuestCharactersTemplatePool : public BaseTemplatePool<QuestCharacter> {
    std::string TemplateFolder() const override { return "DialogCharacters/Quests/"; }
};

}  // namespace Ombrel::Tuppet
