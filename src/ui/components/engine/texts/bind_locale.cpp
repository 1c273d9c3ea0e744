/*
 * Passes keys and parameters on to the label of its object, and lets a template's reference to an
 * object become a binding on the label found there.
 */
#include "ui/components/engine/texts/bind_locale.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(BindLocale)

void BindLocale::Localize(std::string_view key, const std::vector<std::string>& parameters) {
    TextMesh().SetTextKey(key, parameters);
}

// The copy matters: `Key()` refers to the label's own string, which the call is about to set.
void BindLocale::SetParams(const std::vector<std::string>& parameters) { Localize(std::string(Key()), parameters); }

Label& BindLocale::TextMesh() const {
    if (!_label) _label = Object().Get<Label>();
    return *_label;
}

}  // namespace Ombrel::Engine

namespace Ombrel::Kit {

void Codec<Ref<Engine::BindLocale>>::Read(Reader& from, Ref<Engine::BindLocale>& target) {
    const SceneObject* object = ViewLinks::Of(from).ReadObject(from);
    Label* label = object ? object->FindInChildren<Label>(Search::InactiveToo) : nullptr;
    // The binding lands on the label's object, which may lie below the named one.
    target = label ? &Engine::BindLocale::Of(*label) : nullptr;
    if (object && !label) from.Complain(Format("\"{0}\" has no Label", object->Name()));
}

}  // namespace Ombrel::Kit
