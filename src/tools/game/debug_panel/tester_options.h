#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/date_time.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/observable.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Kit {
class Container;
class Files;
class SettingsStore;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class DebugConsole;
struct DebugOptions;
class IMailService;
class ScreenShootService;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class TesterOptions;

/// A line of the debug panel: a field that can be edited, or an action with a button.
struct DebugMember {
    using Action = void (TesterOptions::*)();
    using Target =
        std::variant<Action, bool*, const bool*, Observable<bool>*, int*, std::string*, Vec2*, const ItemPair*>;

    std::string_view Category;
    std::string_view Name;
    Target Member;
    /// Called after an edit of the field.
    Action OnEdited = nullptr;
    /// For a number that chooses one of these.
    std::span<const char* const> Choices = {};
};

/// The page of the debug panel: the switches of `DebugOptions`, and actions that drive the game's own services, with
/// the fields that they take. An id goes to the service as it was typed. Nothing of it outlives the run but the address
/// for reports.
class TesterOptions {
public:
    static constexpr auto MechanicTag = "DebugOptions";
    static constexpr auto ReportToEmailKey = "ReportToEmail";

    enum class EntryType { RedOnly, Everything };

    TesterOptions();

    /// The table that the panel shows, sorted by category.
    const std::vector<DebugMember>& Members() const { return _members; }
    void Run(DebugMember::Action action);

    int Level = 0;
    std::string BoosterId;
    std::string TutorialBlockId;
    std::string ItemId;
    int ItemCount = 0;
    int QuestId = 0;
    int DialogId = 0;
    int FriendId = 0;
    std::string FriendHash;
    /// An index into `SegmentNames`.
    int Segment = 0;
    static constexpr std::array<const char*, 6> SegmentNames{"NotPaying", "Low", "Middle", "High", "Whale", "BigWhale"};
    std::string ItemIncrement;
    int ItemsCount = 1;
    std::string MechanicsTag;
    bool isAddByPiece = false;
    bool isAddUnit = false;
    std::string addRewardUnitId;
    /// In the world.
    Vec2 StartPosition{-30, 0};
    std::string GEname = "port_box_fill";
    std::string GEid = "port";
    std::string GEtype = "default";
    int GEAmount = 1;
    std::string GECraftPower;
    ItemPair GESpendItem;
    std::string GESpendItem_Key = "milk";
    int GESpendItem_Value = 1;
    ItemPair GEGetItems;
    std::string GEGetItems_Key = "xp";
    int GEGetItems_Value = 10;
    int RenovationStep = 1;
    std::string Description;
    std::string ReportToEmail;

    /// What a report holds of the log. The panel does not show it.
    EntryType ExportedEntries = EntryType::Everything;

    /// Called before a screenshot, and when it is there, so that the panel is not in the picture.
    std::function<void(bool isPanelShown)> OnScreenshot;

    void SetLevel();
    void CallRewardedAds();
    void ActivateBooster();
    void ActivateTutorial();
    void CloseTutorial();
    void SetNextDailyRewardNow();
    void CallDailyBonusWindow();
    void BeginRich();
    void AddItemToStock();
    void TakeItemFromStock();
    void ClearStock();
    void OpenQuest();
    void OpenDialog();
    void AddByHash();
    void AddById();
    void AcceptRequest();
    void CancelRequest();
    void RejectRequest();
    void Remove();
    void ChangePaymentSegment();
    void CallRewardMaterialIncrrement();
    void CallGameEvent();
    void CompleteTillRenovationStep();
    void TakeNewScreenshot();
    void SendLog();

private:
    std::vector<DebugMember> GameMembers();
    std::vector<DebugMember> PlayerMembers();
    std::vector<DebugMember> SignalMembers();
    std::vector<DebugMember> ReportMembers();
    void StoreReportToEmail();
    std::string ReportText(const std::string& time) const;
    DateTime LocalTime() const;

    template <class T>
    T& Get() const;

    Inject<Container> _container;
    Inject<Engine::DebugOptions> _options;
    Inject<SignalBus> _signals;
    Inject<SettingsStore> _settings;
    Inject<Files> _files;
    Inject<DeviceInfo> _device;
    Inject<Engine::DebugConsole> _console;
    Inject<Engine::ScreenShootService> _screenshots;
    Inject<Engine::IMailService> _mail;
    std::vector<DebugMember> _members;
    std::string _screenshotName;
};

}  // namespace Ombrel::Tuppet
