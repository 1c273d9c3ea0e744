#pragma once

#include "state/engine/player/base_player_model.h"

namespace Ombrel::Tuppet {

class PlayerModel : public BasePlayerModel {
public:
    /// Set by the server alone.
    bool PayingUser() const { return Data().PayingUser; }

    /// Whether the alert that explains this item was shown.
    bool IsAlreadyShownInfo(std::string_view id) const {
        return std::ranges::count(Data().ShownAlertItemsInfo, id) > 0;
    }

    void RecordShownInfoItem(std::string id) {
        if (!IsAlreadyShownInfo(id)) Data().ShownAlertItemsInfo.push_back(std::move(id));
        SetKeyDirty(&Scheme::ShownAlertItemsInfo);
    }
};

}  // namespace Ombrel::Tuppet
