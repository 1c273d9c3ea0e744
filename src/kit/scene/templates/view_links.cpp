/*
 * Turns the session's context pointer back into the view's links, unchecked but for null, which
 * throws.
 */
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {

ViewLinks& ViewLinks::Of(Reader& from) {
    if (!from.Session().Context) throw std::logic_error("Sprites and references can only be read as part of a view");
    return *static_cast<ViewLinks*>(from.Session().Context);
}

}  // namespace Ombrel::Kit
