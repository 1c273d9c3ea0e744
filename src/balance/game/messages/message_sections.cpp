/*
 * Defines the sections for characters, tips and toasts that the message headers declare. The
 * models for characters, loading tips, smart tips and toasts pass theirs to their base class.
 * Constant initialization makes them ready before any constructor of a static object can use them.
 */
#include "balance/game/messages/characters_public_model.h"
#include "balance/game/messages/inaction_tips_public_scheme.h"
#include "balance/game/messages/loading_tips_public_model.h"
#include "balance/game/messages/smart_tips_public_model.h"
#include "balance/game/messages/toasts_public_model.h"

namespace Ombrel::Tuppet {

constinit const Section<CharactersPublicScheme> CharactersSection{"characters"};
constinit const Section<InactionTipsPublicScheme> InactionTipsSection{"inactiontips"};
constinit const Section<LoadingTipsPublicScheme> LoadingTipsSection{"loadingtips"};
// Shares its key with the section above and differs by place alone, so the place must stay for the
// two to be told apart.
constinit const Section<LoadingTipsPublicScheme> LoadingTipsConfigSection{"loadingtips", SectionPlace::Config};
constinit const Section<SmartTipsPublicScheme> SmartTipsSection{"smarttips"};
// The key is spelled as the lookup needs it and does not follow the constant's name.
constinit const Section<ToastsPublicScheme> ToastsSection{"tostNotifications"};

}  // namespace Ombrel::Tuppet
