// The steps that let a character speak.
#include "balance/game/items/i_item_provider.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/tutorial/tutorial_tool_params.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "flow/game/dialogs/dialog_window_params.h"
#include "kit/base/log.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/scene_object.h"
#include "state/engine/stock/stock_interfaces.h"
#include "tutorial_steps/engine/base_tutorial_command.h"
#include "tutorial_steps/engine/window_watch.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Tuppet {
namespace {

class BaseDialogCommand : public BaseTutorialCommand {
protected:
    /// The window keeps it, and may outlive the step.
    std::function<void()> Awaiter() const {
        return [isHeard = _isHeard] { *isHeard = true; };
    }

    /// The player may read for as long as he likes. A dialog that never opens, or goes unfinished, fails the step.
    Task<int> SpeakAsync(std::string window, std::shared_ptr<BaseWindowParams> params) {
        constexpr double SecondsToOpen = 5;
        const WindowWatch watch(window, WindowWatch::Match::WholeName);
        params->Parent = _ui->Container();
        _signals->Fire(OpenWindowSignal{window, params});

        co_await Until([&] { return *_isHeard; }, SecondsToOpen);
        if (!*_isHeard) co_await Until([&] { return *_isHeard || !watch.IsOpen(); });
        if (!*_isHeard) throw std::runtime_error("Stuck while waiting for tutorial dialog");
        co_return SuccessExit();
    }

    Inject<ITutorialUIService> _ui;

private:
    std::shared_ptr<bool> _isHeard = std::make_shared<bool>(false);
};

/// One phrase in the tutorial's bubble, which stays after the step; or, without "phraseIndex", a whole dialog.
class OpenTutorialDialogWindowCommand : public BaseDialogCommand {
    Task<int> RunAsync() override {
        if (Setting("dialogId") && Setting("phraseIndex"))
            return SpeakAsync(TutorialDialogParams::WindowName,
                              std::make_shared<TutorialDialogParams>(*config, Vec2(), Awaiter()));

        const auto params = std::make_shared<DialogWindowParams>(RequiredConfig(), Awaiter());
        params->GuiContainer = _ui->GuiRect();
        return SpeakAsync(DialogWindowParams::WindowName, params);
    }
};
REGISTER_TYPE(ICommand, OpenTutorialDialogWindowCommand, "OpenTutorialDialogWindowCommand")

/// A dialog that shows the collectables in the warehouse.
class OpenCollectableItemDialogTutorialCommand : public BaseDialogCommand {
    Task<int> RunAsync() override {
        const int dialogId = Required<int>("dialogId");
        const auto isCollected = [this](const std::string& id, const ItemPublicScheme& item) {
            return item.Type == ItemType::Collectables && _stock->HasItem(id);
        };
        ItemPairs items;
        for (const std::string& id : _items->Select(isCollected)) items.emplace_back(id, _stock->TotalCount(id));
        Log::Message("Assert 1: {0}", _ui->Container().Name());

        const auto params = std::make_shared<ItemDemonstrateDialogWindowParams>(dialogId, items, Awaiter());
        params->WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
        return SpeakAsync(ItemDemonstrateDialogWindowParams::WindowName, params);
    }

    Inject<IItemProvider> _items;
    Inject<IStockModel> _stock;
};
REGISTER_TYPE(ICommand, OpenCollectableItemDialogTutorialCommand, "OpenCollectableItemDialogTutorialCommand")

}  // namespace
}  // namespace Ombrel::Tuppet
