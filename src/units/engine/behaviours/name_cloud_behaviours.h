// Units that answer a tap only by saying what they are.
#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class LockitsManager;
class SpriteAtlasManager;

/// A tap shows a cloud with the unit's name, and outlines the unit until the player turns to something else.
class BaseNameCloudBehaviour : public BaseUnitBehaviour {
public:
    void OnClick() override;

protected:
    std::string TranslatedTitle() const;

private:
    /// Null when there is none to be had.
    virtual Task<Ref<BaseCloudUnitComponent>> FillCloudAsync() = 0;
    Task<> IntroduceAsync();

    Inject<LockitsManager> _lockits;
    bool _unitHighlighted = false;
};

struct CitizensCount {
    int Count = 0;
    /// The number is the room that the unit makes for citizens.
    bool IsFull = false;
};

/// Its cloud also has a number of citizens. Its moving parts are always at work.
class BaseHouseUnitBehaviour : public BaseNameCloudBehaviour {
public:
    virtual CitizensCount GetCitizensCount() const = 0;

protected:
    /// An override must await it.
    Task<> InitAsync() override;

private:
    Task<Ref<BaseCloudUnitComponent>> FillCloudAsync() override;

    Inject<SpriteAtlasManager> _atlases;
};

class DecorUnitBehaviour : public BaseNameCloudBehaviour {
    Task<Ref<BaseCloudUnitComponent>> FillCloudAsync() override;
};

}  // namespace Ombrel::Engine
