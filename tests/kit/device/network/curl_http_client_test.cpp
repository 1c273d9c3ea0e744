/*
 * Sends real requests to a local reference server and checks the replies of the curl client, both
 * awaited as tasks and through the blocking send. Failures of the transport are expected to come
 * back as replies with an error or without success, so a caller has one place to look.
 */
#include "kit/device/network/curl_http_client.h"

#include "kit/base/records/json.h"
#include "support/kit_test.h"
#include "support/real_time.h"
#include "support/reference_server.h"

namespace Ombrel::Kit {
namespace {

class CurlHttpClientTest : public KitTest {
protected:
    HttpCall To(const std::string& path, const std::string& method = "GET") {
        return {method, server.Address("http") + path};
    }

    ReferenceServer server;
    // Declared after the server, so it is destroyed first, while the server still exists.
    CurlHttpClient client;
};

TEST_F(CurlHttpClientTest, CarriesMethodHeadersAndBodyBothWays) {
    for (const std::string method : {"GET", "POST", "PATCH", "DELETE"}) {
        HttpCall call = To("/echo", method);
        call.Headers.Set("Authorization", "Bearer abc");
        // A letter of two bytes and two megabytes after it show that length is counted in bytes
        // and that large bodies arrive whole.
        if (method != "GET") call.Body = "ж" + std::string(2 << 20, 'x');

        const HttpReply reply = RunToEnd(client.SendAsync(call));

        const Value echo = ParseJson(reply.Body).value();
        EXPECT_TRUE(reply.IsSuccess());
        EXPECT_EQ(reply.Headers.GetOr("x-time"), "17");
        EXPECT_EQ(echo["method"].AsText(), method);
        EXPECT_EQ(echo["headers"]["authorization"].AsText(), "Bearer abc");
        // Compared as a truth value, so that a mismatch does not print megabytes of text.
        EXPECT_TRUE(echo["body"].AsText() == call.Body);
    }
}

TEST_F(CurlHttpClientTest, EveryKindOfFailureEndsAsAFailedReply) {
    const HttpReply refused = RunToEnd(client.SendAsync(To("/refused")));
    EXPECT_EQ(std::tuple(refused.IsSuccess(), refused.Status, refused.Body), std::tuple(false, 503, "busy"));

    CurlHttpClient impatient({.Patience = 300ms});
    HttpCall forged = To("/echo");
    // Passed on as it stands, the line break would add a second header to the request.
    forged.Headers.Set("Authorization", "a\r\nX-Admin: yes");
    for (const HttpCall& call : {To("/half"), To("/silent"), forged, HttpCall{"GET", "file:///dev/null"}})
        EXPECT_NE(RunToEnd(impatient.SendAsync(call)).Error, "") << call.Address;

    server.Stop();
    // No server answered, so there is no status to report.
    EXPECT_EQ(RunToEnd(client.SendAsync(To("/echo"))).Status, 0);
}

TEST_F(CurlHttpClientTest, OnlyARequestWithoutBodyFollowsARedirection) {
    EXPECT_EQ(RunToEnd(client.SendAsync(To("/moved"))).Status, 200);
    // The redirection itself is the reply, and the body is not sent a second time.
    EXPECT_EQ(RunToEnd(client.SendAsync(To("/moved", "POST"))).Status, 307);
}

TEST_F(CurlHttpClientTest, TheWaitingSendKeepsItsLimitAndPassesAStuckExchange) {
    // The task is kept in a variable, so its exchange is still pending while the blocking send
    // runs.
    const Task<HttpReply> stuck = client.SendAsync(To("/silent"));
    EXPECT_TRUE(client.SendAndWait(To("/echo", "POST"), 6s).IsSuccess());

    const auto start = std::chrono::steady_clock::now();
    EXPECT_FALSE(client.SendAndWait(To("/silent", "POST"), 200ms).IsSuccess());
    // The limit is 200 ms. The wide margin leaves room for a slow machine.
    EXPECT_LT(std::chrono::steady_clock::now() - start, 5s);
}

}  // namespace
}  // namespace Ombrel::Kit
