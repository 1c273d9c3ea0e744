// A chest that the sea has washed up. `MysteryChestManager` decides when and where.
#pragma once

#include "buildings/game/chest/mystery_chest_types.h"
#include "core/engine/signals/values/base_window_params.h"
#include "economy/engine/rewards/drawn_prize.h"
#include "kit/animation/state_animator.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "platform/game/ads/counting_ads_bridges.h"
#include "units/engine/behaviours/base_unit_behaviour.h"
#include "units/engine/clouds/base_cloud_unit_component.h"

namespace Ombrel::Engine {
class ITill;
class ScreenOwner;
class SpriteAtlasManager;
class UnitsManager;
struct Deed;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class MysteryChestManager;
class PlayerModel;
class RewardTemplateProvider;

struct MysteryChestScheme : BaseSettingsScheme {
    /// What belongs to one type of chest: the template of its reward, or the text of its window.
    struct ByType {
        std::string Type;
        std::string Id;
    };

    std::string Name;
    std::string WindowPrefabName;
    std::vector<ByType> Rewards;
    std::vector<ByType> Locales;
};
RECORD(MysteryChestScheme::ByType, Type, Id)
RECORD_DERIVED(MysteryChestScheme, BaseSettingsScheme, Name, WindowPrefabName, Rewards, Locales)

struct MysteryChestUnitScheme {
    std::string ChestType;
};
RECORD(MysteryChestUnitScheme, ChestType)

/// One of the looks of a chest on the map. All but that of its type are switched off.
class MysteryChestView : public Component {
public:
    MysteryChestType Type() const { return _type; }
    void Hide() { Object().SetActive(false); }
    void PlayOpenAnimation();
    void PlayCloseAnimation();
    void SetActiveGlow(bool isActive) { _glow->SetActive(isActive); }

private:
    MysteryChestType _type{};
    Ref<StateAnimator> _animator;
    Ref<SceneObject> _glow;

    RECORD_FRIEND(MysteryChestView);
};
RECORD(MysteryChestView, _type, _animator, _glow)

/// Tells what the chest asks for.
class MysteryChestCloudComponent : public BaseCloudUnitComponent {
public:
    void Init(MysteryChestType type, int itemCount);

private:
    void HideAll();
    void ShowByType(MysteryChestType type);

    Ref<SceneObject> _defaultSkin;
    Ref<SceneObject> _adsSkin;
    Ref<Image> _icon;
    Ref<Label> _itemCount;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(MysteryChestCloudComponent);
};
RECORD_DERIVED(MysteryChestCloudComponent, BaseCloudUnitComponent, _defaultSkin, _adsSkin, _icon, _itemCount)

/// The reward is the player's, and the chest gone from the saved town, in the frame in which it is opened. What follows
/// is the show, and at its end a `MysteryChestOpenedSignal`.
class MysteryChestBehaviour : public TypedUnitBehaviour<MysteryChestScheme> {
public:
    static constexpr auto Key = "MysteryChest";

    /// Makes it a chest of that type, by its name in `ChestTypes`.
    void Setup(const std::string& type);
    MysteryChestType MyType() const { return MysteryChestMechanicHelper::ChestTypes().At(_data.ChestType); }
    bool IsHide() const;

    /// The shell keys that it costs; empty for one that asks for none.
    ItemPairs Price() const;
    /// The text of its window.
    const std::string& TextKey() const { return IdFor(Settings().Locales); }
    bool IsShut() const { return !_isOpened; }

    /// Takes the price and gives the reward. Who lacks keys is offered them, and `openLater` is done with those.
    bool Open(const Deed& openLater);
    /// The same once an advert has been watched. Without one, a text says so at `screenPoint`.
    void OpenForAdvert(std::function<void()> onOpened, Vec2 screenPoint);
    /// While it is shut.
    void ShowCloud() { Tasks().Start(ShowCloudAsync()); }

    bool IsInteractableOnClosedZone() const override { return true; }
    void OnClick() override;

private:
    void Init() override;
    void Setup() override {}
    void ParseSave(const Value& saved) override;
    void Release() override { _reward.Show(); }

    Task<> ShowCloudAsync();
    void OnVisibilityChanged(bool isVisible);
    const std::string& IdFor(const std::vector<MysteryChestScheme::ByType>& entries) const;
    MysteryChestView* View() const;

    std::optional<ItemPairs> DrawReward() const;
    void Claim(const ItemPairs& reward);
    Task<> PlayOpeningAsync();
    Task<> ReleaseAsync(ItemPairs reward);

    MysteryChestUnitScheme _data;
    std::vector<Ref<MysteryChestView>> _views;
    std::optional<MysteryChestAdsBridge> _adsBridge;
    Ref<MysteryChestCloudComponent> _cloud;
    bool _isOpened = false;
    DrawnPrize _reward;
    Inject<MysteryChestManager> _shore;
    Inject<ITill> _till;
    Inject<RewardTemplateProvider> _rewards;
    Inject<UnitsManager> _units;
    Inject<PlayerModel> _player;
    Inject<ScreenOwner> _screen;
};

/// For the window that the balance names in the chest's `WindowPrefabName`.
struct MysteryChestWindowParams : BaseWindowParams {
    Ref<MysteryChestBehaviour> Chest;
};

// ---- Unseen markers for the manager

struct MysteryChestMarkerScheme : BaseSettingsScheme {
    std::string Name;
};
RECORD_DERIVED(MysteryChestMarkerScheme, BaseSettingsScheme, Name)

/// The middle of a stretch of shore on which chests turn up.
class MysteryChestSpawnCenterBehaviour : public TypedUnitBehaviour<MysteryChestMarkerScheme> {
public:
    const std::string& PointName() const { return Settings().Name; }
};

/// One place for a chest, for when the shore has no room.
class MysteryChestSpawnPointBehaviour : public TypedUnitBehaviour<MysteryChestMarkerScheme> {
public:
    const std::string& PointName() const { return Settings().Name; }
};

}  // namespace Ombrel::Tuppet
