// Watchers for a player who runs short of something: each starts the special offer that names it as its trigger.
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/currency_name.h"
#include "economy/engine/buying/bank_window_params.h"
#include "economy/engine/buying/base_buy_item_windows.h"
#include "economy/game/buying/complete_building_window_params.h"
#include "economy/game/stock/not_enough_money_window_params.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "economy/game/stock/stock_full_window_params.h"
#include "economy/game/stock/stock_service.h"
#include "features/economy/game/buying/buy_item_dialogs.h"
#include "features/economy/game/stock/stock_window_controller.h"
#include "features/town_editing/game/manage/unit_manage_window_controller.h"
#include "features/town_editing/game/zones/expansion_zone_window_controller.h"
#include "flow/game/analysis/complex_analysis_manager.h"
#include "offers/engine/specials/actions_manager.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/unit_windows.h"
#include "units/engine/zones/expansion_zone_window_params.h"

namespace Ombrel::Tuppet {

/// Such a block reports nothing and runs on; the offer's own pause keeps it from coming too often.
class BaseActionsAnalysisBlock : public BaseComplexAnalysisBlock {
protected:
    explicit BaseActionsAnalysisBlock(std::string key) : _key(std::move(key)) {}

    void Run() final {
        On<WindowOpenedSignal>([this](const auto& signal) { OnWindowOpenedSignal(signal.WindowName); });
        On<WindowClosedSignal>([this](const auto& signal) { OnWindowClosedSignal(signal.WindowName); });
        ListenToMore();
    }

    virtual void ListenToMore() {}

    virtual void OnWindowOpenedSignal(const std::string& window) = 0;
    virtual void OnWindowClosedSignal(const std::string& window) = 0;

    bool CheckBaseCondition() const { return _actions->CanStartTriggerAction(_key); }
    void StartTriggerAction() { _actions->TryStartTriggerAction(_key); }

    Inject<IWindowManager> _windows;

private:
    std::string _key;
    Inject<ActionsManager> _actions;
};

/// The warehouse is full, and the player does not enlarge it.
class NotEnoughBarnSpaceAnalysisBlock : public BaseActionsAnalysisBlock {
public:
    NotEnoughBarnSpaceAnalysisBlock() : BaseActionsAnalysisBlock("NotEnoughBarnSpaceAnalysisBlock") {}

private:
    void OnWindowOpenedSignal(const std::string&) override {
        if (CheckBaseCondition()) _stockFull = _windows->GetOpenWindow<StockFullWindowController>();
    }

    void OnWindowClosedSignal(const std::string& window) override {
        const bool isLeft = window == StockFullWindowParams::WindowName && _stockFull && !_stockFull->UpgradeSelected;
        if ((isLeft || window == BuyItemDialogParams::UpgradeStockWindow) && _capacity->IsStockFull())
            StartTriggerAction();
    }

    Ref<StockFullWindowController> _stockFull;
    Inject<StockCapacityService> _capacity;
};
ANALYSIS_BLOCK(NotEnoughBarnSpaceAnalysisBlock)

/// The player has chosen a building, and cannot pay for it.
class NotEnoughCoinsToBuildAnalysisBlock : public BaseActionsAnalysisBlock {
public:
    NotEnoughCoinsToBuildAnalysisBlock() : BaseActionsAnalysisBlock("NotEnoughCoinsToBuildAnalysisBlock") {}

private:
    void ListenToMore() override {
        // The last coins may just have gone into the building.
        On<GameEventSignal>([this](const GameEventSignal& event) {
            if (event.Eventname == BaseGameEvents::UnitBought) _price.clear();
        });
    }

    void OnWindowOpenedSignal(const std::string& window) override {
        if (window != UnitManageWindowParams::WindowName) return;
        // When the window closes, it has let go of the unit.
        auto* manage = _windows->GetOpenWindow<UnitManageWindowController>();
        _price = manage ? manage->OpenPrice() : ItemPairs();
    }

    void OnWindowClosedSignal(const std::string& window) override {
        if (window == UnitManageWindowParams::WindowName && !_stock->HasItems(std::exchange(_price, {})))
            StartTriggerAction();
    }

    ItemPairs _price;
    Inject<StockService> _stock;
};
ANALYSIS_BLOCK(NotEnoughCoinsToBuildAnalysisBlock)

/// A building waits for materials that the player does not buy.
class NotEnoughResourcesToCompleteBuildAnalysisBlock : public BaseActionsAnalysisBlock {
public:
    NotEnoughResourcesToCompleteBuildAnalysisBlock()
        : BaseActionsAnalysisBlock("NotEnoughResourcesToCompleteBuildAnalysisBlock") {}

private:
    void OnWindowOpenedSignal(const std::string& window) override {
        if (window != CompleteBuildingWindowParams::WindowName || !CheckBaseCondition()) return;
        _dialog = _windows->GetOpenWindow<CompleteBuildingWindowController>();
        if (_dialog && _dialog->HasRequiredItems()) _dialog = nullptr;
    }

    void OnWindowClosedSignal(const std::string& window) override {
        if (window == CompleteBuildingWindowParams::WindowName && _dialog && !_dialog->BuyWasCompleted)
            StartTriggerAction();
    }

    /// Null while nothing was missing as it opened.
    Ref<CompleteBuildingWindowController> _dialog;
};
ANALYSIS_BLOCK(NotEnoughResourcesToCompleteBuildAnalysisBlock)

/// The player lacks something for new land. Who goes to the bank for it is asked again afterwards.
class NotEnoughResourcesToOpenTerritoriesAnalysisBlock : public BaseActionsAnalysisBlock {
public:
    NotEnoughResourcesToOpenTerritoriesAnalysisBlock()
        : BaseActionsAnalysisBlock("NotEnoughResourcesToOpenTerritoriesAnalysisBlock") {}

private:
    void ListenToMore() override {
        On<OpenGameZoneBeginsSignal>([this] { _costData.clear(); });
    }

    void OnWindowOpenedSignal(const std::string& window) override {
        if (window != ExpansionZoneWindowParams::WindowName || !_costData.empty()) return;
        _expansion = _windows->GetOpenWindow<ExpansionZoneWindowController>();
        if (_expansion) _costData = _expansion->CostData();
    }

    void OnWindowClosedSignal(const std::string& window) override {
        if (_costData.empty()) return;
        const bool isLeft =
            window == ExpansionZoneWindowParams::WindowName && _expansion && !_expansion->ExpansionSelected;
        if (!isLeft && window != BankWindowParams::WindowName && window != NotEnoughMoneyWindowParams::WindowName)
            return;
        // Who has it all by now is no longer short of it, whatever he spends later.
        if (HasEnoughSoft() && HasEnoughResources()) return _costData.clear();
        if (!CheckBaseCondition()) return;
        _expansion = nullptr;
        _costData.clear();
        StartTriggerAction();
    }

    bool HasEnoughSoft() const {
        const auto soft = std::ranges::find(_costData, CurrencyName::Soft, &ItemPair::first);
        return soft == _costData.end() || _stock->TotalCount(soft->first) >= soft->second;
    }

    /// What costs nothing to buy is no shortage.
    bool HasEnoughResources() const {
        ItemPairs missing;
        for (const auto& [id, need] : _costData)
            if (const int held = _stock->TotalCount(id); id != CurrencyName::Soft && held < need)
                missing.emplace_back(id, need - held);
        const ItemPairs price = _stock->CalculateBundlePrice(missing).Totals;
        return std::ranges::all_of(price, [](const ItemPair& total) { return total.second < 1; });
    }

    Ref<ExpansionZoneWindowController> _expansion;
    ItemPairs _costData;
    Inject<StockService> _stock;
};
ANALYSIS_BLOCK(NotEnoughResourcesToOpenTerritoriesAnalysisBlock)

}  // namespace Ombrel::Tuppet
