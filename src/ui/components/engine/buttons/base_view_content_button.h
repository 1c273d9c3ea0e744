#pragma once

#include "ui/windows/engine/content/base_content_view.h"

namespace Ombrel::Engine {

/// A button with a price, see `Common/PriceButton`. A price of zero shows as the word for free, alone.
class BaseViewContentButton : public BaseContentView {
public:
    /// The usual content: an amount with its currency's icon, after the text of `infoKey` if there is one.
    void ShowPrice(int amount, SpriteRef currency, std::function<void()> onClick, std::string infoKey = {});

protected:
    void AfterInitView() override;

private:
    std::string _textZeroCondition = "0";

    RECORD_FRIEND(BaseViewContentButton);
};
RECORD_DERIVED(BaseViewContentButton, BaseContentView, _textZeroCondition)

}  // namespace Ombrel::Engine
