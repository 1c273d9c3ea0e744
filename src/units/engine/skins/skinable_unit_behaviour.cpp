#include "state/engine/town/unit_scheme.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/relocation/i_modes_temporary_buffer_stock_storage.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

struct SkinSettingsScheme : BaseSettingsScheme {
    /// A sprite of the atlas "units" for each skin.
    std::vector<std::string> SkinsPreview;
};
RECORD_DERIVED(SkinSettingsScheme, BaseSettingsScheme, SkinsPreview)

struct SkinUnitScheme {
    int Skin = 0;
};
RECORD_KEYS(SkinUnitScheme, (Skin, "skin"))

/// Shows one of the children of its unit's view, so a state lists it after "View". Skins cost nothing: the player tries
/// them while the unit is lifted.
class SkinableUnitBehaviour : public TypedUnitBehaviour<SkinSettingsScheme>, public ISkinableUnitBehaviour {
public:
    void SetSkin(int index) override {
        if (index < 0 || index >= SkinCount()) return Log::Error("Skin {0} on unit {1} not found", index, UnitId());
        _currentSkin = index;
        for (int skin = 0; skin < SkinCount(); ++skin) _skinContainer->Children()[skin]->SetActive(skin == index);
    }

    void AcceptSkin() override {
        _prevCurrentSkin = _currentSkin;
        _isUnsaved = true;
        const auto* modes = _editModes.TryGet();
        if (!modes || !modes->IsTemporaryRelocationMode()) SaveSkin();
    }

    void DiscardSkin() override { SetSkin(_prevCurrentSkin); }

    void SaveSkin() override {
        if (std::exchange(_isUnsaved, false)) Save(SkinUnitScheme{_prevCurrentSkin});
    }

    void ReturnToSavedSkin() override {
        _isUnsaved = false;
        const Value* saved = PeekAtSave();
        SetSkin(_prevCurrentSkin = saved ? ReadSave<SkinUnitScheme>(*saved).Skin : 0);
    }

    std::vector<std::string> GetSkinsPreview() const override {
        if (std::ssize(Settings().SkinsPreview) != SkinCount()) Log::Error("Cкины не совпадают!");
        return Settings().SkinsPreview;
    }

private:
    void Init() override {
        if (!Object().Children().empty()) _skinContainer = Object().Children().front();
        SetSkin(0);
        if (const Value* saved = PeekAtSave()) ParseSave(*saved);
    }

    void ParseSave(const Value& saved) override {
        // One that is placed in the edit mode already wears what the player has chosen for it.
        if (_isUnsaved) return;
        SetSkin(ReadSave<SkinUnitScheme>(saved).Skin);
        _prevCurrentSkin = _currentSkin;
    }

    int SkinCount() const { return _skinContainer ? static_cast<int>(_skinContainer->Children().size()) : 0; }

    Ref<SceneObject> _skinContainer;
    int _currentSkin = 0;
    int _prevCurrentSkin = 0;
    /// The player has chosen it in the edit mode, which is not over yet.
    bool _isUnsaved = false;
    Inject<IModesTemporaryBufferStockStorage> _editModes;
};
UNIT_BEHAVIOUR(SkinableUnitBehaviour, "Skin", Both)

}  // namespace Ombrel::Engine
