// The steps of a search that are its own. `FindUnitService` joins them with those of the camera and the tap.
#pragma once

#include "balance/game/units/unit_public_scheme.h"
#include "core/engine/i_command.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {

/// Closes all windows and asks for the shop at a unit's card. It does not wait for that.
class ShowUnitOnShopCommand : public ICommand {
public:
    ShowUnitOnShopCommand(std::string unitId, UnitType type, bool isFocused)
        : _unitId(std::move(unitId)), _type(type), _isFocused(isFocused) {}

    Task<> LaunchAsync() override;

private:
    std::string _unitId;
    UnitType _type;
    bool _isFocused;
    Inject<SignalBus> _signals;
};

/// Says why nothing can be shown: usually, that what the player looks for can't be built.
class ShowUnitTipsCommand : public ICommand {
public:
    explicit ShowUnitTipsCommand(std::string key = "shop:cannot_be_built") : _key(std::move(key)) {}

    Task<> LaunchAsync() override;

private:
    std::string _key;
    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
};

/// Has the next open window that is a `T` point at a product. A tap does not always bring one, as on a field that is
/// still growing, so the command gives up after a while and lets the queue go on.
template <class T>
class HighlightFoundProductItemCommand : public ICommand {
public:
    /// `skipped` does not count until it has closed. One view serves all workshops, so it may well come back.
    explicit HighlightFoundProductItemCommand(std::string productId, Ref<IWindowController> skipped = nullptr)
        : _productId(std::move(productId)), _skipped(std::move(skipped)) {}

    Task<> LaunchAsync() override {
        constexpr double PatienceSeconds = 3;
        const auto isThere = [this] {
            if (_skipped && _skipped->State() != WindowStatesEnum::Opened) _skipped = nullptr;
            const auto* window = dynamic_cast<IWindowController*>(_windows->GetOpenWindow<T>(_skipped.Get()));
            return window && window->State() == WindowStatesEnum::Opened;
        };
        co_await Until(isThere, PatienceSeconds);
        if (isThere()) _signals->Fire(HighlightFoundProductItemSignal{_productId});
    }

private:
    std::string _productId;
    Ref<IWindowController> _skipped;
    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
};

}  // namespace Ombrel::Tuppet
