#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Engine {

struct DialogPhraseScheme {
    int Sort = 0;
    /// Who speaks.
    std::string Characters;
    std::string Emotion;
    std::string Title;
    std::string Text;
    /// The speaker stands on the right.
    bool IsRight = false;
};
RECORD_KEYS(DialogPhraseScheme, Sort, Characters, Emotion, Title, Text, (IsRight, "isright"))

struct DialogScheme {
    bool TwoCharacters = false;
    /// In the order in which they are spoken.
    std::vector<DialogPhraseScheme> Phrases;

    void AfterReading() { std::ranges::stable_sort(Phrases, {}, &DialogPhraseScheme::Sort); }
};
RECORD_KEYS(DialogScheme, (TwoCharacters, "twocharacters"), Phrases)

using DialogsScheme = OrderedMap<int, DialogScheme>;
extern const Section<DialogsScheme> DialogsSection;

class DialogsModel : public BasePublicModel<DialogsScheme> {
public:
    DialogsModel() : BasePublicModel(DialogsSection) {}
};

}  // namespace Ombrel::Engine
