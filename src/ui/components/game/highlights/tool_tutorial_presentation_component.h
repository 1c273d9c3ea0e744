// The hand that shows how something is dragged.
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/image.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class Atlases;
}

namespace Ombrel::Engine {
class IAssetService;
}

namespace Ombrel::Tuppet {

/// Takes hold of an item, carries it along a path, lets go and fades, again and again. It starts hidden.
/// All points are screen pixels.
class ToolTutorialPresentationComponent : public Component {
public:
    static constexpr auto TemplateKey = "UiElements/Tutorial/TutorialPresentationTool";

    /// False when a round begins, true when the tool has reached the path.
    Event<bool> ToolOverMap;

    /// The tool is a template in "UiElements/Tutorial". The item's id may be empty.
    Task<> Init(std::vector<Vec2> path, std::string itemId, std::string toolName, Vec2 startPosition);

    /// Begins anew.
    void Show();
    void Hide();
    bool IsShown() const { return _container->IsActive(); }

    /// The tool starts at the first point, unless told. It takes the new way from its next move on.
    void SetNewRoute(std::vector<Vec2> points, std::optional<Vec2> startPosition = {});
    Vec2 StartPosition() const { return _fingerPosition; }
    const std::vector<Vec2>& Path() const { return _path; }

protected:
    void OnCreate() override { Hide(); }

private:
    Task<> LoopAsync();
    Tween Play(Tween phase) { return _phase = phase.Play(); }
    Tween AlongPath();

    Inject<IAssetService> _assetService;
    Ref<SceneObject> _container;
    Ref<SceneObject> _tool;
    std::vector<Vec2> _path;
    Vec2 _fingerPosition;
    Tween _phase;

    RECORD_FRIEND(ToolTutorialPresentationComponent);
};
RECORD(ToolTutorialPresentationComponent, _container)

/// A tool that holds the picture of any item.
class UniversalDragToolComponent : public Component {
public:
    /// Without an id there is only the finger.
    void Intialize(std::string_view itemId);

private:
    Inject<Atlases> _atlases;
    Ref<Image> _icon;

    RECORD_FRIEND(UniversalDragToolComponent);
};
RECORD(UniversalDragToolComponent, _icon)

/// Marks a point of a window by the name of its object, for the routes of scripts.
class TutorialAnchor : public Component {
public:
    const std::string& Name() const { return Object().Name(); }
    Vec2 Position() const { return Object().WorldPosition(); }
};

}  // namespace Ombrel::Tuppet
