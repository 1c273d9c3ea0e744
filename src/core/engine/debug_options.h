#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/observable.h"

namespace Ombrel::Engine {

/// The switches of the debug panel that the game itself reads. Where none is bound, all count as off. They are read at
/// each use, so a change acts at once. All are off until a tester switches them on, but for the three logs of details,
/// which `./play --tester` switches on by itself.
struct DebugOptions {
    /// Writes the details of requests, of saving and of the server's time to the log.
    bool ExtendedLogHTTP = false;

    /// Labels show their keys in place of the texts.
    Observable<bool> ShowLocaleKey;

    /// The cards of designs show their ids.
    bool ShowIds = false;
    /// Lifts the map's rules: every unit can be tapped and moved anywhere.
    bool GoodMode = false;
    /// But that of free cells holds on, as the build would refuse a town whose units stand in each other's way.
    bool KeepsCellsFree = false;
    /// Writes the name of each analytics event to the log.
    bool ExtendedLogAnalytics = false;
    /// Rewarded adverts count as watched without being shown.
    bool BypassRewardedAD = false;
    /// The daily bonus does not come by itself.
    bool SkipsDailyBonus = false;
    /// No smart tip is shown in a run that starts so.
    bool SkipsSmartTips = false;

    /// Each payment counts as the first that the player has ever made.
    bool ForceLowerSegment = false;

    /// Writes each game event to the log, with its parameters.
    bool ExtendedLogEvents = false;
    /// Triggers hear no events, and so start nothing.
    bool FreezesTriggers = false;
    /// Requests to start a tutorial are dropped. One that is under way goes on.
    bool SkipsTutorials = false;
    /// A new player begins with the first lesson. On in a run without a display, which nobody watches.
    bool SkipsOpeningFilm = false;
    /// The calendar rests: no timed event is announced, starts or ends.
    bool FreezesEvents = false;
    /// No offer starts, ends or shows itself.
    bool FreezesOffers = false;
    /// Windows do not picture the world that lies behind them, which takes long without a graphics card. For runs that
    /// nobody watches.
    bool SkipsBackgrounds = false;
    /// Special offers start without the pauses after a payment or between bundles.
    bool IgnoreTimeouts = false;
};

inline bool IsGoodMode(const Inject<DebugOptions>& options) { return options.TryGet() && options->GoodMode; }

}  // namespace Ombrel::Engine
