// The workers who clear a zone, and its reward.
#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/game/units/unit_public_scheme.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/construction/base_open_zone_behaviour.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Tuppet {

/// Three scenes, of which one shows: the workers at work, the workers at rest, and the last trees coming down.
class OpenZoneAnimationController : public PooledUnitComponent {
public:
    void StartWork() { ShowOnly(_workAnimation.Get()); }
    void SwitchState() { ShowOnly(_idleAnimation.Get()); }

    /// Takes out the trees, stumps and workers that stand on such a point of the world.
    void LeaveGaps(FunctionRef<bool(Vec2)> isGap) {
        // Each picture is set both ways, not only hidden, because the object comes from a pool and
        // may have lost other pictures at its last place. The search takes in inactive ones for
        // the same reason.
        for (SpriteView* picture : Object().FindAllInChildren<SpriteView>(Search::InactiveToo))
            picture->Object().SetActive(!isGap(picture->Object().WorldPosition()));
    }

    // The whole takes `_outAnimationSeconds`: with 3, the scene plays for 2 seconds, fades between
    // 2 and 2.5, and the task ends at 3. The value has to be at least 1, as the last second is
    // taken off the first delay.
    Task<> Out() {
        ShowOnly(_outAnimation.Get());
        co_await Delay(static_cast<float>(_outAnimationSeconds - 1));
        _fade = Tween::Over(*this, FadeSeconds, [this](float share) { SetAlpha(1 - share); }).Play();
        co_await Delay(1);
    }

    void Release() override {
        // The tween goes first, so that it cannot lower the alpha again after the reset. The next
        // user of the pooled object then finds opaque pictures and no scene showing.
        _fade.Kill();
        SetAlpha(1);
        ShowOnly(nullptr);
    }

private:
    static constexpr float FadeSeconds = 0.5f;

    void ShowOnly(const SceneObject* shown) {
        // No scene equals null, so `ShowOnly(nullptr)` hides all three. Each of them is used
        // unchecked and has to be set.
        for (const auto& scene : {_workAnimation, _idleAnimation, _outAnimation}) scene->SetActive(scene == shown);
    }

    void SetAlpha(float alpha) {
        // Inactive pictures count too, since `LeaveGaps` may have hidden some and `Release` may
        // run while this scene is off.
        for (SpriteView* picture : _outAnimation->FindAllInChildren<SpriteView>(Search::InactiveToo)) {
            const Color tint = picture->Tint();
            picture->SetTint({tint.R, tint.G, tint.B, alpha});
        }
    }

    Ref<SceneObject> _workAnimation;
    Ref<SceneObject> _idleAnimation;
    Ref<SceneObject> _outAnimation;
    int _outAnimationSeconds = 3;
    Tween _fade;

    RECORD_FRIEND(OpenZoneAnimationController);
};
RECORD(OpenZoneAnimationController, _workAnimation, _idleAnimation, _outAnimation, _outAnimationSeconds)
COMPONENT(OpenZoneAnimationController)

/// Time and reward are those of the unit's row in the balance: the first zone that is bought is copy 1.
class OpenZoneBehaviour : public BaseOpenZoneBehaviour {
    Task<> InitAsync() override {
        const Ref self(this);
        // Taken before the wait: the behaviour may be gone when the workers come, and they still
        // have to go back to the pool.
        UnitComponentsPool& pool = *_pool;
        const Ref workers = co_await pool.Attach<OpenZoneAnimationController>("OpenZoneAnimation", Unit().Object());
        if (!self || !workers) co_return pool.Return(workers);
        _workers = workers;
        StateMachine().WireClicks(workers->Object());
        workers->LeaveGaps([this](Vec2 point) {
            const ChunkType chunk = _grid->GetChunk(_grid->WorldToCell(point));
            // The chunk is a set of flags, so a cell with road or water among other flags is a gap
            // too.
            return (chunk & (ChunkType::Road | ChunkType::Water)) != ChunkType::None;
        });
    }

    void OnReleased() override { _pool->Return(_workers); }

    const UnitBalanceConfig& BalanceRow() const {
        return static_cast<const UnitPublicScheme&>(UnitPublicData()).GetUnitBalanceConfig(Unit().Data.Instance, 0);
    }

    int GetBuildDuration() const override { return BalanceRow().BuildTime; }

    void StartVisualProcess(bool isFromLoading) override {
        if (!isFromLoading) _sound->PlaySound(SFX::World().Units.StartZoneOpen);
        // `_workers` is empty until `InitAsync` has them, so the visual steps check it and
        // otherwise go on without pictures.
        if (_workers) _workers->StartWork();
    }

    void FinishVisualProcess() override {
        if (_workers) _workers->SwitchState();
        _signals->Fire(GameEventSignal(BaseGameEvents::GameZoneComplete).Add(EventParams::Position, GetPosition()));
    }

    void OnClaimed() override {
        _sound->PlaySound(SFX::World().Units.BuildingCompleteOnClick);
        // The reward signal takes a place on the screen, so the centre of the unit's base is
        // converted from the world first.
        _signals->Fire(RewardSignal(BalanceRow().Reward, Key)
                           .AddPosition(MapCamera().WorldToScreen(Unit().GetUnitBaseCenterPosition())));
    }

    Task<> OutVisual() override {
        _sound->PlaySound(SFX::World().Units.CompleteZoneOpen);
        // The caller waits until the scene has played and faded; without workers the task ends at
        // once.
        if (_workers) co_await _workers->Out();
    }

    Ref<OpenZoneAnimationController> _workers;
    Inject<UnitComponentsPool> _pool;
    Inject<TilemapGridService> _grid;
    Inject<ISoundAdapter> _sound;
};
UNIT_BEHAVIOUR(OpenZoneBehaviour, "OpenZone", Home)

}  // namespace Ombrel::Tuppet
