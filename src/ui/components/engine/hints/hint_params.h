// What the hint clouds of the engine are filled with. Texts are keys, unless a comment says otherwise. A spawn
// position is the screen point at which the cloud's tail points.
#pragma once

#include <any>

#include "kit/base/geometry.h"
#include "kit/base/wiring/type_id.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Engine {

/// Base of the record that a hint view is filled with.
struct IHintParam {
    /// Neither touches nor windows close such a hint.
    bool IsTutorialHint = false;
};

/// Holds a copy of any such record.
class HintParam {
public:
    template <std::derived_from<IHintParam> T>
    HintParam(T record) : _isTutorialHint(record.IsTutorialHint), _record(std::move(record)) {}

    bool IsTutorialHint() const { return _isTutorialHint; }

    /// Throws `std::logic_error` for a record of another type.
    template <class T>
    const T& As() const {
        if (const T* record = std::any_cast<T>(&_record)) return *record;
        throw std::logic_error("This hint is filled with a " + std::string(TypeOf<T>()->Name));
    }

private:
    bool _isTutorialHint;
    std::any _record;
};

struct DescriptionMaterialHintParam : IHintParam {
    std::string Id;  ///< of the item
    Vec2 SpawnPosition;
    std::string TitleText;
    std::string DescriptionText;
    int CountOnStock = 0;
    std::string TimeText;  ///< shown as it is
};

struct DescriptionOnlyTextHintParam : IHintParam {
    std::string Id;
    Vec2 SpawnPosition;
    std::string DescriptionText;
};

struct DescriptionTextsHintParam : IHintParam {
    std::string Id;
    Vec2 SpawnPosition;
    std::vector<std::string> DescriptionTexts;
};

struct DescriptionUnitHintParam : IHintParam {
    std::string Id;  ///< of the unit
    Vec2 SpawnPosition;
    std::string TitleText;
    std::string DescriptionText;
};

struct TextHintParam : IHintParam {
    Vec2 SpawnPosition;
    std::string Text;
    std::string NumberTxt;  ///< the text's parameter
};

struct TrailPassRewardHintParam : IHintParam {
    std::string Id;
    Vec2 SpawnPosition;
    std::string TitleText;
    std::string DescriptionText;
    bool LockByGold = false;
    bool UsedOnlySpace = false;  ///< shows neither lock
    int LockByRewardIndex = 0;
    std::optional<std::pair<SpriteRef, std::string>> Item;
};

}  // namespace Ombrel::Engine
