#pragma once

#include "kit/base/date_time.h"
#include "kit/canvas/label.h"
#include "ui/windows/engine/controllers/base_connection_windows.h"
#include "ui/windows/engine/controllers/confirm_replace_sub_window.h"

namespace Ombrel::Engine {
class BasePlayerModel;
class IStockModel;
class TimeManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// One of the two towns between which the player chooses.
class ProgressPanel : public Component {
public:
    /// `lastVisit` is in the device's time zone.
    void SetView(std::string_view name, DateTime lastVisit, int coins, int bucks, int level, int xp);
    void SubscribeOnSelect(std::function<void()> callback) { _selectButton->AddListener(std::move(callback)); }

private:
    Ref<Label> _nameText, _lastVisitText, _coinsText, _bucksText, _levelText, _xpText;
    Ref<Button> _selectButton;
    /// They appear one after the other, as the town rises.
    std::vector<Ref<SceneObject>> _buildings;

    RECORD_FRIEND(ProgressPanel);
};
RECORD_KEYS(ProgressPanel, (_nameText, "nameText"), (_lastVisitText, "lastVisitText"), (_coinsText, "coinsText"),
            (_bucksText, "bucksText"), (_levelText, "levelText"), (_xpText, "xpText"), (_selectButton, "selectButton"),
            (_buildings, "buildings"))

/// Lets the player keep the town on this device or take the one from the server. A choice counts once it is confirmed.
/// Whoever wants neither of them to go leaves, and is signed out again.
class ReplaceProgressWindowController : public BaseReplaceProgressWindowController {
public:
    void Initialize() override;
    void KeepBoth();
    void OnBackKey() override;

protected:
    void BeforeOpenHook() override;

private:
    void ShowCurrent();
    void ShowRemote();
    Task<> AskToConfirm(std::function<void()> onConfirmed, std::string descriptionKey);
    Task<> ReturnToChoice();

    Ref<ProgressPanel> _current;
    Ref<ProgressPanel> _remote;
    Ref<ConfirmReplaceSubWindow> _confirmSubWindow;
    Ref<Label> _confirmDescription;
    std::string _confirmCurrentKey;
    std::string _confirmRemoteKey;

    Inject<BasePlayerModel> _basePlayerModel;
    Inject<IStockModel> _stockModel;
    Inject<TimeManager> _timeManager;

    RECORD_FRIEND(ReplaceProgressWindowController);
};
RECORD_DERIVED(ReplaceProgressWindowController, BaseWindowController, (_current, "current"), (_remote, "remote"),
               (_confirmSubWindow, "confirmSubWindow"), (_confirmDescription, "confirmDescryption"),
               (_confirmCurrentKey, "confirmCurrentDescryptionKey"), (_confirmRemoteKey, "confirmRemoteDescryptionKey"))

}  // namespace Ombrel::Tuppet
