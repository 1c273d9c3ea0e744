#pragma once

namespace Ombrel::Tuppet {

/// The values of `BaseOrder::Type`.
struct OrderTypes {
    static constexpr auto Market = "order";
    static constexpr auto Citizen = "citizenorder";
    static constexpr auto Delivery = "delivery";
    static constexpr auto BigBuilding = "bigbuildingevents";
};

}  // namespace Ombrel::Tuppet
