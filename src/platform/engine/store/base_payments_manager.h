#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/date_time.h"

namespace Ombrel::Engine {

class PaymentsPrivateModel;
struct PaymentSegmentPublicScheme;

/// The player as a payer, by which offers are chosen.
class IPaymentsManager {
public:
    virtual ~IPaymentsManager() = default;

    virtual bool IsPlayerPayer() const = 0;
    virtual DateTime LastPaymentDate() const = 0;
    /// Whether the player's segment lies inside this band, its bounds included.
    virtual bool MatchCurrentPaymentSegment(const PaymentSegmentPublicScheme& band) const = 0;
};

/// Counts the player as one who has never paid, until a subclass sets another segment.
class BasePaymentsManager : public BaseAsyncBootable, public IPaymentsManager {
public:
    struct PlayerPaymentSegment {
        std::string ToText() const { return Format("[Min: {0}, Max: {1}]", MinValue, MaxValue); }

        float MinValue = 0;
        float MaxValue = 0;
    };

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override { return {}; }

    bool IsPlayerPayer() const override { return _segment.MaxValue > 0; }
    DateTime LastPaymentDate() const override;
    bool MatchCurrentPaymentSegment(const PaymentSegmentPublicScheme& band) const override;

protected:
    Inject<PaymentsPrivateModel> _payments;
    PlayerPaymentSegment _segment;
};

}  // namespace Ombrel::Engine
