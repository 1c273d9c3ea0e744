/*
 * Sets up one libcurl handle for one HTTP call and gathers the reply while libcurl drives it. The
 * constructor gives libcurl pointers to this object for the body, header and progress callbacks,
 * so the object must stay in place while the handle is in use. Whoever drives the handle asks
 * Objection whether to go on and calls End once, which hands the reply over.
 */
#include "kit/base/text.h"
#include "kit/device/network/curl_transfer_internal.h"
#include "kit/device/network/url.h"

namespace Ombrel::Kit {
namespace {

/// Replies are held in memory, so a peer must not be able to send without end.
constexpr std::size_t MostReplyBytes = 256 << 20;

}  // namespace

CurlTransfer::CurlTransfer(HttpCall call, const NetworkOptions& options, Callback onEnd)
    : _call(std::move(call)), _onEnd(std::move(onEnd)), _patience(options.Patience) {
    if (!_handle) throw std::bad_alloc();
    SetDestination(options);
    SetRequest();

    curl_easy_setopt(_handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(_handle, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(_handle, CURLOPT_WRITEFUNCTION, &OnBody);
    curl_easy_setopt(_handle, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(_handle, CURLOPT_HEADERFUNCTION, &OnHeader);
    curl_easy_setopt(_handle, CURLOPT_HEADERDATA, this);
    curl_easy_setopt(_handle, CURLOPT_XFERINFOFUNCTION, &OnProgress);
    curl_easy_setopt(_handle, CURLOPT_XFERINFODATA, this);
    // Without this libcurl would not call OnProgress, and a long exchange would look silent.
    curl_easy_setopt(_handle, CURLOPT_NOPROGRESS, 0L);
}

// The handle refers to the header list, so the list is freed after it.
CurlTransfer::~CurlTransfer() {
    curl_easy_cleanup(_handle);
    curl_slist_free_all(_headerLines);
}

void CurlTransfer::SetDestination(const NetworkOptions& options) {
    curl_easy_setopt(_handle, CURLOPT_URL, _call.Address.c_str());
    curl_easy_setopt(_handle, CURLOPT_PROTOCOLS_STR, "http,https");
    if (!options.TrustedCertificates.empty())
        curl_easy_setopt(_handle, CURLOPT_CAINFO, options.TrustedCertificates.c_str());

    const std::optional<Url> url = Url::Parse(_call.Address);
    if (url && url->IsLoopback()) curl_easy_setopt(_handle, CURLOPT_NOPROXY, "*");

    // A body may hold a password, so it goes to the given address only.
    curl_easy_setopt(_handle, CURLOPT_FOLLOWLOCATION, _call.Method == "GET" ? 1L : 0L);
    curl_easy_setopt(_handle, CURLOPT_REDIR_PROTOCOLS_STR, url && url->IsSecure ? "https" : "http,https");
    curl_easy_setopt(_handle, CURLOPT_MAXREDIRS, 5L);
}

void CurlTransfer::SetRequest() {
    if (_call.Method != "GET") {
        curl_easy_setopt(_handle, CURLOPT_CUSTOMREQUEST, _call.Method.c_str());
        // libcurl keeps only the pointer, so the body must not change or move before the exchange
        // ends.
        curl_easy_setopt(_handle, CURLOPT_POSTFIELDS, _call.Body.data());
        curl_easy_setopt(_handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(_call.Body.size()));
    }

    // Otherwise a long body would first ask for leave, which costs a round trip.
    _headerLines = curl_slist_append(_headerLines, "Expect:");
    for (const auto& [name, value] : _call.Headers)
        _headerLines = curl_slist_append(_headerLines, (name + ": " + value).c_str());
    curl_easy_setopt(_handle, CURLOPT_HTTPHEADER, _headerLines);
}

// Silence is measured from the last moved bytes or, before there are any, from construction. With
// a patience of 15 s, 16 s without a byte end the exchange.
std::string_view CurlTransfer::Objection() const {
    if (_isAbandoned) return "Broken off";
    if (!AreSafeToSend(_call.Headers)) return "A header holds a control character";
    if (std::chrono::steady_clock::now() - _lastProgress > _patience) return "The server stays silent";
    return {};
}

void CurlTransfer::End(std::string_view error) {
    // The status stays 0 when no response came. A reply cut off midway can have status 200 and an
    // error as well.
    long status = 0;
    curl_easy_getinfo(_handle, CURLINFO_RESPONSE_CODE, &status);
    _reply.Status = static_cast<int>(status);
    _reply.Error = error;
    _onEnd(std::move(_reply));
}

// libcurl reports even when nothing moved, so only a changed total renews the time: going from 0
// to 1000 does, 1000 again does not.
void CurlTransfer::NoteProgress(curl_off_t bytes) {
    if (std::exchange(_bytesMoved, bytes) != bytes) _lastProgress = std::chrono::steady_clock::now();
}

// Returning less than the count makes libcurl fail the transfer. With MostBytes at 1000 and 900
// held, a piece of 200 is refused whole.
std::size_t CurlTransfer::OnBody(char* bytes, std::size_t, std::size_t count, CurlTransfer* self) {
    if (self->_reply.Body.size() + count >
        std::min<std::size_t>(MostReplyBytes, self->_call.MostBytes.value_or(SIZE_MAX)))
        return 0;
    self->_reply.Body.append(bytes, count);
    if (self->_call.Received) *self->_call.Received = std::ssize(self->_reply.Body);
    return count;
}

// The first colon splits the line, so a value may hold more of them. The blank line after the
// headers has none and is passed over.
std::size_t CurlTransfer::OnHeader(char* bytes, std::size_t, std::size_t count, CurlTransfer* self) {
    const std::string_view line(bytes, count);
    if (line.starts_with("HTTP/"))
        self->_reply.Headers.Clear();  // Those so far belonged to a redirection.
    else if (const std::size_t colon = line.find(':'); colon != line.npos)
        self->_reply.Headers.Set(ToLower(line.substr(0, colon)), std::string(Trim(line.substr(colon + 1))));
    return count;
}

int CurlTransfer::OnProgress(CurlTransfer* self, curl_off_t, curl_off_t received, curl_off_t, curl_off_t sent) {
    self->NoteProgress(received + sent);
    return 0;
}

}  // namespace Ombrel::Kit
