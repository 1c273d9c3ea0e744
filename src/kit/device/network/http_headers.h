#pragma once

#include <string>

#include "kit/base/records/ordered_map.h"

namespace Ombrel::Kit {

using HttpHeaders = OrderedMap<std::string, std::string>;

/// A value with a line break would end its header and begin another, so the clients refuse to send it.
inline bool AreSafeToSend(const HttpHeaders& headers) {
    const auto isControl = [](unsigned char letter) { return letter < ' '; };
    return std::ranges::none_of(headers, [&](const auto& header) {
        return std::ranges::any_of(header.first, isControl) || std::ranges::any_of(header.second, isControl);
    });
}

}  // namespace Ombrel::Kit
