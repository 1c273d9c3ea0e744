#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/windows/engine/elements/small_elements.h"

namespace Ombrel::Tuppet {

/// One required item of a dialog: how many the player has and needs, and buttons to buy or to find the rest.
class BuyItemDialogElement : public BaseBuyItemDialogElement {
public:
    using SearchAction = std::function<void(const std::string& id)>;

    /// 0 when nothing is missing.
    int Cost = 0;

    /// Without `search` there is no search button.
    void Initialize(const Params& params, const SearchAction& search);
    void DisableBuyButton() {
        if (_buyButton) _buyButton->Object().SetActive(false);
    }

protected:
    virtual void ShowCounts(const Params& params, const SearchAction& search);

    Ref<Label> _counter;
    Ref<Button> _searchButton;

private:
    Ref<Image> _icon;
    Ref<Button> _touchArea;
    Ref<BaseViewContentButton> _buyButton;
    Ref<SceneObject> _checkMark;

    RECORD_FRIEND(BuyItemDialogElement);
};
RECORD(BuyItemDialogElement, _counter, _icon, _touchArea, _buyButton, _searchButton, _checkMark)

/// Shows only the picture and the count, and a search button where the caller has a search of its own.
class BuyNotEnoughItemDialogElement : public BuyItemDialogElement {
private:
    void ShowCounts(const Params& params, const SearchAction& search) override;
};
RECORD_DERIVED(BuyNotEnoughItemDialogElement, BuyItemDialogElement)

}  // namespace Ombrel::Tuppet
