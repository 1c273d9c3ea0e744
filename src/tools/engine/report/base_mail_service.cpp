/*
 * Mails a report with its attachments through libcurl. `SendAsync` checks the account and the
 * recipient, writes the body and starts a task; the task runs `Send` on the pool with its own
 * copies of everything, and then hands the outcome to the log. An error travels as text, and an
 * empty text stands for success. The curl objects belong to smart pointers, so each way out of
 * `Send` frees them.
 */
#include "tools/engine/report/base_mail_service.h"

#include <curl/curl.h>

#include "kit/base/log.h"
#include "kit/base/tasks/on_pool.h"
#include "kit/device/device_info.h"

namespace Ombrel::Engine {
namespace {

constexpr auto Subject = "Console Log";
constexpr auto UserToken = "Console Report";
// Connecting has its own short limit, so that a server that does not answer is given up after 15
// seconds. The 300 seconds cover the whole transfer, attachments included.
constexpr long SecondsToConnect = 15;
constexpr long SecondsInAll = 300;

using Handle = std::unique_ptr<CURL, decltype(&curl_easy_cleanup)>;
using Form = std::unique_ptr<curl_mime, decltype(&curl_mime_free)>;
using Lines = std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)>;

// The caller owns the list. Curl keeps only the pointer to it, so the result must stay in a named
// variable until the transfer is over.
Lines ListOf(const std::vector<std::string>& texts) {
    curl_slist* list = nullptr;
    for (const std::string& text : texts) list = curl_slist_append(list, text.c_str());
    return {list, curl_slist_free_all};
}

// A file that does not exist is skipped with a warning, and the rest of the mail still goes out.
void Attach(curl_mime* form, const Path& file) {
    if (!Files().Exists(file)) return Log::Warning("{0} does not exist", file.string());
    curl_mimepart* part = curl_mime_addpart(form);
    // This only names the file. Curl reads it during the transfer, so it has to stay on the disk
    // until then.
    curl_mime_filedata(part, file.c_str());
    curl_mime_encoder(part, "base64");
}

/// Gives what went wrong, or an empty text.
std::string Send(const MailReport& report, const MailAccount& account, const std::string& body) {
    // Declared first and so destroyed last, after the form and the lists that the handle points
    // to.
    const Handle handle(curl_easy_init(), curl_easy_cleanup);
    CURL* mail = handle.get();
    const std::string from = "<" + account.MailAddress + ">", to = "<" + report.Email + ">";
    // A port in the account wins over the report's. With port 587, the server "host" becomes
    // "host:587", while "host:2525" stays as it is.
    const bool hasPort = account.Server.contains(':');
    const std::string address = "smtp://" + account.Server + (hasPort ? "" : Format(":{0}", report.Port));
    curl_easy_setopt(mail, CURLOPT_URL, address.c_str());
    curl_easy_setopt(mail, CURLOPT_PROTOCOLS_STR, "smtp");
    // With this setting the transfer fails if the server offers no encryption, instead of going on
    // in plain text with the password.
    curl_easy_setopt(mail, CURLOPT_USE_SSL, CURLUSESSL_ALL);
    curl_easy_setopt(mail, CURLOPT_USERNAME, account.MailAddress.c_str());
    curl_easy_setopt(mail, CURLOPT_PASSWORD, account.MailPassword.c_str());
    // Without this, curl may use signals for its timeouts, which does not go well with other
    // threads, and this runs on one of the pool.
    curl_easy_setopt(mail, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(mail, CURLOPT_CONNECTTIMEOUT, SecondsToConnect);
    curl_easy_setopt(mail, CURLOPT_TIMEOUT, SecondsInAll);
    if (!account.TrustedCertificates.empty())
        curl_easy_setopt(mail, CURLOPT_CAINFO, account.TrustedCertificates.c_str());

    // The recipients here are for the SMTP dialogue, and the "To" line further down is only what
    // the reader sees. Both are needed.
    const Lines recipients = ListOf({to});
    curl_easy_setopt(mail, CURLOPT_MAIL_FROM, from.c_str());
    curl_easy_setopt(mail, CURLOPT_MAIL_RCPT, recipients.get());

    const Lines headers = ListOf({"From: " + from, "To: " + to, Format("Subject: {0}", Subject)});
    curl_easy_setopt(mail, CURLOPT_HTTPHEADER, headers.get());
    const Form form(curl_mime_init(mail), curl_mime_free);
    curl_mimepart* text = curl_mime_addpart(form.get());
    // The length is passed because the body need not end at a zero byte. Base64 keeps the lines
    // short and within ASCII, whatever the description contains.
    curl_mime_data(text, body.data(), body.size());
    curl_mime_type(text, "text/plain; charset=utf-8");
    curl_mime_encoder(text, "base64");
    for (const Path& file : report.AttachmentPaths)
        if (!file.empty()) Attach(form.get(), file);
    curl_easy_setopt(mail, CURLOPT_MIMEPOST, form.get());

    const CURLcode code = curl_easy_perform(mail);
    return code == CURLE_OK ? "" : curl_easy_strerror(code);
}

/// Neither a second line nor a second address may slip into the mail's head.
bool IsAddress(std::string_view text) {
    // There must be at least one letter on each side of the first '@'. Letters are compared as
    // unsigned, since the bytes of UTF-8 text could otherwise be negative and count as being below
    // the space.
    const std::size_t at = text.find('@');
    return at != text.npos && at > 0 && at + 1 < text.size() && std::ranges::none_of(text, [](unsigned char letter) {
               return letter <= ' ' || letter == 0x7f || letter == '<' || letter == '>' || letter == ',';
           });
}

}  // namespace

void BaseMailService::SendAsync(MailReport report) {
    MailAccount account = Account();
    if (account.Server.empty() || account.MailAddress.empty())
        return Log::Message("No mail account is set, so the report stays in its folder.");
    if (!IsAddress(report.Email)) return Log::Error("\"{0}\" is no mail address", report.Email);

    // The body is written before the report is moved away below, and the device is read here, so
    // the work on the pool needs nothing of this object.
    std::string body = Format("{0} {1}\nDevice: {2}\nVersion: {3}\nDescription: {4}\n", Subject, report.DateTime,
                              _device->Model, _device->AppVersion, report.Description);
    Log::Message("Sending report...");
    _tasks.Start(SendInBackground(std::move(report), std::move(account), std::move(body)));
}

Task<> BaseMailService::SendInBackground(MailReport report, MailAccount account, std::string body) {
    // The lambda owns all three values, so `Send` can refer to them for as long as it runs.
    SendCompletedCallback(co_await OnPool([report = std::move(report), account = std::move(account),
                                           body = std::move(body)] { return Send(report, account, body); }));
}

void BaseMailService::SendCompletedCallback(std::string_view error) const {
    if (error.empty()) return Log::Message("Report sent.");
    Log::Error("[{0}] {1}", UserToken, error);
}

}  // namespace Ombrel::Engine
