/*
 * Checks how an address is split into host, port and target, and which texts are refused.
 */
#include "kit/device/network/url.h"

namespace Ombrel::Kit {
namespace {

TEST(Url, IsTakenApart) {
    // A missing port follows from the scheme, and a missing path becomes a slash. The colon in the
    // query is no port, and a host name that merely begins with 127 is not loopback.
    const std::tuple<std::string, std::string, std::string, bool> cases[] = {
        {"wss://Example.com", "example.com:443", "/", false},
        {"ws://127.0.0.1:8080/socket.io/?EIO=4", "127.0.0.1:8080", "/socket.io/?EIO=4", true},
        {"http://[::1]?a=b:c", "[::1]:80", "/?a=b:c", true},
        {"https://127.example.com/", "127.example.com:443", "/", false},
    };
    for (const auto& [text, authority, target, isLoopback] : cases) {
        const Url url = Url::Parse(text).value();
        EXPECT_EQ(std::tuple(url.Authority(), url.Target, url.IsLoopback()), std::tuple(authority, target, isLoopback));
    }
}

TEST(Url, RefusesWhatItCouldMisread) {
    // A line break in the target could otherwise end the request line early.
    for (const char* text :
         {"", "host", "file:///etc", "ws://", "ws://a:0", "ws://a:x", "ws://me@a", "ws://a/\r\nX: y"})
        EXPECT_FALSE(Url::Parse(text)) << text;
}

}  // namespace
}  // namespace Ombrel::Kit
