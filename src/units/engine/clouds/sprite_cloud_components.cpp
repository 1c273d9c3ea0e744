/*
 * Keeps one icon for each sprite id, with a count of how often it was added. A new id switches the
 * bubble on, copies the template icon and has the concrete class show the picture and arrange the
 * row; a known id only changes its entry. Removal counts down, and the last icon to go switches
 * the bubble off. Release empties the list the same way, so that a pooled bubble keeps no icons.
 */
#include "units/engine/clouds/sprite_cloud_components.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Engine {

COMPONENT(CloudUnitSpriteComponent)
COMPONENT(CloudUnitSpriteRendererComponent)

void BaseCloudUnitSpriteComponent::Add(const std::string& spriteId, bool isStartedFromTutorial,
                                       std::string_view atlas) {
    if (const auto known = std::ranges::find(_items, spriteId, &CloudSpriteItem::Id); known != _items.end()) {
        // Where such repeats are not counted, a single `Remove` still takes the icon away.
        if (isStartedFromTutorial && !CountsRepeatsOfTheTutorial()) return;
        ++known->Count;
        // Moves the entry to the end and keeps the others in order: a, b, c becomes a, c, b when b
        // is added again.
        std::rotate(known, known + 1, _items.end());
        return;
    }

    Enable();
    SceneObject& icon = CopyOf(*_itemTemplate, *_itemsParent, true);
    icon.SetName(spriteId);
    ShowSprite(icon, _atlases->GetSprite(spriteId, atlas));
    _items.push_back({spriteId, icon});
    Arrange();
}

void BaseCloudUnitSpriteComponent::Remove(const std::string& spriteId) {
    const auto item = std::ranges::find(_items, spriteId, &CloudSpriteItem::Id);
    // An id added twice survives the first call with a count of 1, and loses its icon at the
    // second.
    if (item != _items.end() && --item->Count == 0) RemoveAll(spriteId);
}

void BaseCloudUnitSpriteComponent::RemoveAll(const std::string& spriteId) {
    const auto item = std::ranges::find(_items, spriteId, &CloudSpriteItem::Id);
    if (item == _items.end()) return;
    item->Icon->Destroy();
    _items.erase(item);
    _items.empty() ? Disable() : Arrange();
}

void BaseCloudUnitSpriteComponent::RemoveAllAndClear() {
    // `RemoveAll` erases from the list, so the loop and the ids that it passes must come from a
    // copy.
    for (const CloudSpriteItem& item : std::vector(_items)) RemoveAll(item.Id);
}

void BaseCloudUnitSpriteComponent::OnReleased() { RemoveAllAndClear(); }

// ---- With images

void CloudUnitSpriteComponent::ShowSprite(SceneObject& icon, SpriteRef sprite) {
    Ref(icon.FindInChildren<Image>())->SetSprite(std::move(sprite));
}

// ---- With sprites

void CloudUnitSpriteRendererComponent::ShowSprite(SceneObject& icon, SpriteRef sprite) {
    Ref(icon.Get<SpriteView>())->SetSprite(std::move(sprite));
}

void CloudUnitSpriteRendererComponent::Arrange() {
    constexpr float WidthForOne = 2.59f, CloserSpacing = 1.9425f;
    const auto count = static_cast<float>(ContentCount());
    const float spacing = count < 2 ? WidthForOne : CloserSpacing;

    // Three icons stand at 1.9425, 0 and -1.9425, so the row is centred on zero.
    float x = spacing * (count - 1) / 2;
    for (const CloudSpriteItem& item : Items()) {
        // Takes out the sprite's own offset from its pivot, so that the middle of the picture
        // lands on x.
        const Vec2 middle = item.Icon->Get<SpriteView>()->LocalBounds().Centre() * item.Icon->LocalScale();
        item.Icon->SetLocalPosition(Vec2{x, 0} - middle);
        x -= spacing;
    }

    // One icon gives 2.59, two give 5.18 and three 7.1225. The tap box gets the same width as the
    // background.
    const float width = (WidthForOne - spacing) * 2 + spacing * count;
    _content->SetSize(Vec2{width, _content->LocalBounds().Size().Y});
    _collider->SetSize({width, _collider->Size().Y});
}

}  // namespace Ombrel::Engine
