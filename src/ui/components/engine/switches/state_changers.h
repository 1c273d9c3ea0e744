// The state changers for pictures, texts, buttons and objects; base_states_change.h tells how they are used. Each
// needs its target named in the template. Those of a bool can also be listeners in a `ToggleableComponent`'s template.
#pragma once

#include "core/engine/views/view_helpers.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "ui/components/engine/switches/base_states_change.h"
#include "ui/components/engine/switches/image_material.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {

// ---- Pictures

template <class Tstate>
struct ImageChangeColors : BaseStatesChange<Tstate, Color> {
    Ref<Image> CurrentImage;

private:
    void StateChangeImplement(const Color& color) override { CurrentImage->SetColor(color); }
    STATES_CHANGE_RECORD(ImageChangeColors, (CurrentImage, "currentImage"))
};

template <class Tstate>
struct ImageChangeMaterials : BaseStatesChange<Tstate, ImageMaterial> {
    Ref<Image> CurrentImage;

private:
    void StateChangeImplement(const ImageMaterial& material) override { material.ApplyTo(*CurrentImage); }
    STATES_CHANGE_RECORD(ImageChangeMaterials, (CurrentImage, "currentImage"))
};

template <class Tstate>
struct ImageChangeSprites : BaseStatesChange<Tstate, SpriteRef> {
    Ref<Image> CurrentImage;

private:
    void StateChangeImplement(const SpriteRef& sprite) override { CurrentImage->SetSprite(sprite); }
    STATES_CHANGE_RECORD(ImageChangeSprites, (CurrentImage, "currentImage"))
};

// ---- Texts

template <class Tstate>
struct ChangeFontAssetPresset : BaseStatesChange<Tstate, TextFontSet> {
    Ref<Label> CurrentText;

private:
    void StateChangeImplement(const TextFontSet& fontSet) override { SetTextMaterial(*CurrentText, fontSet); }
    STATES_CHANGE_RECORD(ChangeFontAssetPresset, (CurrentText, "currentText"))
};

/// Its values are the names of materials in the style sheet.
template <class Tstate>
struct ChangeFontMaterialPresset : BaseStatesChange<Tstate, std::string> {
    Ref<Label> CurrentText;

private:
    void StateChangeImplement(const std::string& material) override { CurrentText->SetMaterial(material); }
    STATES_CHANGE_RECORD(ChangeFontMaterialPresset, (CurrentText, "currentText"))
};

template <class Tstate>
struct ChangeFontTextColor : BaseStatesChange<Tstate, Color> {
    Ref<Label> CurrentText;

private:
    void StateChangeImplement(const Color& color) override { CurrentText->SetColor(color); }
    STATES_CHANGE_RECORD(ChangeFontTextColor, (CurrentText, "currentText"))
};

/// Its values are the keys of texts.
template <class Tstate>
struct TextBindLocalToggleableState : BaseStatesChange<Tstate, std::string> {
    Ref<BindLocale> Binding;

private:
    void StateChangeImplement(const std::string& key) override { Binding->Localize(key); }
    STATES_CHANGE_RECORD(TextBindLocalToggleableState, (Binding, "bindLocale"))
};

// ---- Buttons and objects

template <class Tstate>
struct ButtonChangeInteraction : BaseStatesChange<Tstate, bool> {
    Ref<Button> CurrentButton;

private:
    void StateChangeImplement(const bool& isInteractable) override { CurrentButton->SetInteractable(isInteractable); }
    STATES_CHANGE_RECORD(ButtonChangeInteraction, (CurrentButton, "currentButton"))
};

/// The button can be used while the state is on.
struct ButtonToggleState : Referable, ISetState<bool> {
    Ref<Kit::Button> Button;

    void SetState(bool state, bool /*isForcibly*/ = false) override { Button->SetInteractable(state); }
};
RECORD(ButtonToggleState, (Button, "_button"))

template <class Tstate>
struct CanvasGroupAlpaChangeState : BaseStatesChange<Tstate, float> {
    Ref<OpacityGroup> CanvasGroup;

private:
    void StateChangeImplement(const float& alpha) override { CanvasGroup->SetAlpha(alpha); }
    STATES_CHANGE_RECORD(CanvasGroupAlpaChangeState, (CanvasGroup, "canvasGroup"))
};

/// An object, or null, for each state. A state touches only its own: call `ResetAllStates` first to undo the others.
template <class Tstate>
struct ViewObjectChangeActive : BaseStatesChange<Tstate, Ref<SceneObject>> {
    /// What a state makes of its object.
    bool IsActiveState = true;

    void ResetState(const Ref<SceneObject>& object) override {
        if (object) object->SetActive(!IsActiveState);
    }

private:
    void StateChangeImplement(const Ref<SceneObject>& object) override {
        if (object) object->SetActive(IsActiveState);
    }
    STATES_CHANGE_RECORD(ViewObjectChangeActive, (IsActiveState, "isActiveState"))
};

/// One object, which each state shows or hides.
template <class Tstate>
struct ViewObjectsTurningSingle : BaseStatesChange<Tstate, bool> {
    Ref<SceneObject> CurrentButton;

private:
    void StateChangeImplement(const bool& isActive) override { CurrentButton->SetActive(isActive); }
    STATES_CHANGE_RECORD(ViewObjectsTurningSingle, (CurrentButton, "currentButton"))
};

// ---- Several at once

/// Hands its value on as the state of those sub-changers whose flag is set. `Sub` makes a field of a changer's class.
template <class Tstate, class Tvalue, template <class> class Sub>
struct BaseCompositeChange : BaseStatesChange<Tstate, Tvalue> {
    bool IsChangeImageSprites = false;
    Sub<ImageChangeSprites<Tvalue>> ImageChangesSprites;
    bool IsChangeImageColors = false;
    Sub<ImageChangeColors<Tvalue>> ImageChangesColors;
    bool IsChangeButtonInteraction = false;
    Sub<ButtonChangeInteraction<Tvalue>> ButtonChange;
    bool IsViewObjectTurnSingle = false;
    Sub<ViewObjectsTurningSingle<Tvalue>> ViewObjectTurnSingle;

    /// Unless the template says otherwise, each of the first two states is handed on as it is.
    BaseCompositeChange() { this->KeysState = {static_cast<Tvalue>(0), static_cast<Tvalue>(1)}; }

private:
    void StateChangeImplement(const Tvalue& value) override {
        if (IsChangeImageSprites) HandOn(ImageChangesSprites, value);
        if (IsChangeImageColors) HandOn(ImageChangesColors, value);
        if (IsChangeButtonInteraction) HandOn(ButtonChange, value);
        if (IsViewObjectTurnSingle) HandOn(ViewObjectTurnSingle, value);
    }

    static void HandOn(ISetState<Tvalue>& changer, Tvalue value) { changer.SetState(value); }
    static void HandOn(std::ranges::range auto& changers, Tvalue value) {
        for (ISetState<Tvalue>& changer : changers) changer.SetState(value);
    }

    STATES_CHANGE_RECORD(BaseCompositeChange, (IsChangeImageSprites, "isChangeImageSprites"),
                         (ImageChangesSprites, "imageChangesSprites"), (IsChangeImageColors, "isChangeImageColors"),
                         (ImageChangesColors, "imageChangesColors"),
                         (IsChangeButtonInteraction, "isChangeButtonInteraction"), (ButtonChange, "buttonChange"),
                         (IsViewObjectTurnSingle, "isViewObjectTurnSingle"),
                         (ViewObjectTurnSingle, "viewObjectTurnSingle"))
};

template <class Changer>
using ListOfChangers = std::vector<Changer>;

/// With one sub-changer of each kind, whose states are bools.
template <class Tstate>
using ChangeStatesImplementation = BaseCompositeChange<Tstate, bool, std::type_identity_t>;

/// With a list of each kind.
template <class T>
using ChangeStatesImplementatCollection = BaseCompositeChange<T, T, ListOfChangers>;

/// Also shows a list of buttons while the state is on, at every call.
struct GroupsHideStates : ChangeStatesImplementation<bool> {
    std::vector<Ref<Button>> ButtonsToHideModeView;

    void SetState(bool setState, bool isForcibly = false) override;
};
RECORD_DERIVED(GroupsHideStates, ChangeStatesImplementation<bool>, (ButtonsToHideModeView, "_buttonsToHideModeView"))

}  // namespace Ombrel::Engine
