// The bubble with the goods that wait at a unit, in its two makes. The template of a key decides between them.
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/sprite_view.h"
#include "kit/scene/world/tap_shape.h"
#include "units/engine/clouds/base_cloud_unit_component.h"

namespace Ombrel::Engine {

class SpriteAtlasManager;

/// Shows each kind of good once, and counts how often it was added. It opens by itself with a new icon, and closes when
/// its last one goes.
class BaseCloudUnitSpriteComponent : public BaseCloudUnitComponent {
public:
    void Add(const std::string& spriteId, bool isStartedFromTutorial = false, std::string_view atlas = "items");

    /// An id that is not shown changes nothing.
    void Remove(const std::string& spriteId);
    void RemoveAll(const std::string& spriteId);
    void RemoveAllAndClear();

    /// Of the icons.
    int ContentCount() const { return static_cast<int>(_items.size()); }

    void OnReleased() override;

protected:
    struct CloudSpriteItem {
        std::string Id;
        Ref<SceneObject> Icon;
        int Count = 1;
    };

    /// What was added last comes last.
    const std::vector<CloudSpriteItem>& Items() const { return _items; }

private:
    virtual void ShowSprite(SceneObject& icon, SpriteRef sprite) = 0;
    virtual void Arrange() {}
    virtual bool CountsRepeatsOfTheTutorial() const { return true; }

    Inject<SpriteAtlasManager> _atlases;
    /// Switched off; each icon is a copy of it.
    Ref<SceneObject> _itemTemplate;
    Ref<SceneObject> _itemsParent;
    std::vector<CloudSpriteItem> _items;

    RECORD_FRIEND(BaseCloudUnitSpriteComponent);
};
RECORD_DERIVED(BaseCloudUnitSpriteComponent, BaseCloudUnitComponent, _itemTemplate, _itemsParent)

/// Its icons are images, which the layout of its template arranges.
class CloudUnitSpriteComponent : public BaseCloudUnitSpriteComponent {
    void ShowSprite(SceneObject& icon, SpriteRef sprite) override;
    bool CountsRepeatsOfTheTutorial() const override { return false; }
};
RECORD_DERIVED(CloudUnitSpriteComponent, BaseCloudUnitSpriteComponent)

/// Its icons are sprites of the world, the first at the right. It costs nothing while it is off the screen.
class CloudUnitSpriteRendererComponent : public BaseCloudUnitSpriteComponent {
    void ShowSprite(SceneObject& icon, SpriteRef sprite) override;
    void Arrange() override;

    /// The background.
    Ref<SpriteView> _content;
    Ref<TapBox> _collider;

    RECORD_FRIEND(CloudUnitSpriteRendererComponent);
};
RECORD_DERIVED(CloudUnitSpriteRendererComponent, BaseCloudUnitSpriteComponent, _content, _collider)

}  // namespace Ombrel::Engine
