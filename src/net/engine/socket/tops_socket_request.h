#pragma once

#include "net/engine/socket/socket_service.h"
#include "state/engine/friends/tops_model.h"

namespace Ombrel::Engine {

/// The requests of the leaderboards. Any callback may be empty, and a channel that is down counts as an error but
/// opens no window. It only forwards, so each user holds its own as a field.
class TopsSocketRequest {
public:
    void AddPoints(int points, const std::string& topId, int cycle, std::function<void(bool isAdded)> callback) {
        _socket->SendRequest<int>(
            "Tops/AddPoints", Value::Map{{"Points", points}, {"TopId", topId}, {"Cycle", cycle}},
            [callback = std::move(callback)](const ResponseData<int>& answer) {
                if (callback) callback(answer.Error == 0);
            },
            false);
    }

    void GetTopData(const std::string& topId, int cycle, std::function<void(const TopSchema&)> callback,
                    std::function<void()> onError = {}) {
        _socket->SendRequest<TopSchema>(
            "Tops/GetTop", Value::Map{{"TopId", topId}, {"Cycle", cycle}},
            [callback = std::move(callback), onError = std::move(onError)](const ResponseData<TopSchema>& answer) {
                if (answer.Error == 0 && callback) callback(answer.Result);
                if (answer.Error != 0 && onError) onError();
            },
            false);
    }

private:
    Inject<SocketService> _socket;
};

}  // namespace Ombrel::Engine
