/*
 * Plays three kinds of cost icon. `Init` has to come first, as it sets the picture, and `Fly` then
 * puts the view into its hidden starting state, activates it and starts a tween sequence. `Fly`
 * returns at once, and the end of the sequence destroys the view. Only the default icon uses the
 * start position it is given; the other two begin at a set height above their parent.
 */
#include "economy/engine/rewards/spent_action_components.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(DefaultSpentActionComponent)
COMPONENT(CraftSpendActionComponent)
COMPONENT(ToPlantFieldActionComponent)

void DefaultSpentActionComponent::Init(const std::string& itemId, int count) {
    _countText->SetText("-" + ConvertToCashForm(count));
    _image->SetSprite(_spriteAtlasManager->GetSprite(itemId, "items"));
}

void DefaultSpentActionComponent::Fly(Vec2 startPosition, std::function<void()> /*onArrived*/) {
    SceneObject& view = Object();
    _image->SetAlpha(0);
    view.SetLocalScale({0.5f, 0.5f});
    view.SetWorldPosition(startPosition);
    view.SetActive(true);

    // Read after the world position is set, as the tweens work in local coordinates. Both rises
    // count from here: with the default values the icon reaches 15 after 0.5 seconds and 30 after
    // another 0.7, so the second step adds only 15.
    const float startY = view.LocalPosition().Y;
    Tween::Sequence()
        .Then(MoveYTo(view, startY + _flyShowUpY, _moveShowTime).Eased(BeginEaseType))
        .With(ScaleTo(view, {1, 1}, _scaleShowTime).Eased(BeginEaseType))
        .With(FadeTo(*_image, 1, _visibleShowTime).Eased(BeginEaseType))
        .Then(MoveYTo(view, startY + _flyHideUpY, _moveHideTime).Eased(EndEaseType))
        .With(FadeTo(*_image, 0, _visibleHideTime).Eased(EndEaseType))
        .With(FadeTo(*_countText, 0, _visibleHideTime).Eased(EndEaseType))
        .OnComplete([&view] { view.Destroy(); })
        .Play();
}

void CraftSpendActionComponent::Init(const std::string& itemId, int /*count*/) {
    _image->SetSprite(_spriteAtlasManager->GetSprite(itemId, "items"));
}

// The longer of fade and fall decides when the icon arrives. With the default values it drops from
// 1 to 0 in one second.
void CraftSpendActionComponent::Fly(Vec2 /*startPosition*/, std::function<void()> onArrived) {
    SceneObject& view = Object();
    _image->SetColor({1, 1, 1, 0});
    view.SetLocalPosition({0, _startPositionY});
    view.SetActive(true);

    Tween::Sequence()
        .Then(FadeTo(*_image, 1, _timeToFade).Eased(FadeEaseType))
        .With(MoveYTo(view, _startPositionY - _heightFall, _timeFall).Eased(FallEaseType))
        .OnComplete([&view, onArrived = std::move(onArrived)] {
            // The callback may be empty. It runs before the view is destroyed, so the view still
            // exists while it does.
            if (onArrived) onArrived();
            view.Destroy();
        })
        .Play();
}

void ToPlantFieldActionComponent::Init(const std::string& itemId, int /*count*/) {
    _image->SetSprite(_spriteAtlasManager->GetSprite(itemId, "items"));
}

void ToPlantFieldActionComponent::Fly(Vec2 /*startPosition*/, std::function<void()> /*onArrived*/) {
    SceneObject& view = Object();
    _image->SetAlpha(0);
    view.SetLocalPosition({0, _startPositionY});
    view.SetLocalScale({0.8f, 0.8f});
    view.SetActive(true);

    // With the default values the icon grows from 0.8 to full size in the first second, then drops
    // from 1 to 0 in the next while it shrinks and fades.
    Tween::Sequence()
        .Then(ScaleTo(view, {1, 1}, _timeToShow).Eased(BeginEaseType))
        .With(FadeTo(*_image, 1, _timeToShow).Eased(BeginEaseType))
        .Then(MoveYTo(view, _startPositionY - _heightFall, _timeFall).Eased(BeginEaseType))
        .With(FadeTo(*_image, 0, _timeFall).Eased(EndEaseType))
        .With(ScaleTo(view, {0, 0}, _timeFall).Eased(EndEaseType))
        .OnComplete([&view] { view.Destroy(); })
        .Play();
}

}  // namespace Ombrel::Engine
