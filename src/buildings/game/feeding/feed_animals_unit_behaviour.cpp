#include "buildings/game/feeding/feed_animals_unit_behaviour.h"

#include "balance/game/items/i_item_provider.h"
#include "balance/game/units/units_public_model.h"
#include "core/engine/signals/window_signals.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "state/game/player_model.h"
#include "ui/windows/engine/base_window_controller.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {

UNIT_BEHAVIOUR(FeedAnimalsUnitBehaviour, "FeedAnimals", Home)

bool FeedAnimalsUnitBehaviour::IsInteractableOnClosedZone() const { return Unit().IsInteractable(); }

void FeedAnimalsUnitBehaviour::OnClick() {
    const UnitAvailability availability = _units->GetUnitAvailabilityByLevel(UnitId(), _player->Level());
    availability.IsAvailable ? CallCraftWindow(false) : OpenNotAvailableOnLevelWindow(availability.Level);
}

bool FeedAnimalsUnitBehaviour::HasAnimals() const { return Unit().Type() == EnumText(UnitType::Farming); }

std::string FeedAnimalsUnitBehaviour::MaterialId() const {
    const std::vector<std::string> products = _items->GetItemsByPower(UnitId());
    if (products.empty()) throw std::runtime_error(Format("No item of the balance is made by {0}", UnitId()));
    return products.front();
}

ItemPairs FeedAnimalsUnitBehaviour::GetOut() const { return _items->GetItemSheme(MaterialId()).Config.Out; }

bool FeedAnimalsUnitBehaviour::CanCollect() const { return _capacity->HasSpace(MaterialId(), 1); }

void FeedAnimalsUnitBehaviour::CallCraftWindow(bool tutorialMode) {
    const auto params = std::make_shared<PaddockWindowParams>();
    params->AnimalFeedingUnitBehaviour = this;
    params->TutorialMode = tutorialMode;
    params->MissClickBehaviour = BaseWindowController::GetWindowMissClickEffectWithTutorial(tutorialMode);
    _signals->Fire(OpenWindowSignal{Settings().FeedingWindowName, params});
}

int FeedAnimalsUnitBehaviour::GetCraftDuration(int startTime) const {
    const BaseBoosterLayer& boosters =
        HasAnimals() ? static_cast<const BaseBoosterLayer&>(_animalBoosters) : _machineBoosters;
    return boosters.GetProcessTime(startTime, static_cast<float>(_items->GetItemSheme(MaterialId()).Config.Time));
}

std::pair<std::string, int> FeedAnimalsUnitBehaviour::BuySlotPrice() const {
    const int bought = std::max(GetSlotCount() - Settings().StartSlotCount, 0);
    return Settings().GetSlotPrice(Unit().Data.Instance, bought).at(0);
}

}  // namespace Ombrel::Tuppet
