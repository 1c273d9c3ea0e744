#include "features/production/game/feeding/craft_window_audio_controllers.h"

#include "assets/game/sfx.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(FarmFishWindowAudioController)
COMPONENT(OilDerrickWindowAudioController)
COMPONENT(PowerPlantWindowAudioController)
COMPONENT(SawmillWindowAudioController)
COMPONENT(PlayCatInBoxSound, Meow)

void BaseCraftWindowAudioController::OnEnable() {
    KeepWhileRunning(_signalBus->On<CraftWindowChangeStateSignal>([this](const CraftWindowChangeStateSignal& change) {
        if (!change.CraftWindowTemplateName.contains(_craftWindowTemplateName)) return;
        const bool wasWorking = std::exchange(_isWorking, change.IsCraftinf);
        if (!wasWorking && !_isWorking) return;
        if (!_isWorking) Routines().Clear();
        Routines().Start(PlayCraftSoundHandlerAsync(change.IsCraftinf));
    }));
}

void BaseCraftWindowAudioController::OnDisable() {
    _isWorking = false;
    StopLoopSounds();
}

Task<> BaseCraftWindowAudioController::PlayCraftSoundHandlerAsync(bool isCrafting) {
    if (const auto sound = isCrafting ? CraftOnSound() : CraftStopSound(); !sound.empty())
        _soundAdapter->PlaySound(sound);
    if (!isCrafting) {
        StopLoopSounds();
        co_return;
    }
    co_await Delay(0.5);
    if (!_loopAudioSource || !_loopAudioSource->IsPlaying())
        _loopAudioSource = _soundAdapter->PlaySound(CraftLoopSound(), {.IsLoop = true});
}

std::string_view FarmFishWindowAudioController::CraftLoopSound() const { return SFX::UI().Craft.FishFarmWork; }
std::string_view OilDerrickWindowAudioController::CraftLoopSound() const { return SFX::UI().Craft.OilFarmWork; }
std::string_view PowerPlantWindowAudioController::CraftLoopSound() const { return SFX::UI().Craft.PowerPlantFarmWork; }
std::string_view SawmillWindowAudioController::CraftOnSound() const { return SFX::UI().Craft.SawmillOn; }
std::string_view SawmillWindowAudioController::CraftLoopSound() const { return SFX::UI().Craft.SawmillWork; }
std::string_view SawmillWindowAudioController::CraftStopSound() const { return SFX::UI().Craft.SawmillOff; }

/// Not while a group fades it out.
bool PlayCatInBoxSound::IsSeen() const {
    const auto isFaded = [](const SceneObject& object) {
        const OpacityGroup* group = object.Get<OpacityGroup>();
        return group && group->Alpha() == 0;
    };
    const SceneObject* object = &Object();
    while (object && !isFaded(*object)) object = object->Parent();
    return !object;
}

void PlayCatInBoxSound::Meow() { _soundAdapter->PlaySound(SFX::UI().Renovation.BoxCat); }

Task<> PlayCatInBoxSound::RattleAsync() {
    co_await Until([this] { return !_skeletonGraphic->ClipNames().empty(); });
    const float duration = _skeletonGraphic->SecondsOf(_animName).value_or(0);
    while (duration > 0 && !_sounds.empty()) {
        if (IsSeen()) _soundAdapter->PlaySound(_sounds[_random->Range(0, static_cast<int>(_sounds.size()))]);
        co_await Delay(duration);
    }
}

}  // namespace Ombrel::Tuppet
