#pragma once

#include "kit/base/records/value.h"
#include "kit/base/text.h"

namespace Ombrel::Server {

/// The caller's own mistake: a request of the wrong shape, or over a limit. He is told its words with status 400. Any
/// other error in a call is the server's.
class WrongShape : public std::logic_error {
public:
    using std::logic_error::logic_error;
};

/// What a caller has sent, once it is sure to be of this kind.
inline const Value& Expect(const Value& sent, ValueKind kind) {
    if (sent.Kind() != kind) throw WrongShape(Format("Expected {0}, found {1}", Describe(kind), Describe(sent.Kind())));
    return sent;
}

}  // namespace Ombrel::Server
