/*
 * Looks up the link under a tap and opens it if it is a web address, with a warning in the log for
 * other links or a failed opening.
 */
#include "ui/components/engine/texts/rich_text_link_component.h"

#include "kit/canvas/label.h"
#include "kit/canvas/opacity_group.h"
#include "kit/device/device_info.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(RichTextLinkComponent)

void RichTextLinkComponent::Open(const std::string& address) {
    if (const Result<> opened = OpenAddress(address); !opened) Log::Warning(opened.error());
}

void RichTextLinkComponent::OnTap(const Gesture& gesture) {
    const std::string address = LinkAt(gesture.WorldPosition());
    // A tap between links stops here silently, before the opacity groups are asked.
    if (address.empty() || !OpacityGroup::AllowsUseOf(Object())) return;
    if (address.starts_with("https://") || address.starts_with("http://")) return Open(address);
    Log::Warning("A text links to \"{0}\", which is no web page", address);
}

std::string RichTextLinkComponent::LinkAt(Vec2 worldPoint) const {
    const Label* linkText = Object().Get<Label>();
    // Without a label the link is empty, so `StopsPointer` lets the pointer through as well.
    return linkText ? linkText->LinkAt(worldPoint) : std::string();
}

}  // namespace Ombrel::Engine
