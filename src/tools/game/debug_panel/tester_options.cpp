/*
 * Turns typed values into calls on the game's services. The constructor builds one table of lines
 * that point at fields of this object, at the shared `DebugOptions` and at actions; an edit
 * through such a pointer changes the value in place, and `Run` calls an action, which reads the
 * fields as they are at that moment. Some actions call a service directly, others fire a signal
 * and leave the work to its listeners. A report is made in two steps that share `_screenshotName`:
 * a screenshot, if one is wanted, has to be taken before the log is sent.
 */
#include "tools/game/debug_panel/tester_options.h"

#include "balance/engine/i_base_item_provider.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/boosters/boosters_manager.h"
#include "flow/engine/daily_bonus/daily_bonus_manager.h"
#include "flow/engine/friends/friends_socket_request.h"
#include "flow/engine/quests/i_quests_manager.h"
#include "flow/engine/tutorial/tutorial_manager.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/device/device_info.h"
#include "kit/device/settings_store.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "net/engine/auth/auth_service.h"
#include "offers/game/bank/payments_manager.h"
#include "platform/engine/ads/i_ads_adapter.h"
#include "platform/engine/store/i_purchase_manager.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/town/units_model.h"
#include "tools/engine/report/base_mail_service.h"
#include "tools/engine/report/debug_console.h"
#include "tools/engine/report/report_files.h"
#include "tools/engine/report/screen_shoot_service.h"
#include "tools/game/debug_panel/renovation_shortcut.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

// Looks the service up at each call and keeps no reference, so constructing the page asks for none
// of the services that the actions need.
template <class T>
T& TesterOptions::Get() const {
    return _container->Get<T>();
}

// The table keeps raw pointers to members of this object, so the object has to stay at its
// address: the lines of a copy would still edit the fields of the first one.
TesterOptions::TesterOptions() {
    ReportToEmail = _settings->GetString(ReportToEmailKey);
    // The order here is the order of the table. A category has its lines within one group and side
    // by side, and a new line should keep to that.
    for (const auto& members : {GameMembers(), PlayerMembers(), SignalMembers(), ReportMembers()})
        std::ranges::copy(members, std::back_inserter(_members));
}

// These lines point into the shared `DebugOptions`, so a switch takes effect without any copying
// back. `std::as_const` selects the `const bool*` alternative of the target, which gives the panel
// a value to show but not to change. `Segment` is a plain int whose choices come from
// `SegmentNames`.
std::vector<DebugMember> TesterOptions::GameMembers() {
    DebugOptions& game = *_options;
    return {
        {"Admin", "ShowIds", &game.ShowIds},
        {"Admin", "ShowLocaleKey", &game.ShowLocaleKey},
        {"Admin", "ExtendedLogHTTP", &game.ExtendedLogHTTP},
        {"Admin", "ExtendedLogEvents", &game.ExtendedLogEvents},
        {"Admin", "ExtendedLogAnalytics", &game.ExtendedLogAnalytics},
        {"Map management", "GoodMode", &game.GoodMode},
        {"Level", "Level", &Level},
        {"Level", "SetLevel", &TesterOptions::SetLevel},
        {"ADS", "BypassRewardedAD", &std::as_const(game).BypassRewardedAD},
        {"ADS", "CallRewardedAds", &TesterOptions::CallRewardedAds},
        {"Payments", "Segment", &Segment, nullptr, SegmentNames},
        {"Payments", "IgnoreTimeouts", &game.IgnoreTimeouts},
        {"Payments", "ForceLowerSegment", &game.ForceLowerSegment},
        {"Payments", "ChangePaymentSegment", &TesterOptions::ChangePaymentSegment},
    };
}

// Actions of one category share its fields: `ItemId` and `ItemCount` serve both adding and taking,
// and `FriendId` serves every friend action but `AddByHash`.
std::vector<DebugMember> TesterOptions::PlayerMembers() {
    return {
        {"Boosters", "BoosterId", &BoosterId},
        {"Boosters", "ActivateBooster", &TesterOptions::ActivateBooster},
        {"Tutorial", "TutorialBlockId", &TutorialBlockId},
        {"Tutorial", "ActivateTutorial", &TesterOptions::ActivateTutorial},
        {"Tutorial", "CloseTutorial", &TesterOptions::CloseTutorial},
        {"DailyBonus", "SetNextDailyRewardNow", &TesterOptions::SetNextDailyRewardNow},
        {"DailyBonus", "CallDailyBonusWindow", &TesterOptions::CallDailyBonusWindow},
        {"BeginRich", "BeginRich", &TesterOptions::BeginRich},
        {"Stock", "ItemId", &ItemId},
        {"Stock", "ItemCount", &ItemCount},
        {"Stock", "AddItemToStock", &TesterOptions::AddItemToStock},
        {"Stock", "TakeItemFromStock", &TesterOptions::TakeItemFromStock},
        {"Stock", "ClearStock", &TesterOptions::ClearStock},
        {"Quests", "QuestId", &QuestId},
        {"Quests", "OpenQuest", &TesterOptions::OpenQuest},
        {"Dialogs", "DialogId", &DialogId},
        {"Dialogs", "OpenDialog", &TesterOptions::OpenDialog},
        {"Friends", "FriendId", &FriendId},
        {"Friends", "FriendHash", &FriendHash},
        {"Friends", "AddByHash", &TesterOptions::AddByHash},
        {"Friends", "AddById", &TesterOptions::AddById},
        {"Friends", "AcceptRequest", &TesterOptions::AcceptRequest},
        {"Friends", "CancelRequest", &TesterOptions::CancelRequest},
        {"Friends", "RejectRequest", &TesterOptions::RejectRequest},
        {"Friends", "Remove", &TesterOptions::Remove},
    };
}

// `GESpendItem` and `GEGetItems` are listed as const because they are results: `CallGameEvent`
// fills them from the `_Key` and `_Value` fields, which are the ones to edit. Until its first call
// they do not reflect what those fields hold.
std::vector<DebugMember> TesterOptions::SignalMembers() {
    return {
        {"RewardMaterial", "ItemIncrement", &ItemIncrement},
        {"RewardMaterial", "ItemsCount", &ItemsCount},
        {"RewardMaterial", "MechanicsTag", &MechanicsTag},
        {"RewardMaterial", "isAddByPiece", &isAddByPiece},
        {"RewardMaterial", "isAddUnit", &isAddUnit},
        {"RewardMaterial", "addRewardUnitId", &addRewardUnitId},
        {"RewardMaterial", "StartPosition", &StartPosition},
        {"RewardMaterial", "CallRewardMaterialIncrrement", &TesterOptions::CallRewardMaterialIncrrement},
        {"GameEvents", "GEname", &GEname},
        {"GameEvents", "GEid", &GEid},
        {"GameEvents", "GEtype", &GEtype},
        {"GameEvents", "GEAmount", &GEAmount},
        {"GameEvents", "GECraftPower", &GECraftPower},
        {"GameEvents", "GESpendItem", &std::as_const(GESpendItem)},
        {"GameEvents", "GESpendItem_Key", &GESpendItem_Key},
        {"GameEvents", "GESpendItem_Value", &GESpendItem_Value},
        {"GameEvents", "GEGetItems", &std::as_const(GEGetItems)},
        {"GameEvents", "GEGetItems_Key", &GEGetItems_Key},
        {"GameEvents", "GEGetItems_Value", &GEGetItems_Value},
        {"GameEvents", "CallGameEvent", &TesterOptions::CallGameEvent},
        {"Renovation", "RenovationStep", &RenovationStep},
        {"Renovation", "CompleteTillRenovationStep", &TesterOptions::CompleteTillRenovationStep},
    };
}

// `ReportToEmail` is the one field of the table with an `OnEdited` action, which is what carries
// it over to the next run.
std::vector<DebugMember> TesterOptions::ReportMembers() {
    return {
        {"Report", "Description", &Description},
        {"Report", "ReportToEmail", &ReportToEmail, &TesterOptions::StoreReportToEmail},
        {"Report", "TakeNewScreenshot", &TesterOptions::TakeNewScreenshot},
        {"Report", "SendLog", &TesterOptions::SendLog},
    };
}

// Actions are called through here rather than directly, so that they run inside `Guarded`, with a
// message for the case of failure.
void TesterOptions::Run(DebugMember::Action action) {
    Guarded("The action of the debug panel failed", [&] { (this->*action)(); });
}

// ---- The player

void TesterOptions::SetLevel() {
    // A town without a level counts as unreadable and would never be saved again.
    if (Level < 1) return Log::Error("A player's level is 1 or more, not {0}", Level);
    // The model is changed before the signal goes out, and the signal carries the level read back
    // from the model. It is fired whatever the level was before, so going from 20 down to 5 also
    // sends a `LevelUpSignal`.
    auto& player = Get<BasePlayerModel>();
    player.SetLevel(Level);
    _signals->Fire(LevelUpSignal{player.Level()});
}

// The callbacks only write to the log, so this grants no reward itself. They capture nothing and
// may therefore run after this page is gone.
void TesterOptions::CallRewardedAds() {
    const bool isShown = Get<IAdsAdapter>().ShowRewarded(
        "test", [] { Log::Message("Rewarded ad Success"); }, [] { Log::Message("Rewarded ad Complete"); },
        [] { Log::Error("Rewarded ad FAIL"); });
    if (!isShown) Log::Message("No rewarded ad is ready");
}

void TesterOptions::ActivateBooster() {
    if (!BoosterId.empty()) Get<IBoosterManager>().BuyAndActivate(BoosterId, true);
}

// The moment of the next reward becomes the present one, by the `TimeManager`'s local clock, which
// leaves no time to wait.
void TesterOptions::SetNextDailyRewardNow() {
    Get<BasePlayerModel>().SetTimeMomentToNextDailyReward(Get<TimeManager>().LocalTime());
}

void TesterOptions::CallDailyBonusWindow() { Get<DailyBonusManager>().CallDailyRewardWindow(); }

// The segment is not written anywhere directly: it is meant to follow from a purchase. `Products`
// runs parallel to `SegmentNames`, so both must keep the same order and length; `Segment` 3,
// "High", buys "bucks_4".
void TesterOptions::ChangePaymentSegment() {
    // The bank has a pack at a price within each segment but the first.
    static constexpr std::array Products{"", "bucks_1", "bucks_3", "bucks_4", "bucks_5", "bucks_6"};
    // Index 0 never reaches the array, and `at` throws for an index past its end.
    if (Segment > 0) return Get<IPurchaseManager>().Purchase(Products.at(Segment));
    // The first segment has no pack to buy, so the player's payments are forgotten instead, and
    // only with `ForceLowerSegment` on. Without it nothing happens.
    if (_options->ForceLowerSegment) Get<PaymentsManager>().ForgetPlayer();
}

// ---- The stock

void TesterOptions::BeginRich() { Get<IStockModel>().AddItems({{"bucks", 1000}, {"coins", 100'000}}, MechanicTag); }

void TesterOptions::AddItemToStock() { Get<IStockModel>().AddItem(ItemId, ItemCount, MechanicTag); }

void TesterOptions::TakeItemFromStock() { Get<IStockModel>().TakeItem(ItemId, ItemCount, MechanicTag); }

void TesterOptions::ClearStock() {
    // A copy, because the loop takes items out of the very stock that it lists.
    const OrderedMap<std::string, int> items = Get<IStockModelForService>().Items();
    // Takes the full count of each item that the stock view shows; the others stay with the
    // player.
    for (const auto& [id, count] : items)
        if (Get<IBaseItemProvider>().IsViewInStock(id)) Get<IStockModel>().TakeItem(id, count, MechanicTag);
}

// ---- The story

void TesterOptions::ActivateTutorial() {
    if (!TutorialBlockId.empty()) _signals->Fire(StartTutorialSignal{TutorialBlockId});
}

void TesterOptions::CloseTutorial() { Get<TutorialManager>().CloseActiveTutorial(); }

void TesterOptions::OpenQuest() { Get<IQuestsManager>().OpenQuest(QuestId); }

// Unlike a quest, a dialog is asked for by a signal, so it opens only if something listens.
void TesterOptions::OpenDialog() { _signals->Fire(OpenDialogSignal{DialogId}); }

void TesterOptions::CompleteTillRenovationStep() { CompleteRenovationTill(RenovationStep); }

// ---- Friends

void TesterOptions::AddByHash() { Get<FriendsSocketRequest>().SendRequestByHash(FriendHash); }
// This action and the four below read the same `FriendId`.
void TesterOptions::AddById() { Get<FriendsSocketRequest>().SendRequest(FriendId); }
void TesterOptions::AcceptRequest() { Get<FriendsSocketRequest>().AcceptRequest(FriendId); }
void TesterOptions::CancelRequest() { Get<FriendsSocketRequest>().CancelRequest(FriendId); }
void TesterOptions::RejectRequest() { Get<FriendsSocketRequest>().RejectRequest(FriendId); }
void TesterOptions::Remove() { Get<FriendsSocketRequest>().RemoveFriend(FriendId); }

// ---- Signals made by hand

void TesterOptions::CallRewardMaterialIncrrement() {
    // The tag here is the typed `MechanicsTag`, not the constant `MechanicTag` that marks the
    // panel's own changes to the stock.
    RewardSignal reward(ItemIncrement, ItemsCount, MechanicsTag);
    // `StartPosition` is in the world while the signal is given a place on the screen. With no
    // main camera it cannot be converted, and the signal goes out without a position.
    if (const Camera* camera = Get<Stage>().GetScenery().MainCamera())
        reward.AddPosition(camera->WorldToScreen(StartPosition));
    if (isAddByPiece) reward.AddByPiece();
    // The unit is created only when asked for, and before the signal is fired, so that listeners
    // receive it with the reward.
    if (isAddUnit) reward.AddRewarUnit(Get<UnitsManager>().UnitsModel().Create(addRewardUnitId, 0));
    _signals->Fire(reward);
}

// With the starting values this fires "port_box_fill" with the id "port", 1 "milk" spent, 10 "xp"
// gained and the type "default".
void TesterOptions::CallGameEvent() {
    GESpendItem = {GESpendItem_Key, GESpendItem_Value};
    GEGetItems = {GEGetItems_Key, GEGetItems_Value};
    GameEventSignal event(GEname);
    event.Add(EventParams::ID, GEid);
    event.Add(EventParams::ItemsSpent, ItemPairs{GESpendItem});
    event.Add(EventParams::ItemsGet, ItemPairs{GEGetItems});
    if (!GEtype.empty()) event.Add(EventParams::Type, GEtype);
    // The amount travels only together with a craft power: while `GECraftPower` is empty,
    // `GEAmount` is left out of the event.
    if (!GECraftPower.empty()) event.Add(EventParams::Amount, GEAmount).Add(EventParams::CraftPower, GECraftPower);
    _signals->Fire(event);
}

// ---- Reports

DateTime TesterOptions::LocalTime() const { return Get<TimeManager>().LocalDateTime(); }

// Writes under the key that the constructor reads.
void TesterOptions::StoreReportToEmail() { _settings->SetString(ReportToEmailKey, ReportToEmail); }

// The name is kept for `SendLog`, which looks for the picture under `ReportFolderName`, so the
// screenshot service has to save there. A newer screenshot replaces the name, and sending does not
// clear it.
void TesterOptions::TakeNewScreenshot() {
    _screenshotName = ReportFileTime(LocalTime()) + ".png";
    if (OnScreenshot) OnScreenshot(false);
    // The callback uses `this`, so the page must live until the picture is done. It brings back
    // the panel that was hidden just above.
    _screenshots->MakeScreenShoot(_screenshotName, [this] {
        if (OnScreenshot) OnScreenshot(true);
    });
}

void TesterOptions::SendLog() {
    if (ReportToEmail.empty()) return Log::Error("{0} :: SendLog() - email is empty", MechanicTag);

    const Path folder = _device->DataFolder / ReportFolderName;
    // One moment in two forms: this text heads the report and goes with the mail, while
    // `ReportFileTime` gives the form used in file names.
    const std::string time = ReportTimeText(LocalTime());
    const Path logFile = folder / ("console_" + ReportFileTime(LocalTime()) + ".txt");
    // A failed write is logged and does not stop the sending.
    if (const Result<> written = _files->Write(logFile, ReportText(time)); !written)
        Log::Error("Error in writing txt file. Maybe you are clicking too often ({0})", written.error());

    std::vector<Path> attachments{logFile};
    if (!_screenshotName.empty()) attachments.push_back(folder / _screenshotName);
    _mail->SendAsync({ReportToEmail, std::move(attachments), time, Description});
}

// `TryGet` allows for a container without an `AuthService`, so a report can also be made before
// the player is authorized; the UID is then left blank.
std::string TesterOptions::ReportText(const std::string& time) const {
    const auto* account = _container->TryGet<AuthService>();
    const std::string player = account && account->IsAuthorized() ? std::to_string(account->UserId()) : "";
    std::string text = Format("{0}\nDevice: {1}\nVersion: {2}\nServerTime: {3}\nUID:{4}\n", time, _device->Model,
                              _device->AppVersion, FrameLoop::Current().RealTime(), player);
    text += "Description: " + Description + " \n\n";
    // `RedOnly` keeps `Error` and whatever ranks above it, which relies on the order of the
    // `LogLevel` values. An entry with a count of 3 ends in "(3)".
    for (const auto& [level, message, count] : _console->AllEntries())
        if (ExportedEntries == EntryType::Everything || level >= LogLevel::Error)
            text += Format("{0}: {1} ({2})\n", DebugConsole::NameOf(level), message, count);
    return text;
}

}  // namespace Ombrel::Tuppet
