#pragma once

#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Tuppet {

/// Windows/Samples/Cells: one of each kind of cell and count field, found by its name.
class CellsSample : public BaseWindowController {
protected:
    void BeforeOpenHook() override;

private:
    template <class T>
    T& Part(std::string_view name) const {
        return *Ref(Ref(Object().FindBelow(name))->Get<T>());
    }
};
RECORD_DERIVED(CellsSample, BaseWindowController)

}  // namespace Ombrel::Tuppet
