#pragma once

#include "ui/components/engine/buttons/i_till.h"
#include "ui/windows/engine/content/base_content_view.h"

namespace Ombrel::Engine {

class SpriteAtlasManager;

/// What a button asks for: an amount of one item, or a function for a price that may change without a word.
struct AskedPrice {
    AskedPrice() = default;
    AskedPrice(std::string itemId, int amount) : Shown(std::move(itemId), amount) {}
    AskedPrice(ItemPair price) : Shown(std::move(price)) {}
    template <std::invocable F>
    AskedPrice(F now) : Shown(now()), Now(std::move(now)) {}

    ItemPair Shown;
    std::function<ItemPair()> Now;
};

/// What a price buys, so that nobody pays for something else: the key of a word for the deed, which the button shows,
/// or `Bought::Shown` where the thing itself stands beside the button.
///
/// The thing's id tells one offer from the next at the same place, as in a list whose cells are used again. A word
/// needs it where the same deed is offered for one thing after another.
struct Bought {
    Bought(std::string textKey, std::string thing = {}) : TextKey(std::move(textKey)), Thing(std::move(thing)) {
        if (TextKey.empty()) throw std::logic_error("A price has to say what it buys");
    }
    Bought(const char* textKey) : Bought(std::string(textKey)) {}
    static Bought Shown(std::string thing) {
        Bought bought;
        bought.Thing = std::move(thing);
        return bought;
    }

    std::string TextKey;
    std::string Thing;

private:
    friend class BaseViewContentButton;
    Bought() = default;
};

/// A button with a price, see `Common/PriceButton`:
///
///     _speedUp->ShowPrice("speed_up:finish", {CurrencyName::Hard, price}, [this] { Farm().SpeedUp(slot); });
///
/// A tap does the deed, which asks the till for the price. The till holds it to what the button shows: where the price
/// has changed, it is shown anew and nothing is taken. A hurried tap does nothing, and neither does one for a deed that
/// cannot be done any more. Who has too little is led to the bank, or to the missing goods.
///
/// A price of zero shows as the word for free, alone.
class BaseViewContentButton : public BaseContentView {
public:
    void ShowPrice(Bought what, AskedPrice price, Deed deed);

protected:
    void AfterInitView() override;

private:
    Kit::Button* Seller() const;
    void ShowOtherPrice(Bought what, AskedPrice price, Deed deed);

    std::string _textZeroCondition = "0";

    /// Counts what was offered here, so that an answer that comes late is not taken for another offer's.
    int _offer = 0;
    ItemPair _shown;
    Inject<ITill> _till;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(BaseViewContentButton);
};
RECORD_DERIVED(BaseViewContentButton, BaseContentView, _textZeroCondition)

}  // namespace Ombrel::Engine
