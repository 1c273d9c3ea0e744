#pragma once

#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {

/// The base of a window whose parameters are a `T`; `BaseWindowParams` itself will do. It calls their `OnOpened` before
/// its `AfterOpenHook`, and their `OnClose` after its `AfterCloseHook`. Its subclasses say
/// `RECORD_DERIVED(Subclass, BaseWindowController, ...)`.
template <std::derived_from<BaseWindowParams> T>
class TypedWindowController : public BaseWindowController {
public:
    using Params = T;

protected:
    /// Where the request carried another class, a `T` is made of its `SpecialOptions`; that throws when one does not
    /// fit its field.
    T& CustomParams() { return ParamsAs<T>(); }

    /// For a subclass that has more of them.
    template <std::derived_from<T> Own>
    Own& ParamsAs() {
        if (auto* own = dynamic_cast<Own*>(_params.get())) return *own;
        auto typed = std::make_shared<Own>();
        Reading reading{"SpecialOptions"};
        ReadValue<std::conditional_t<Record<Own>, Own, BaseWindowParams>>(_params->SpecialOptions, *typed, reading);
        if (!reading.Problems.empty()) throw std::runtime_error(reading.Report());
        typed->CopyBaseParams(*_params);
        _params = typed;
        return *typed;
    }

private:
    void TellOpened() final {
        if (const auto onOpened = CustomParams().OnOpened) onOpened();
    }
    void TellClosed() final {
        if (const auto onClose = CustomParams().BaseWindowParams::OnClose) onClose();
    }
};

}  // namespace Ombrel::Engine
