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
    T& CustomParams() {
        if (!dynamic_cast<T*>(_params.get())) _params = Convert(*_params);
        return static_cast<T&>(*_params);
    }

private:
    void TellOpened() final {
        if (const auto onOpened = CustomParams().OnOpened) onOpened();
    }
    void TellClosed() final {
        if (const auto onClose = CustomParams().BaseWindowParams::OnClose) onClose();
    }

    static std::shared_ptr<T> Convert(const BaseWindowParams& plain) {
        using Described = std::conditional_t<Record<T>, T, BaseWindowParams>;
        constexpr bool ReadsThemItself =
            !std::same_as<decltype(&T::CopyBaseParams), decltype(&BaseWindowParams::CopyBaseParams)>;
        if constexpr (!Record<T> && !ReadsThemItself) RefuseOwnOptions(plain.SpecialOptions, TypeOf<T>());

        auto typed = std::make_shared<T>();
        Reading reading{"SpecialOptions"};
        ReadValue<Described>(plain.SpecialOptions, *typed, reading);
        if (!reading.Problems.empty()) throw std::runtime_error(reading.Report());
        typed->CopyBaseParams(plain);
        return typed;
    }
};

}  // namespace Ombrel::Engine
