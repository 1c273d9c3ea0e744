#pragma once

#include "assets/engine/sound/sound_groups.h"

namespace Ombrel::Engine {

/// The catalogue of sound keys as the engine sees it, so that it can play the game's sounds without knowing them:
/// `BaseSFX::BaseUI().BaseWindows.WindowOpen`. It answers while the game's `SFX` lives.
class BaseSFX {
public:
    struct BaseWorldSounds {
        const BaseUnitsSounds& BaseUnits;
        const BaseTapOnMapSounds& BaseTapOnMap;
    };

    struct BaseUISounds {
        const BaseHUDSounds& BaseHUD;
        const BaseWindowsSounds& BaseWindows;
        const BaseStockSounds& BaseStock;
        const BaseCraftSounds& BaseCraft;
        const BaseMineSounds& BaseMine;
        const BaseBankSounds& BaseBank;
        const BaseDeliverySounds& BaseDelivery;
        const BaseFeedingFarmsSounds& BaseFeedingFarms;
        const BaseChestSounds& BaseChest;
        const BaseFoundrySounds& BaseFoundry;
        const BaseHalvynTrailSounds& BaseTrail;
        SoundKey StartJingle, StartJingleLoop;
    };

    BaseSFX(const BaseSFX&) = delete;

    static bool IsReady() { return !Living().empty(); }

    /// Both throw `std::logic_error` without a catalogue.
    static const BaseWorldSounds& BaseWorld() { return Instance()._worldSounds; }
    static const BaseUISounds& BaseUI() { return Instance()._uiSounds; }

protected:
    BaseSFX(const BaseWorldSounds& world, const BaseUISounds& ui);
    ~BaseSFX();

private:
    /// A game has one, but a test may run two games side by side.
    static std::vector<const BaseSFX*>& Living();
    static const BaseSFX& Instance();

    BaseWorldSounds _worldSounds;
    BaseUISounds _uiSounds;
};

}  // namespace Ombrel::Engine
