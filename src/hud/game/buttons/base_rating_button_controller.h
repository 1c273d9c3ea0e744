/*
 * Opens the window of one leaderboard. A subclass supplies the id and the parameters through
 * Initialize, and each press looks the leaderboard up anew, so the button follows what is active
 * at that moment.
 */
#pragma once

#include "core/engine/signals/window_signals.h"
#include "events/engine/leaderboards/top_rating_window_params.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/controls/button.h"

namespace Ombrel::Tuppet {

/// The base of a button that opens a leaderboard. It does nothing while that is not active.
class BaseRatingButtonController : public Component {
public:
    // Must come before a press can find an active leaderboard, with parameters that are not null,
    // because OpenWindow writes into them.
    void Initialize(std::string ratingId, std::shared_ptr<TopRatingWindowParams> params) {
        _ratingID = std::move(ratingId);
        _params = std::move(params);
    }

    virtual void OpenWindow() {
        const TopPublicScheme* top = _topsModel->ActiveTops.Find(_ratingID);
        if (!top) return;
        _params->TopId = _ratingID;
        // Without data yet, the window gets an empty scheme instead of one left from an earlier
        // press.
        _params->TopScheme = _topsModel->HasData(_ratingID) ? _topsModel->GetData(_ratingID) : TopSchema();
        _signals->Fire(OpenWindowSignal{top->Prefab, _params});
    }

private:
    void OnCreate() final {
        _button->SetOnlyListener([this] { OpenWindow(); });
    }

    Ref<Button> _button;

    std::string _ratingID;
    std::shared_ptr<TopRatingWindowParams> _params;
    Inject<TopsModel> _topsModel;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(BaseRatingButtonController);
};
RECORD(BaseRatingButtonController, _button)

}  // namespace Ombrel::Tuppet
