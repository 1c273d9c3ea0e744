#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/values/base_window_params.h"

namespace Ombrel::Engine {
class AuthService;
class BasePlayerModel;
struct GiftPublicScheme;
class GiftsPublicModel;
class IGameManager;
class RewardLedger;
class ScreenOwner;
class TimeManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

struct DevelopersAppealParams : BaseWindowParams {
    static constexpr auto WindowName = "DevelopersAppealPopUp";

    const GiftPublicScheme* Scheme = nullptr;
    /// Called once, however the window is closed.
    std::function<void()> OnCollect;
};

/// Shows the gifts and notices of those who run the game: once after each launch, one window at a time, the oldest
/// first. A new player gets none of those that were there before.
///
/// The player remembers the last gift, and apart from it the last prize. An id begins with its day, such as 2027010450.
/// One that lies ahead is a mistake, which must not keep others away until then. It is not given again on its day.
class GiftsManager : public BaseAsyncBootable {
public:
    static constexpr int LeastLevel = 5;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    void CheckGifts();
    /// Whether nothing is left to show.
    bool Complete() const { return _untaken.empty(); }

private:
    /// Tomorrow's, since that day has begun in the east.
    int LatestId() const;
    bool IsTaken(const GiftPublicScheme& gift, int id) const;
    /// Keeps all up to the last from being given again, where the clock now puts their day ahead.
    void RememberAhead(bool isPrize, int last);
    /// The highest id, up to `most`, of the prizes or of all other gifts that are there; 0 without any.
    int Newest(bool isPrize, int most) const;
    Task<> CheckUnlessTutorialAsync();
    void ShowNextGift();
    Task<> ShowGiftInTurn();
    void TakeGift(int id);

    Inject<GiftsPublicModel> _gifts;
    Inject<BasePlayerModel> _player;
    Inject<AuthService> _auth;
    Inject<IGameManager> _gameManager;
    Inject<ScreenOwner> _screen;
    Inject<RewardLedger> _ledger;
    Inject<TimeManager> _time;

    std::map<int, const GiftPublicScheme*> _untaken;
    Subscription _gameStarted;
    TaskScope _tasks;
};

/// Answers `TechnicalMessageSignal` with its window, in place of all others.
class TechnicalMessageManager {
public:
    TechnicalMessageManager();

private:
    Inject<SignalBus> _signals;
    Subscription _requests;
};

}  // namespace Ombrel::Tuppet
