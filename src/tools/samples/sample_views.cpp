/*
 * Adds "samples" to the list behind FurtherViews() during static initialisation.
 */
#include "kit/scene/stage_installer.h"

namespace Ombrel::Tuppet {
namespace {

[[maybe_unused]] const std::string& folder = FurtherViews().emplace_back("samples");

}  // namespace
}  // namespace Ombrel::Tuppet
