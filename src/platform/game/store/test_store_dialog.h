#pragma once

#include "core/engine/signals/values/purchase_error_code.h"
#include "kit/base/tasks/completion.h"
#include "kit/canvas/label.h"
#include "platform/engine/system_overlay.h"

namespace Ombrel::Tuppet {

/// The dialog of the `TestStore`, in which the player chooses how a payment ends.
class TestStoreDialog : public SystemOverlay {
public:
    /// Why nothing was paid; none when it was.
    using Refusal = std::optional<PurchaseErrorCode>;

    Completion<Refusal> Ask(std::string_view productId, std::string_view price);

    void Pay() { Answer(std::nullopt); }
    void Decline() { Answer(PurchaseErrorCode::PaymentDeclined); }
    void Cancel() { Answer(PurchaseErrorCode::UserCancelled); }

private:
    void OnBackKey() override { Cancel(); }
    void Answer(Refusal refusal);

    Ref<Label> _product;
    Ref<Label> _price;
    Completion<Refusal> _answer;

    RECORD_FRIEND(TestStoreDialog);
};
RECORD(TestStoreDialog, _product, _price)

}  // namespace Ombrel::Tuppet
