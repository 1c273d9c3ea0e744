// The icons that picture a cost. Each destroys its view when it has played.
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Engine {

class SpriteAtlasManager;

class ISpentActionComponent {
public:
    virtual ~ISpentActionComponent() = default;

    virtual void Fly(Vec2 startPosition, std::function<void()> onArrived) = 0;
    virtual void Init(const std::string& itemId, int count) = 0;
};

/// "-5" and the item rise from the start position and fade. It arrives nowhere, so it never calls back.
class DefaultSpentActionComponent : public Component, public ISpentActionComponent {
public:
    void Fly(Vec2 startPosition, std::function<void()> onArrived) override;
    void Init(const std::string& itemId, int count) override;

private:
    Ref<Label> _countText;
    Ref<Image> _image;
    float _moveShowTime = 0.5f;
    float _flyShowUpY = 15;
    float _visibleShowTime = 0.2f;
    float _scaleShowTime = 0.2f;
    float _moveHideTime = 0.7f;
    float _flyHideUpY = 30;  // from the start, as the first rise
    float _visibleHideTime = 0.4f;
    Ease BeginEaseType = DefaultEase;
    Ease EndEaseType = DefaultEase;
    Inject<SpriteAtlasManager> _spriteAtlasManager;

    RECORD_FRIEND(DefaultSpentActionComponent);
};
RECORD(DefaultSpentActionComponent, _countText, _image, _moveShowTime, _flyShowUpY, _visibleShowTime, _scaleShowTime,
       _moveHideTime, _flyHideUpY, _visibleHideTime, BeginEaseType, EndEaseType)

/// An ingredient drops from above into its target.
class CraftSpendActionComponent : public Component, public ISpentActionComponent {
public:
    void Fly(Vec2 startPosition, std::function<void()> onArrived) override;
    void Init(const std::string& itemId, int count) override;

private:
    Ref<Image> _image;
    float _startPositionY = 1;
    float _heightFall = 1;
    float _timeToFade = 1;
    float _timeFall = 1;
    Ease FadeEaseType = DefaultEase;
    Ease FallEaseType = DefaultEase;
    Inject<SpriteAtlasManager> _spriteAtlasManager;

    RECORD_FRIEND(CraftSpendActionComponent);
};
RECORD(CraftSpendActionComponent, _image, _startPositionY, _heightFall, _timeToFade, _timeFall, FadeEaseType,
       FallEaseType)

/// On the map: a seed appears over its field and sinks into it. It never calls back.
class ToPlantFieldActionComponent : public Component, public ISpentActionComponent {
public:
    void Fly(Vec2 startPosition, std::function<void()> onArrived) override;
    void Init(const std::string& itemId, int count) override;

private:
    Ref<SpriteView> _image;
    float _startPositionY = 1;
    float _timeToShow = 1;
    float _heightFall = 1;
    float _timeFall = 1;
    Ease BeginEaseType = DefaultEase;
    Ease EndEaseType = DefaultEase;
    Inject<SpriteAtlasManager> _spriteAtlasManager;

    RECORD_FRIEND(ToPlantFieldActionComponent);
};
RECORD(ToPlantFieldActionComponent, _image, _startPositionY, _timeToShow, _heightFall, _timeFall, BeginEaseType,
       EndEaseType)

}  // namespace Ombrel::Engine
