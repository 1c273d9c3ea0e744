#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/label.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

/// At the root of a page of a help window.
class BaseHelpWindowElement : public Component {
public:
    /// The key of the help, for a page that serves several.
    virtual void SetKey(const std::string& /*key*/) {}
    virtual void SetText(const std::string& textKey, const std::string& text2Key);

private:
    Ref<Label> _text;
    Ref<Label> _text2;  // may be missing

    RECORD_FRIEND(BaseHelpWindowElement);
};
RECORD(BaseHelpWindowElement, _text, _text2)

/// A page with the button that ends the tutorial's help.
class TutorialHelpWindowElement : public BaseHelpWindowElement {
public:
    /// It lasts until the page is switched off.
    void SetBigButtonAction(std::function<void()> action);

protected:
    void OnDisable() override;

private:
    Ref<Button> _bigButton;

    RECORD_FRIEND(TutorialHelpWindowElement);
};
RECORD_DERIVED(TutorialHelpWindowElement, BaseHelpWindowElement, _bigButton)

}  // namespace Ombrel::Engine
