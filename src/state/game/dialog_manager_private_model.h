#pragma once

#include "state/engine/base_runtime_model.h"

namespace Ombrel::Tuppet {

struct DialogManagerPrivateScheme {
    int UncompleteDialogId = 0;
};
RECORD(DialogManagerPrivateScheme, UncompleteDialogId)

/// The dialog that was started and not finished, so that it runs again at the next start.
class DialogManagerPrivateModel : public BaseRuntimeModel<DialogManagerPrivateScheme> {
public:
    std::string_view DataName() const override { return "dialogData"; }

    /// 0 stands for none.
    int GetUncompletedDialog() const { return Data().UncompleteDialogId; }
    void SetDialogInProgress(int id) { Set(&Scheme::UncompleteDialogId, id); }
};

}  // namespace Ombrel::Tuppet
