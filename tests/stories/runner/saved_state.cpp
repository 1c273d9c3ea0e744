#include "stories/runner/saved_state.h"

#include "kit/base/records/json.h"
#include "state/engine/offers/purchase_private_model.h"
#include "state/engine/stock/stock_model.h"
#include "state/engine/tracked_model.h"
#include "stories/runner/game_driver.h"

namespace Ombrel::Tuppet {
namespace {

std::string Shortened(const Value& value) {
    constexpr std::size_t Longest = 160;
    const std::u32string letters = DecodeUtf8(ToJson(value));
    return EncodeUtf8(letters.substr(0, Longest)) + (letters.size() > Longest ? "..." : "");
}

/// A start credits what was still on its way to the stock, which loses nothing.
void CountPendingAsHeld(Value& stock) {
    StockScheme scheme = FromValue<StockScheme>(stock, "stock");
    for (const StockTransaction& grant : std::exchange(scheme.PendingItems, {})) scheme.Items[grant.Id] += grant.Count;
    stock = ToValue(scheme);
}

}  // namespace

Value StateOf(GameDriver& game) {
    Value::Map state;
    for (const IRuntimeModel& model : game.Get<Container>().All<IRuntimeModel>()) {
        // Leaderboards belong to the server, and are loaded when somebody looks.
        const auto* tracked = dynamic_cast<const TrackedModel*>(&model);
        if (tracked && tracked->DontSendChanges()) continue;
        Value document = model.Serialize();
        if (document.IsMap()) document.AsMap().Remove("DirtyKeys");
        state.Set(std::string(model.DataName()), std::move(document));
    }
    CountPendingAsHeld(state["stock"]);
    // The history shares the records of offers until the next pull, and is read back with the purchases alone.
    state["purchase"] = ToValue(FromValue<PurchasesScheme>(state["purchase"], "purchase"));
    // The record of a removed unit stays only until the server has answered.
    std::erase_if(state["units"].AsMap()["Units"].AsList(),
                  [](const Value& unit) { return !unit["Deleted"].IsNull(); });
    return state;
}

std::vector<std::string> Differences(const Value& before, const Value& after, const std::string& place) {
    std::vector<std::string> lines;
    const auto compare = [&lines](const Value& first, const Value& second, const std::string& inner) {
        std::ranges::move(Differences(first, second, inner), std::back_inserter(lines));
    };
    if (before.IsMap() && after.IsMap()) {
        std::set<std::string> keys;
        for (const Value* map : {&before, &after})
            for (const auto& [key, value] : map->AsMap()) keys.insert(key);
        for (const std::string& key : keys) compare(before[key], after[key], place.empty() ? key : place + "." + key);
    } else if (before.IsList() && after.IsList() && before.AsList().size() == after.AsList().size()) {
        for (std::size_t index = 0; index < before.AsList().size(); ++index)
            compare(before.AsList()[index], after.AsList()[index], Format("{0}[{1}]", place, index));
    } else if (before != after) {
        lines.push_back(Format("{0}: {1} became {2}", place, Shortened(before), Shortened(after)));
    }
    return lines;
}

}  // namespace Ombrel::Tuppet
