/*
 * Collects ids as plain text constants, with one test that picks out two of them.
 */
#pragma once

#include <string_view>

namespace Ombrel::Tuppet {

/// The item ids under which the stock holds currencies and counters.
struct CurrencyName {
    static constexpr auto Hard = "bucks";
    static constexpr auto Soft = "coins";
    static constexpr auto Ticket = "ticket";
    static constexpr auto Experience = "xp";
    static constexpr auto Citizens = "citizens";
    static constexpr auto RenovationPoints = "renovation_points";

    struct TicketsID {
        static constexpr auto DELIVERY_TICKET = "delivery_ticket";
        static constexpr auto TERRITORY_TICKET = "territory_ticket";
        static constexpr auto MALL_TICKET = "mall_ticket";
        static constexpr auto QV_TICKET = "qv_ticket";
    };

    // Compares the text and not the pointers, since `id` is a string view: "coins" gives true,
    // while "ticket", "xp" and an empty id give false.
    static bool IsCurrencySoftOrHard(std::string_view id) { return id == Hard || id == Soft; }
};

}  // namespace Ombrel::Tuppet
