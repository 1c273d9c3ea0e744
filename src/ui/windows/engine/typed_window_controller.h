#pragma once

#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {

/// Throws `std::logic_error` when a script's options hold more than every window understands.
void RefuseOwnOptions(const Value::Map& options, TypeId paramsType);

/// The base of a window whose parameters are a `T`; `BaseWindowParams` itself will do. It calls their `OnOpened` before
/// its `AfterOpenHook`, and their `OnClose` after its `AfterCloseHook`. Its subclasses say
/// `RECORD_DERIVED(Subclass, BaseWindowController, ...)`.
template <std::derived_from<BaseWindowParams> T>
class TypedWindowController : public BaseWindowController {
public:
    using Params = T;

protected:
    /// Where the request carried another class, a `T` is made of its `SpecialOptions`; that throws when one does not
    /// fit its field, and when `T` has no way to read them.
    T& CustomParams() { return ParamsAs<T>(); }

    /// For a subclass that has more of them.
    template <std::derived_from<T> Own>
    Own& ParamsAs() {
        if (!dynamic_cast<Own*>(_params.get())) _params = Convert<Own>(*_params);
        return static_cast<Own&>(*_params);
    }

private:
    void TellOpened() final {
        if (const auto onOpened = CustomParams().OnOpened) onOpened();
    }
    void TellClosed() final {
        if (const auto onClose = CustomParams().BaseWindowParams::OnClose) onClose();
    }

    template <class Own>
    static std::shared_ptr<Own> Convert(const BaseWindowParams& plain) {
        using Described = std::conditional_t<Record<Own>, Own, BaseWindowParams>;
        constexpr bool ReadsThemItself =
            !std::same_as<decltype(&Own::CopyBaseParams), decltype(&BaseWindowParams::CopyBaseParams)>;
        if constexpr (!Record<Own> && !ReadsThemItself) RefuseOwnOptions(plain.SpecialOptions, TypeOf<Own>());

        auto typed = std::make_shared<Own>();
        Reading reading{"SpecialOptions"};
        ReadValue<Described>(plain.SpecialOptions, *typed, reading);
        if (!reading.Problems.empty()) throw std::runtime_error(reading.Report());
        typed->CopyBaseParams(plain);
        return typed;
    }
};

}  // namespace Ombrel::Engine
