#include "platform/game/store/test_store_dialog.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(TestStoreDialog, Pay, Decline, Cancel)

Completion<TestStoreDialog::Refusal> TestStoreDialog::Ask(std::string_view productId, std::string_view price) {
    _product->SetText(productId);
    _price->SetText(price);
    return _answer;
}

void TestStoreDialog::Answer(Refusal refusal) {
    Object().Destroy();
    _answer.Set(refusal);
}

}  // namespace Ombrel::Tuppet
