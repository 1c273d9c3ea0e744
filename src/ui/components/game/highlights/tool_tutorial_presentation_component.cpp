/*
 * Plays an endless demonstration of a drag with a tool loaded by name. Init sets the route and
 * loads the tool, and must have finished before Show, whose loop uses the tool at once. The loop
 * reads the route and the start anew in each round, so SetNewRoute can change them while it runs.
 * Hide ends both the loop and the tween it is waiting for.
 */
#include "ui/components/game/highlights/tool_tutorial_presentation_component.h"

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/opacity_group.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/motion/route.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(ToolTutorialPresentationComponent)
COMPONENT(UniversalDragToolComponent)
COMPONENT(TutorialAnchor)

Task<> ToolTutorialPresentationComponent::Init(std::vector<Vec2> path, std::string itemId, std::string toolName,
                                               Vec2 startPosition) {
    SetNewRoute(std::move(path), startPosition);
    // The component may be destroyed while the template loads, so this reference is tested after
    // the wait, before any member is touched.
    const Ref self(this);
    const auto view = co_await _assetService->GetAssetAsync<ViewTemplate>("UiElements/Tutorial/" + toolName,
                                                                          TypeOf<ToolTutorialPresentationComponent>());
    if (!view || !self) throw std::runtime_error("The tool " + toolName + " can't be shown");

    // Only after the check, so a failed load leaves the previous tool in place.
    _container->DestroyChildren();
    _tool = view->Instantiate(*_container);
    if (auto* holder = _tool->Get<UniversalDragToolComponent>()) holder->Intialize(itemId);
}

void ToolTutorialPresentationComponent::SetNewRoute(std::vector<Vec2> points, std::optional<Vec2> startPosition) {
    // Show's loop and the default start both take the first point, so an empty route is refused
    // before it replaces the old one.
    if (points.empty()) throw std::logic_error("A tool's route needs a point");
    _path = std::move(points);
    _fingerPosition = startPosition.value_or(_path.front());
}

void ToolTutorialPresentationComponent::Show() {
    // Ends an earlier loop, or two would move the same tool.
    Hide();
    _container->SetActive(true);
    Tasks().Start(LoopAsync());
}

void ToolTutorialPresentationComponent::Hide() {
    Tasks().Clear();
    _phase.Kill();
    _container->SetActive(false);
}

Task<> ToolTutorialPresentationComponent::LoopAsync() {
    SceneObject& tool = *_tool;
    auto& opacity = tool.GetOrAdd<OpacityGroup>();
    while (true) {
        // Each round undoes the fade, scale and position that the last one left behind.
        ToolOverMap.Fire(false);
        opacity.SetAlpha(1);
        tool.SetLocalScale({1, 1});
        tool.SetWorldPosition(_fingerPosition);
        co_await Play(ScaleTo(tool, {0.8f, 0.8f}, 0.3f));
        co_await Delay(0.1);
        co_await Play(MoveInWorldTo(tool, _path.front(), 0.7f).Eased(Ease::OutSine));

        // About 1.1 s into the round: 0.3 for the grip, 0.1 of rest and 0.7 for the way to the
        // path.
        ToolOverMap.Fire(true);
        co_await Play(AlongPath());
        co_await Play(ScaleTo(tool, {1, 1}, 0.3f));
        co_await Play(FadeTo(opacity, 0, 0.25f));
    }
}

Tween ToolTutorialPresentationComponent::AlongPath() {
    constexpr float PointsPerSecond = 3.5f;
    // The number of points sets the time, not their distance: 7 points take 2 seconds.
    const float seconds = static_cast<float>(_path.size()) / PointsPerSecond;
    std::vector<Vec2> points;
    // The path is in world positions, while the tool moves in the space of its container.
    for (const Vec2 point : _path) points.push_back(_container->WorldToLocal(point));
    return MoveAlong(*_tool, Route(std::move(points)), seconds).Eased(Ease::Linear);
}

void UniversalDragToolComponent::Intialize(std::string_view itemId) {
    _icon->Object().SetActive(!itemId.empty());
    if (itemId.empty()) return;
    // What is no item, such as the tool of a renovation, has an icon of the interface.
    const SpriteRef item = _atlases->Find(Format("items/{0}", itemId));
    _icon->SetSprite(item ? item : _atlases->Get(Format("ui_icons/{0}", itemId)));
}

}  // namespace Ombrel::Tuppet
