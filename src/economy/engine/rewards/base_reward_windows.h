// The windows that present a reward before it flies. Ask for one with a `RewardSignal` of its type and never directly:
// the signal records the reward, and the window only lets it fly. A lesson may open one to show what there is to win.
#pragma once

#include "core/engine/signals/reward_signal.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

/// A recorded reward. Its entries are the items followed by the units, and each of them flies exactly once.
struct RewardWindowParams : BaseWindowParams {
    ItemPairs Rewards;
    std::vector<std::shared_ptr<UnitScheme>> RewardUnits;
    std::string MechanickTag;
    /// Run by the two material windows when the reward is taken.
    std::function<void()> OnClick;
    /// The sender has credited it, and nothing is recorded.
    bool IsOnlyFly = false;

    int EntryCount() const { return static_cast<int>(Rewards.size() + RewardUnits.size()); }
    bool IsUnit(int index) const { return index >= std::ssize(Rewards); }
    ItemPair Entry(int index) const;

    /// Lets the entry fly from a point of the screen, unless it has flown.
    void Collect(SignalBus& signals, int index, Vec2 position);

private:
    std::set<int> _collected;
};
RECORD_DERIVED(RewardWindowParams, BaseWindowParams, Rewards, MechanickTag)

struct RewardChestWindowParams : RewardWindowParams {
    static constexpr auto WindowName = "RewardChestWindow";

    /// An advert may double the reward.
    bool HasAds = false;
    /// In place of the usual title.
    std::string TitleKey;
    std::string SkinName;
    ChestRewardParam::BackgroundWindow BackgroundWindowType{};
    /// The spacing of the row, where it is above 0.
    float CustomItemOffset = 0;
};
RECORD_DERIVED(RewardChestWindowParams, RewardWindowParams, HasAds, TitleKey, SkinName, BackgroundWindowType,
               CustomItemOffset)

struct RewardMaterialWindowParams : RewardWindowParams {
    static constexpr auto WindowName = "RewardMaterialWindow";

    /// Where the first entry comes from, and how large it is there.
    Vec2 RewardPosition;
    float StartFlyScale = 0;
    bool AutoGetReward = false;
};
RECORD_DERIVED(RewardMaterialWindowParams, RewardWindowParams, RewardPosition, StartFlyScale, AutoGetReward)

struct RewardMaterialTitleWindowParams : RewardWindowParams {
    static constexpr auto WindowName = "RewardMaterialTitleWindow";

    std::string TitleKey;
};
RECORD_DERIVED(RewardMaterialTitleWindowParams, RewardWindowParams, TitleKey)

/// However it is closed, the entries that are not collected yet fly off.
template <std::derived_from<RewardWindowParams> T>
class BaseRewardWindowController : public TypedWindowController<T> {
protected:
    /// On the screen.
    virtual Vec2 PositionOfEntry(int index) const = 0;

    void Collect(int index) { this->CustomParams().Collect(*this->_signals, index, PositionOfEntry(index)); }

    /// The window is about to close, and all entries fly.
    virtual void OnCollected() {}

private:
    void BeforeCloseHook() final {
        for (int index = 0; index < this->CustomParams().EntryCount(); ++index) Collect(index);
        OnCollected();
    }
};

using BaseRewardChestWindowController = BaseRewardWindowController<RewardChestWindowParams>;
using BaseRewardMaterialWindowController = BaseRewardWindowController<RewardMaterialWindowParams>;
using BaseRewardMaterialTitleWindowController = BaseRewardWindowController<RewardMaterialTitleWindowParams>;
using BaseBestRewardMaterialWindowController = BaseRewardWindowController<RewardWindowParams>;

}  // namespace Ombrel::Engine
