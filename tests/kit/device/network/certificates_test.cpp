/*
 * Starts a local TLS server with a certificate made for the test, and checks that the HTTP client
 * and the web socket accept or refuse it alike. A case names the certificate to trust and the host
 * to call, and both must fit.
 */
#include "kit/device/network/beast_web_socket.h"
#include "kit/device/network/curl_http_client.h"
#include "support/kit_test.h"
#include "support/real_time.h"
#include "support/reference_server.h"

namespace Ombrel::Kit {
namespace {

using CertificatesTest = KitTest;

bool IsGreeted(const std::string& server, const NetworkOptions& options) {
    BeastWebSocket socket(options);
    // Stays empty until the socket either receives something or is lost, and that ends the
    // waiting.
    std::optional<bool> isGreeted;
    socket.Received.On([&] { isGreeted = true; }).Detach();
    socket.Lost.On([&] { isGreeted = false; }).Detach();
    // An Engine.IO server speaks first once the connection stands, so nothing has to be sent to
    // get a greeting.
    socket.Open(server + "/socket.io/?EIO=4&transport=websocket", {});
    RunUntil([&] { return isGreeted.has_value(); });
    return isGreeted == true;
}

TEST_F(CertificatesTest, BothClientsSpeakOnlyToATrustedPeerOfTheRightName) {
    const Path certificate = folder / "certificate.pem", key = folder / "key.pem";
    // The certificate is signed by its own key and names just the address 127.0.0.1. That is why
    // localhost fails although it leads to the same server. The key is left without a password.
    ChildProcess maker({"openssl", "req", "-x509", "-newkey", "ec", "-pkeyopt", "ec_paramgen_curve:P-256", "-nodes",
                        "-subj", "/CN=test", "-addext", "subjectAltName=IP:127.0.0.1", "-out", certificate, "-keyout",
                        key});
    ASSERT_EQ(maker.Wait(), 0);
    const ReferenceServer server(certificate, key);

    const std::tuple<Path, std::string, bool> cases[] = {
        {certificate, "127.0.0.1", true}, {certificate, "localhost", false}, {"", "127.0.0.1", false}};
    for (const auto& [trusted, host, isAccepted] : cases) {
        SCOPED_TRACE(host + " " + trusted.string());
        const NetworkOptions options{.TrustedCertificates = trusted};
        EXPECT_EQ(RunToEnd(CurlHttpClient(options).SendAsync({"GET", server.Address("https", host)})).IsSuccess(),
                  isAccepted);
        EXPECT_EQ(IsGreeted(server.Address("wss", host), options), isAccepted);
    }
}

}  // namespace
}  // namespace Ombrel::Kit
