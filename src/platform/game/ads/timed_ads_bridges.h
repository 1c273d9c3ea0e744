// The bridges of the mechanics that show their pauses counting down.
#pragma once

#include "core/engine/time/countdown.h"
#include "platform/game/ads/base_ads_bridge.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Tuppet {

/// At most `Cap` adverts in a cycle, each followed by a pause. The owner calls `Initialize`, then `CheckCycles`.
class TimedAdsBridge : public BaseAdsBridge {
public:
    Event<> CycleStarted;

    /// The first two hear the seconds left of the pause and of the cycle. Any may be null.
    void Initialize(Countdown::TickCallback capTick, Countdown::TickCallback cycleTick,
                    Countdown::ProgressCallback capProgress);
    bool IsStarted() const { return _isStarted; }
    bool IsCycleTimerRunning() const { return _delayCyclesTimer.IsPlaying(); }

    bool CanShowAd() override { return BaseAdsBridge::CanShowAd() && !IsCapMax() && !_delayCapTimer.IsPlaying(); }
    bool IsCapMax() const { return GetShoots() >= GetCap(); }

    /// Starts the cycle's timer unless it runs.
    virtual void CheckCycles() = 0;
    virtual void OnCyclesFinish() = 0;
    void StopTimers();

    /// The seconds of the pause after an advert.
    virtual int GetDelayCap() = 0;

protected:
    using BaseAdsBridge::BaseAdsBridge;

    /// For a cycle that has ended while the game was closed.
    virtual void ClearEndedCycle() = 0;

    /// Unless the cycle's adverts are used up.
    void TryBeginPause();
    void BeginCycle(int cycle);
    void StartCycleTimer(int startTime, int duration);

private:
    void StartPauseTimer();

    Countdown _delayCapTimer;
    Countdown _delayCyclesTimer;
    Countdown::TickCallback _capTick;
    Countdown::TickCallback _cycleTick;
    Countdown::ProgressCallback _capProgress;
    bool _isStarted = false;
};

/// A cycle is one film. It lasts `DelayCycles` seconds, but never past midnight, and the next follows at once.
class CinemaAdsBridge : public TimedAdsBridge {
public:
    CinemaAdsBridge() : TimedAdsBridge("cinema") {}

    void CheckCycles() override;
    void OnCyclesFinish() override;
    int GetDelayCap() override { return Config().DelayCap; }

    /// Begins the pause; for when the reward of a watched advert has been shown.
    void TryStartNewTimer();

private:
    void ClearEndedCycle() override;
    void DebitAd() override;
};

/// A cycle is a window of `DelayCycles` seconds, and each pause is drawn anew.
class AdsBellBridge : public TimedAdsBridge {
public:
    AdsBellBridge() : TimedAdsBridge("adsBell") {}

    void CheckCycles() override;
    /// Starts no timer.
    void OnCyclesFinish() override { BeginCycle(Save().Cycle); }
    int GetDelayCap() override;

    /// As `CanShowAd`, but also during a pause.
    bool CanShowView() { return BaseAdsBridge::CanShowAd() && !IsCapMax(); }
    /// Reward templates, of which the bell draws one.
    std::vector<std::string> Rewards() const { return Split(Config().Reward, ','); }

private:
    void ClearEndedCycle() override;
    void DebitAd() override;

    Inject<Random> _random;
};

}  // namespace Ombrel::Tuppet
