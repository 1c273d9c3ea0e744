/*
 * Prints a random UUID from Boost, which PasswordVault::Seal stores as its key.
 */
#include "net/engine/guid.h"

#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/uuid_io.hpp>

namespace Ombrel::Engine {

std::string NewGuid() { return boost::uuids::to_string(boost::uuids::random_generator()()); }

}  // namespace Ombrel::Engine
