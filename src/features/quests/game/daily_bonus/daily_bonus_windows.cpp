// The calendars of the daily bonus. `DailyBonusManager` asks for them by name, so they need no header.
#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "balance/game/features/daily_bonus_public_model.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "features/quests/game/daily_bonus/daily_bonus_window_element.h"
#include "flow/engine/commands/window_commands.h"
#include "flow/engine/daily_bonus/base_gift_windows.h"
#include "flow/engine/daily_bonus/daily_bonus_manager.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/base_player_model.h"
#include "ui/windows/engine/elements/small_elements.h"
#include "ui/windows/game/characters/characters_template_pool.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Tuppet {

/// A tile for each day of the player's calendar. Today's counts down to midnight, or hands out its reward: at a tap,
/// or else when the window closes.
class DailyBonusWindowController : public BaseDailyBonusWindowController {
public:
    void Initialize() override { _person.emplace(*_charactersPool, *_characterAnchor); }

protected:
    void BeforeOpenHook() override {
        // Read at each opening: the view is kept, and the player may have another calendar by now.
        _days = _calendars->GetItems(_player->DailyRewardType());
        UpdateView();
    }

    void UpdateView() override {
        UpdateIcons();
        UpdateChestIcons();
    }

    /// The window's last day has been taken, and its reward shown.
    virtual void OnAllCollected() {}

    int Today() const { return _player->DailyRewardTaken(); }
    int DayCount() const { return static_cast<int>(std::min(_iconList.size(), _days.size())); }
    ItemPairs GenerateReward(int day) const {
        return _rewards->GenerateReward(_days[day]->Reward, SeedOf(day)).value_or(ItemPairs());
    }
    /// 0 for a day that is drawn as it is taken.
    virtual int SeedOf(int /*day*/) const { return 0; }

    std::vector<Ref<DailyBonusWindowElement>> _iconList;

private:
    Task<> BeforeOpenHookAsync() override { return _person->LoadPersonage("gabriella", "", false); }
    void AfterOpenHook() override { _soundAdapter->PlaySound(SFX::UI().Windows.TakeDailyBonus); }

    void BeforeCloseHook() override { OnClick(); }

    void OnClosed() override { Tasks().Start(_person->ReleaseCharacter()); }

    void UpdateIcons() {
        const bool isReady = _bonus->IsDue();
        for (int day = 0; day < DayCount(); ++day) _iconList[day]->Setup(day, Today(), isReady, _days[day]->View);

        const bool hasToday = Today() >= 0 && Today() < DayCount();
        _isOffered = hasToday && isReady;
        if (_isOffered) return _iconList[Today()]->SetClickHandler([this] { OnClick(); });
        if (!hasToday) return;
        _waitingIcon = _iconList[Today()];
        _waitingIcon->SetTimerActive(true);
        StartTimer();
    }

    void OnTimerTick(int secondsLeft) override {
        _waitingIcon->UpdateTimerText(_timeText->SecondsToStringLocalized(secondsLeft, true));
    }

    void UpdateChestIcons() {
        constexpr int DaysForChest = 5;
        for (int chest = 0; chest < std::ssize(_chestList); ++chest)
            _chestList[chest]->EnableVisibleCheckMark(Today() >= (chest + 1) * DaysForChest);
        if (_progressBar) _progressBar->SetShare(static_cast<float>(Today()) / static_cast<float>(_iconList.size()));
    }

    void OnClick() override {
        if (!std::exchange(_isOffered, false)) return;
        _bonus->Give(RewardOf(Today()));
        _person->ShowAnimation("Happy");
        UpdateView();
    }

    RewardSignal RewardOf(int day) {
        using enum ChestRewardParam::SkinNameType;
        const std::string& view = _days[day]->View;
        const bool isChest = view == "nice_chest" || view == "super_chest" || view == "mega_chest";

        RewardSignal reward(GenerateReward(day), WindowName);
        reward.SetChest({.IsShowAds = true, .SkinName = isChest ? case5 : case1});
        if (day + 1 == std::ssize(_iconList)) {
            reward.SetOnClose([self = Ref(this)] {
                if (self) self->OnAllCollected();
            });
        }
        return reward;
    }

    Ref<SceneObject> _characterAnchor;
    std::vector<Ref<BaseDailyChestItemToBarElement>> _chestList;
    Ref<ProgressBar> _progressBar;  // may be missing

    std::vector<const DailyBonusPublicItem*> _days;
    bool _isOffered = false;
    /// Today's, while it counts down.
    Ref<DailyBonusWindowElement> _waitingIcon;
    std::optional<PersonageLoaderController> _person;

    Inject<DailyBonusManager> _bonus;
    Inject<DailyBonusPublicModel> _calendars;
    Inject<IRewardTemplateProvider> _rewards;
    Inject<TimeConvertUtil> _timeText;
    Inject<CharactersTemplatePool> _charactersPool;

    RECORD_FRIEND(DailyBonusWindowController);
};
RECORD_DERIVED(DailyBonusWindowController, BaseWindowController, (_iconList, "iconList"), (_chestList, "chestList"),
               _progressBar, _characterAnchor)
COMPONENT(DailyBonusWindowController)

/// The five days for a new player and for one who has come back. They show what they give, and lead on to the regular
/// calendar.
class DailyBonusLiteWindowController : public DailyBonusWindowController {
    void BeforeOpenHook() override {
        const bool isBack = _player->DailyRewardType() == DailyBonusManager::ReturnType;
        _bottomText->Localize(isBack ? "dailybonus:return_description" : "dailybonus:description_5");
        DailyBonusWindowController::BeforeOpenHook();
    }

    void UpdateView() override {
        ClearAll();
        DailyBonusWindowController::UpdateView();
        for (int day = std::max(Today(), 0); day < DayCount(); ++day) {
            const ItemPairs reward = GenerateReward(day);
            if (reward.empty()) {
                _iconList[day]->DisplayDetailInfo(_atlases->GetDefaultNoneSprite(), "");
                continue;
            }
            _iconList[day]->DisplayDetailInfo(PictureOf(reward[0].first), ConvertToCashForm(reward[0].second));
            if (day != Today() || reward.size() < 2) continue;
            _secondReward->SetActive(true);
            _secondRewardIcon->SetSprite(PictureOf(reward[1].first));
            _secondRewardCount->SetText(ConvertToCashForm(reward[1].second));
        }
    }

    // The first reward stays empty, as today's tile shows it.
    void ClearAll() {
        _firstRewardIcon->Object().SetActive(false);
        _secondReward->SetActive(false);
        for (const auto& text : {_rewardLabel, _firstRewardCount, _secondRewardCount}) text->SetText("");
    }

    // The days ahead are shown, and each has to give what it promised.
    int SeedOf(int day) const override {
        constexpr int MostDays = 10, MostPlayers = 100'000'000;
        return static_cast<int>(_player->CreateTime().UnixSeconds() % MostPlayers) * MostDays + day + 1;
    }

    SpriteRef PictureOf(const std::string& id) const {
        return _atlases->GetSprite(id == CurrencyName::Soft ? "a_lot_of_coins_big" : id, "items");
    }

    void OnAllCollected() override {
        // A midnight during the reward has turned the calendar already.
        if (_player->DailyRewardType() != DailyBonusManager::RegularType) {
            _player->SetDailyRewardTaken(0);
            _player->SetDailyRewardType(DailyBonusManager::RegularType);
        }
        _signals->Fire(CloseWindowSignal{LiteWindowName});
        _signals->Fire(RegisterCommandSignal{std::make_shared<OpenDailyBonusWindowCommand>(WindowName)});
    }

    Ref<BindLocale> _bottomText;
    Ref<Label> _rewardLabel;
    Ref<Image> _firstRewardIcon;
    Ref<Label> _firstRewardCount;
    Ref<SceneObject> _secondReward;
    Ref<Image> _secondRewardIcon;
    Ref<Label> _secondRewardCount;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(DailyBonusLiteWindowController);
};
RECORD_DERIVED(DailyBonusLiteWindowController, DailyBonusWindowController, _bottomText, _rewardLabel, _firstRewardIcon,
               _firstRewardCount, _secondReward, _secondRewardIcon, _secondRewardCount)
COMPONENT(DailyBonusLiteWindowController)

}  // namespace Ombrel::Tuppet
