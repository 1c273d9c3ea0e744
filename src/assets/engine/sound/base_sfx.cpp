/*
 * Each catalogue joins a list kept per thread when it is built and leaves it when destroyed, so
 * look-ups are answered by the newest one still listed.
 */
#include "assets/engine/sound/base_sfx.h"

namespace Ombrel::Engine {

BaseSFX::BaseSFX(const BaseWorldSounds& world, const BaseUISounds& ui) : _worldSounds(world), _uiSounds(ui) {
    Living().push_back(this);
}

BaseSFX::~BaseSFX() { std::erase(Living(), this); }

std::vector<const BaseSFX*>& BaseSFX::Living() {
    thread_local std::vector<const BaseSFX*> living;
    return living;
}

const BaseSFX& BaseSFX::Instance() {
    if (!IsReady()) throw std::logic_error("No catalogue of sound keys is bound");
    return *Living().back();
}

}  // namespace Ombrel::Engine
