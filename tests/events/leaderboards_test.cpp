/*
 * Plays the server's part against the tops manager, to check that items gained while two boards
 * collect them are paid in once. The test puts hearts in stock and fires the game event, then each
 * request is answered and its points are added to a total per board. At the end the totals are
 * compared with the hearts gained.
 */
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "events/engine/leaderboards/tops_manager.h"
#include "net/scripted_server.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {
namespace {

class LeaderboardsTest : public ScriptedClientTest {
protected:
    LeaderboardsTest() {
        Relaunch([](Container& bindings) { bindings.Bind<TopsManager>(); });
        BootAndSettle();
    }

    /// Plays the server until the game has nothing more to ask.
    void Serve() {
        for (Step(3); !socket.Sent.empty(); Step(3)) {
            // The list is emptied before the answers go out, so a request sent in reply to one of
            // them lands in a fresh list for the next round.
            for (const std::string& text : std::exchange(socket.Sent, {})) {
                const Value request = ParseJson(std::string_view(text).substr(2)).value();
                const std::string name = request.AsList()[0].AsText();
                const Value& data = request.AsList()[1]["Data"];
                int& total = points[data["TopId"].AsText()];
                if (name == "Tops/AddPoints") total += static_cast<int>(data["Points"].AsInteger());
                const Value result =
                    name == "Tops/GetTop" ? Value(Value::Map{{"top", Value::Map{}}, {"points", total}}) : Value(total);
                const Value::Map answer{{"ReqId", request.AsList()[1]["ReqId"]}, {"Error", 0}, {"Result", result}};
                socket.Received.Fire("42" + ToJson(Value(Value::List{name, answer})));
            }
        }
    }

    std::map<std::string, int> points;
};

TEST_F(LeaderboardsTest, OfOneItemNeverCountItTwice) {
    constexpr auto Board =
        R"("{0}":{{"datestart":"2020-01-01T00:00:00Z","duration":604800,"cyclic":true,"capacity":9,"item":"heart"}})";
    ASSERT_TRUE(Get<TopsPublicModel>().Parse(Format("{{{0},{1}}}", Format(Board, "week"), Format(Board, "town"))));

    for (int gain = 1; gain <= 3; ++gain) {
        Get<IStockModel>().AddItem("heart", gain, "test");
        Fire(GameEventSignal(BaseGameEvents::ItemGet));
        // No heart was gained since the event before, so this one must not send the same hearts
        // again.
        Fire(GameEventSignal(BaseGameEvents::ItemGet));
        Serve();
    }
    // Only the sum of 6 is checked, whichever board got the hearts.
    EXPECT_EQ(points["week"] + points["town"], 1 + 2 + 3);
    EXPECT_EQ(Get<IStockModel>().Count("heart"), 0);
}

}  // namespace
}  // namespace Ombrel::Tuppet
