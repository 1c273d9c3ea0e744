#pragma once

namespace Ombrel::Kit {

class ViewTemplates;

/// The keys that content/views/Common/README.md describes.
void DefineCanvasShorthands(ViewTemplates& templates);

}  // namespace Ombrel::Kit
