#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/engine/ui_tutorial_target.h"

namespace Ombrel::Engine {

/// What an item view shows.
struct ViewData {
    SpriteRef Sprite;
    /// The keys of title and description, then the count as it is to be shown.
    std::array<std::string, 3> Texts;
    /// What a tap does; may be empty.
    std::function<void()> OnCommunicate;
};

class IViewDataProviderable {
public:
    virtual void SetViewData(ViewData viewData) = 0;
    virtual const ViewData& GetViewData() const = 0;

protected:
    ~IViewDataProviderable() = default;
};

/// An item's icon, and of title, description, count and button whichever its template has.
class SimpleItemViewComponent : public Component, public IViewDataProviderable, public IUITutorialTarget {
public:
    void Setup(SpriteRef icon, std::string count, std::string titleKey = {}, std::string descriptionKey = {});
    void SetViewData(ViewData viewData) override;
    const ViewData& GetViewData() const override { return _viewData; }

    /// Becomes the button's only listener.
    void SetupAction(std::function<void()> action);
    void SetColor(Color color) { _itemIcon->SetColor(color); }

    /// "FilledItem" while the icon is in full colour, so that a tutorial finds what was collected; else its name.
    std::string Key() const override;
    Action OnClick() override { return ClickOn(_button); }

private:
    Ref<Image> _itemIcon;
    Ref<BindLocale> _titleText;
    Ref<BindLocale> _descriptionText;
    Ref<Label> _countText;
    Ref<Button> _button;
    bool _isInteractableDependActionFill = false;  // the button can only be used while there is an action

    ViewData _viewData;

    RECORD_FRIEND(SimpleItemViewComponent);
};
RECORD(SimpleItemViewComponent, _itemIcon, _titleText, _descriptionText, _countText, _button,
       _isInteractableDependActionFill)

}  // namespace Ombrel::Engine
