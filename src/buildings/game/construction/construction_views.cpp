/*
 * Shows the building site and the gift box of a unit, both of them pooled pieces found by a key.
 * The box borrows the unit's own view: `Init` hides it under the pivot, `ShowUnit` lets it appear,
 * and `Done` hands it back to its former parent. `Unpack` plays the clip, returns the box to the
 * pool and only then calls back.
 */
#include "buildings/game/construction/construction_views.h"

#include "balance/game/units/unit_public_scheme.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/sprite_view.h"
#include "ui/components/engine/switches/sprite_renderer_group.h"
#include "ui/windows/engine/screen/screen_owner.h"
#include "units/engine/on_click_unit_component.h"
#include "units/engine/unit_controller.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Tuppet {
namespace {

void Mirror(SceneObject& object, bool isFlipped, Vec2Int footprint) {
    // A footprint of 3 by 2 passes true here; 2 by 3 and 2 by 2 pass false.
    const bool isMirrored = UnitConstructionSiteComponent::IsNeedFlipBuildUnit(isFlipped, footprint.X > footprint.Y);
    object.SetLocalScale({isMirrored ? -1.f : 1.f, 1});
}

}  // namespace

COMPONENT(UnitConstructionSiteComponent)
COMPONENT(UnitBoxComponent, ShowUnit, HideSides, HideComplete)

std::string UnitConstructionSiteComponent::KeyFor(const UnitController& unit, std::string_view viewName) {
    if (!viewName.empty()) return Format("ConstructionSite/{0}", viewName);
    // Y comes first: a unit with X 3 and Y 2 asks for "ConstructionSite_2x3".
    return Format("ConstructionSite/ConstructionSite_{0}x{1}", unit.DefaultSize().Y, unit.DefaultSize().X);
}

void UnitConstructionSiteComponent::AllignRenderers() {
    // To the nearest half: 1.3 doubles to 2.6, rounds to 3 and gives 1.5.
    const auto snap = [](float place) { return std::nearbyint(place * 2) / 2; };
    for (SpriteView* picture : Object().FindAllInChildren<SpriteView>()) {
        const Vec2 place = picture->Object().LocalPosition();
        picture->Object().SetLocalPosition({snap(place.X), snap(place.Y)});
    }
}

void UnitConstructionSiteComponent::SetView(bool isFlipped, Vec2Int footprint) {
    if (auto* taps = Object().Get<OnClickUnitComponent>()) taps->EndBump();
    Object().SetLocalPosition({0, 0.015f});
    Mirror(Object(), isFlipped, footprint);
}

// ---- The gift box

std::string UnitBoxComponent::KeyFor(const UnitController& unit, std::string_view viewName) {
    if (!viewName.empty()) return Format("UnitBox/{0}", viewName);
    const int kind = unit.Type() == EnumText(UnitType::City) ? 1 : unit.Type() == EnumText(UnitType::Living) ? 2 : 3;
    return Format("UnitBox/UnitBox{0}_{1}x{2}", kind, unit.DefaultSize().Y, unit.DefaultSize().X);
}

void UnitBoxComponent::Init(UnitController& unit) {
    // A box from the pool may still be as its last opening left it, so the clip, the sides, the
    // flag and the muted clicks are all set back.
    animator->Rewind();
    sides->SetActive(true);
    isCompleted = false;
    SetView(unit.GetIsFlipedState(), unit.DefaultSize());
    unit.StateMachine().WireClicks(Object()).MuteClicks = false;

    unitView = unit.StateMachine().ViewObject();
    if (!unitView) return;
    // Remembered before the move, since `Done` needs it to put the view back.
    unitViewParent = unitView->Parent();
    unitView->SetParent(*pivot);
    unitView->SetActive(false);
}

void UnitBoxComponent::SetView(bool isFlipped, Vec2Int footprint) { Mirror(*mirror, isFlipped, footprint); }

void UnitBoxComponent::ShowUnit() {
    if (!unitView) return;
    unitView->SetActive(true);
    auto& looks = unitView->GetOrAdd<SpriteRendererGroup>();
    looks.FindSpriteRenderers();
    looks.Tasks().Start(looks.Show(0.05f, 10));
}

void UnitBoxComponent::Done() {
    if (auto* taps = Object().Get<OnClickUnitComponent>()) taps->EndBump();
    if (unitView && unitViewParent) unitView->SetParent(*unitViewParent);
    // Also needed when `ShowUnit` never ran, or the unit would stay hidden after an opening that
    // was cut short.
    if (unitView) unitView->SetActive(true);
    unitView = unitViewParent = nullptr;
}

void UnitBoxComponent::Unpack(UnitController& unit, std::function<void()> onOpened) {
    Object().Get<OnClickUnitComponent>()->MuteClicks = true;
    unit.Tasks().Start(unit.StateMachine().AddBehaviour("Fireworks", BehaviourSet::Independent));
    // Runs among the unit's tasks, because the behaviour that asked for the opening may already be
    // gone.
    unit.Tasks().Start(UnpackAsync(*this, unit, std::move(onOpened)));
}

Task<> UnitBoxComponent::UnpackAsync(Ref<UnitBoxComponent> box, UnitController& unit, std::function<void()> onOpened) {
    {
        const ScreenPass pass = box->_screen->Hold();
        const auto giveBack = [box](UnitComponentsPool* pool) { pool->Return(box); };
        // The deleter returns the box when the block is left, even if the task is dropped halfway.
        // The screen is released right after it, and both happen before `onOpened`.
        const std::unique_ptr<UnitComponentsPool, decltype(giveBack)> onEveryWayOut(&*box->_pool, giveBack);
        box->animator->Play();
        // A clip that is switched off with its unit stops without a word.
        co_await Until([&] { return !box || box->isCompleted || !box->animator->IsPlaying(); });
    }
    // The view is asked of the unit again, as the box has been given back by now.
    if (SceneObject* view = unit.StateMachine().ViewObject())
        if (auto* taps = view->FindInChildren<OnClickUnitComponent>()) taps->Bump();
    if (onOpened) onOpened();
}

}  // namespace Ombrel::Tuppet
