/*
 * Holds the help windows of the balance, each a title with its list of pages, and finds a window
 * by its text key.
 */
#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Engine {

struct OnboardingTipsPublicScheme {
    std::string Text;
    std::string Text2;
    /// The page's view template.
    std::string Prefab;
};
RECORD_KEYS(OnboardingTipsPublicScheme, (Text, "text"), (Text2, "text2"), (Prefab, "prefab"))

/// The pages of one help window.
struct OnboardingPublicScheme {
    std::string Title;
    // A list and not a map, so the pages keep the order in which they were read.
    std::vector<OnboardingTipsPublicScheme> Tips;
};
RECORD(OnboardingPublicScheme, Title, Tips)

using OnboardingsPublicScheme = OrderedMap<std::string, OnboardingPublicScheme>;
extern const Section<OnboardingsPublicScheme> OnboardingSection;

// `GetData` lends a pointer into the model's content: the caller does not own it and must test it
// for null before use.
class OnboardingPublicModel : public BasePublicModel<OnboardingsPublicScheme> {
public:
    OnboardingPublicModel() : BasePublicModel(OnboardingSection) {}

    /// Null for an unknown key.
    const OnboardingPublicScheme* GetData(std::string_view key) const { return Content().Find(key); }
};

}  // namespace Ombrel::Engine
