/*
 * Answers a tap with a name cloud and an outline. The tap starts a task that has the subclass fill
 * its cloud, fetches the "Highlight" behaviour and only then opens the cloud. From there the
 * highlight decides how long it lasts, and its callback closes the cloud. `_unitHighlighted` is up
 * from the tap until that callback, so further taps in between start nothing.
 */
#include "units/engine/behaviours/name_cloud_behaviours.h"

#include "assets/engine/localisation/lockits_manager.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/units/base_unit_public_scheme.h"
#include "kit/scene/world/camera.h"
#include "units/engine/behaviours/highlight_unit_behaviour.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/cloud_unit_helper.h"
#include "units/engine/clouds/text_cloud_components.h"
#include "units/engine/unit_controller.h"
#include "units/engine/views/animation_unit_behaviour.h"

namespace Ombrel::Engine {

UNIT_BEHAVIOUR(DecorUnitBehaviour, "Decor", Home)

void BaseNameCloudBehaviour::OnClick() {
    // Raised before the task starts, so that a second tap during the loading does not start
    // another.
    if (!std::exchange(_unitHighlighted, true)) Tasks().Start(IntroduceAsync());
}

std::string BaseNameCloudBehaviour::TranslatedTitle() const { return _lockits->Translate(UnitPublicData().Title); }

Task<> BaseNameCloudBehaviour::IntroduceAsync() {
    Ref<BaseCloudUnitComponent> cloud;
    Ref<BaseUnitBehaviour> highlight;
    try {
        cloud = co_await FillCloudAsync();
        if (cloud) highlight = co_await StateMachine().GetOrAddBehaviour("Highlight", BehaviourSet::State);
    } catch (...) {
        Log::Exception("A unit cannot show its name", std::current_exception());
    }
    // After a failure, or when either is null, the flag drops again, so that the next tap can try
    // anew.
    _unitHighlighted = cloud && highlight;
    if (!_unitHighlighted) co_return;

    cloud->Enable();
    cloud->BringIntoView();
    // Both are checked when the highlight ends, as the cloud or this behaviour may be gone by
    // then.
    const auto finish = [self = Ref(this), cloud] {
        if (cloud) cloud->Disable();
        if (self) self->_unitHighlighted = false;
    };
    // With `true`, the end of a drag closes the cloud too.
    dynamic_cast<HighlightUnitBehaviour&>(*highlight).HighlightUnit(finish, true);
}

Task<> BaseHouseUnitBehaviour::InitAsync() {
    const Ref animation = co_await StateMachine().GetOrAddBehaviour("Animation", BehaviourSet::State);
    if (animation) dynamic_cast<AnimationUnitBehaviour&>(*animation).PlayWork(false);
}

Task<Ref<BaseCloudUnitComponent>> BaseHouseUnitBehaviour::FillCloudAsync() {
    const Ref cloud = co_await GetCloudAsync<HouseCloudUnitComponent>("UnitHouseCloud", [this] { OnClick(); });
    const auto [count, isFull] = GetCitizensCount();
    const auto icon = Unit().Type() == "Living" ? "citizens" : "citizens_max_amount";
    if (cloud) cloud->SetData(TranslatedTitle(), count, isFull, _atlases->GetSprite(icon, "items"));
    co_return cloud;
}

Task<Ref<BaseCloudUnitComponent>> DecorUnitBehaviour::FillCloudAsync() {
    const Ref cloud = co_await GetCloudAsync<DecorCloudUnitComponent>("UnitDecorCloud", [this] { OnClick(); });
    if (cloud) cloud->SetData(TranslatedTitle());
    co_return cloud;
}

}  // namespace Ombrel::Engine
