/*
 * Builds a reward request: the constructors take what is given and the tag of its mechanic, and
 * chained setters add how it is shown. The kind of reward is a single field, so the last setter
 * that chooses one wins, while the parameters of an earlier choice stay behind. Lists of units
 * grow with each call; the other settings are replaced.
 */
#include "core/engine/signals/reward_signal.h"

namespace Ombrel::Engine {

RewardSignal::RewardSignal(ItemPairs reward, std::string mechanickTag)
    : Reward(std::move(reward)), MechanickTag(std::move(mechanickTag)) {}

RewardSignal::RewardSignal(ItemPairs reward, std::string mechanickTag, RewardViewParams params)
    : RewardSignal(std::move(reward), std::move(mechanickTag)) {
    // These two are copied out before `params` is moved into `Params` below; the order must stay
    // so.
    ByPiece = params.ByPiece;
    Position = params.Position;
    Params = std::move(params);
}

// The braces make a list of one pair, so a single item takes the same way as many.
RewardSignal::RewardSignal(ItemPair item, std::string mechanickTag)
    : RewardSignal(ItemPairs{std::move(item)}, std::move(mechanickTag)) {}

// Goes through the pair and then the list: "coins" and 50 become a `Reward` with the one entry
// ("coins", 50).
RewardSignal::RewardSignal(std::string id, int count, std::string mechanickTag)
    : RewardSignal(ItemPair(std::move(id), count), std::move(mechanickTag)) {}

RewardSignal& RewardSignal::SetMoneybox() {
    TypeReward = Type::moneyboxPoints;
    return *this;
}

RewardSignal& RewardSignal::SetChest(Engine::ChestRewardParam param) {
    TypeReward = Type::chest;
    ChestRewardParam = param;
    return *this;
}

RewardSignal& RewardSignal::SetMaterial(Engine::MaterialRewardParam param) {
    TypeReward = Type::material;
    MaterialRewardParam = param;
    return *this;
}

// Uses the same parameter field as `SetMaterial`; only `TypeReward` tells the two apart.
RewardSignal& RewardSignal::SetBestMaterial(Engine::MaterialRewardParam param) {
    TypeReward = Type::bestMaterial;
    MaterialRewardParam = param;
    return *this;
}

RewardSignal& RewardSignal::SetMaterialTitle(Engine::MaterialTitleRewardParam param) {
    TypeReward = Type::materialTitle;
    MaterialTitleRewardParam = std::move(param);
    return *this;
}

RewardSignal& RewardSignal::SetOverrideWindowType(TypeId type) {
    WindowBehaviourType = type;
    return *this;
}

RewardSignal& RewardSignal::AddPutToTemporaryStock(bool isPut) {
    IsPutToTemporaryStock = isPut;
    return *this;
}

RewardSignal& RewardSignal::AddRewardAction(Ref<DefaultRewardActionComponent> action) {
    RewardAction = std::move(action);
    return *this;
}

// Replaces a position that came with the view parameters, but leaves the copy inside `Params`
// unchanged.
RewardSignal& RewardSignal::AddPosition(Vec2 position, float secondsToWait) {
    Position = position;
    SecondsToWait = secondsToWait;
    return *this;
}

RewardSignal& RewardSignal::AddRewarUnits(const std::vector<std::shared_ptr<UnitScheme>>& units) {
    // Appends, so units from earlier calls are kept, and a unit given twice is listed twice.
    RewardUnits.insert(RewardUnits.end(), units.begin(), units.end());
    return *this;
}

RewardSignal& RewardSignal::AddRewarUnit(std::shared_ptr<UnitScheme> unit) {
    RewardUnits.push_back(std::move(unit));
    return *this;
}

RewardSignal& RewardSignal::AddByPiece() {
    ByPiece = true;
    return *this;
}

RewardSignal& RewardSignal::SetOnClick(std::function<void()> onClick) {
    OnClick = std::move(onClick);
    return *this;
}

RewardSignal& RewardSignal::SetOnClose(std::function<void()> onClose) {
    OnClose = std::move(onClose);
    return *this;
}

RewardSignal& RewardSignal::SetIsUIIcon() {
    IsUiIcon = true;
    // An icon also turns the temporary stock off. `AddPutToTemporaryStock` writes the same field,
    // so whichever is called last decides.
    IsPutToTemporaryStock = false;
    return *this;
}

RewardSignal& RewardSignal::SetOnlyFly() {
    IsOnlyFly = true;
    return *this;
}

RewardSignal& RewardSignal::SetChestCustomItemOffset(float offset) {
    // A negative offset counts as none: -5 becomes 0, while 12 stays 12.
    CustomItemOffset = std::max(offset, 0.f);
    return *this;
}

}  // namespace Ombrel::Engine
