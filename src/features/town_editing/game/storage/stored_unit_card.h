#pragma once

#include "ui/windows/engine/elements/base_shop_unit_scroll_elements.h"

namespace Ombrel::Tuppet {

/// The units of one kind that are off the map. A tap places one.
class StoredUnitCard : public BaseShopUnitScrollElements {
public:
    struct Params : BaseParams {
        std::string Id;
        int Count = 0;
    };

    void UpdateComponents() override;

private:
    Ref<Label> _countText;

    RECORD_FRIEND(StoredUnitCard);
};
RECORD_DERIVED(StoredUnitCard, BaseShopUnitScrollElements, _countText)

}  // namespace Ombrel::Tuppet
