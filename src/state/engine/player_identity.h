#pragma once

namespace Ombrel::Engine {

/// Who is playing, as far as the state needs to know. The bootable that logs in implements it.
class IPlayerIdentity {
public:
    virtual ~IPlayerIdentity() = default;

    /// True until the game has started once with this account.
    virtual bool IsNewUser() const = 0;

    /// As the server issued it.
    virtual int UserId() const = 0;
};

}  // namespace Ombrel::Engine
