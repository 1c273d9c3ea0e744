#pragma once

#include "core/engine/utility/lists.h"
#include "state/engine/base_runtime_model.h"

namespace Ombrel::Tuppet {

struct DialogManagerPrivateScheme {
    int UncompleteDialogId = 0;
    std::vector<int> WaitingDialogIds;
};
RECORD(DialogManagerPrivateScheme, UncompleteDialogId, WaitingDialogIds)

/// The dialog that was started and not finished, so that it runs again at the next start, and those that wait for their
/// turn.
class DialogManagerPrivateModel : public BaseRuntimeModel<DialogManagerPrivateScheme> {
public:
    std::string_view DataName() const override { return "dialogData"; }

    /// 0 stands for none.
    int GetUncompletedDialog() const { return Data().UncompleteDialogId; }
    void SetDialogInProgress(int id) { Set(&Scheme::UncompleteDialogId, id); }

    /// For those that the balance has dropped since they were saved.
    template <class Predicate>
    void RemoveIf(Predicate isGone) {
        if (isGone(GetUncompletedDialog())) SetDialogInProgress(0);
        if (std::erase_if(Data().WaitingDialogIds, isGone) > 0) SetKeyDirty(&Scheme::WaitingDialogIds);
    }

    /// One that runs, is unfinished or waits for its turn.
    bool HasDialog() const { return GetUncompletedDialog() != 0 || HasWaitingDialog(); }
    bool HasWaitingDialog() const { return !Data().WaitingDialogIds.empty(); }
    void AddWaitingDialog(int id) {
        Data().WaitingDialogIds.push_back(id);
        SetKeyDirty(&Scheme::WaitingDialogIds);
    }
    /// Before all others that wait.
    void QueueUncompletedDialog() {
        if (GetUncompletedDialog() == 0) return;
        Data().WaitingDialogIds.insert(Data().WaitingDialogIds.begin(), GetUncompletedDialog());
        SetKeyDirty(&Scheme::WaitingDialogIds);
        SetDialogInProgress(0);
    }
    int TakeWaitingDialog() {
        SetKeyDirty(&Scheme::WaitingDialogIds);
        return Dequeue(Data().WaitingDialogIds);
    }
};

}  // namespace Ombrel::Tuppet
