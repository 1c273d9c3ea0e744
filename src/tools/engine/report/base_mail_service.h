#pragma once

#include "kit/base/files.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
struct DeviceInfo;
}

namespace Ombrel::Engine {

/// One report to send.
struct MailReport {
    /// The recipient.
    std::string Email;
    std::vector<Path> AttachmentPaths;
    /// When it was made, as the mail tells it.
    std::string DateTime;
    std::string Description;
    /// Where the account's server names no port of its own.
    int Port = 587;
};

class IMailService {
public:
    virtual ~IMailService() = default;

    /// Returns at once. The log tells how the sending ends; nothing is tried again.
    virtual void SendAsync(MailReport report) = 0;
};

/// Where reports are sent from. All empty means that they stay in their folder.
struct MailAccount {
    /// The host's name, and at will a port: "mail.example.org:2525".
    std::string Server;
    std::string MailAddress;
    std::string MailPassword;
    /// A PEM file with the certificates to trust; when empty, those of the system.
    Path TrustedCertificates;
};

/// Sends reports by SMTP. The connection is always enciphered, and the server has to prove its name.
class BaseMailService : public IMailService {
public:
    void SendAsync(MailReport report) override;

protected:
    virtual MailAccount Account() const = 0;

private:
    Task<> SendInBackground(MailReport report, MailAccount account, std::string body);
    /// The outcome of a send: an empty text for a good one.
    void SendCompletedCallback(std::string_view error) const;

    Inject<DeviceInfo> _device;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
