/*
 * Draws a place from the record of completed steps: the look of each step, one resident and the
 * state of the neglect. Nothing is written back to the record, so the same place serves both play
 * and the album.
 */
#include "features/event_windows/game/renovation/renovation_window_content.h"

#include "kit/base/random.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(RenovationWindowContent)

void RenovationWindowContent::ShowSteps(const RenovationSteps& completed, int otherwise) {
    for (const auto& [id, item] : steps) {
        const RenovationStepScheme* done = completed.Find(id);
        item->Select(done ? done->Variant : otherwise, false, false);
        if (StepItemAdditionalAnimation* show = item->AdditionalAnimation()) show->Reset();
    }
}

StepCharacter* RenovationWindowContent::ChooseCharacter(const RenovationSteps& completed) const {
    std::vector<StepCharacter*> pool;
    StepCharacter* other = nullptr;
    for (const auto& [id, item] : steps) {
        const RenovationStepScheme* done = completed.Find(id);
        // A negative variant does not count as a finished look, so nobody lives at such a step.
        if (!done || done->Variant < 0 || !item->Character()) continue;
        if (item->Character()->CanBeRandomlySelected())
            pool.push_back(item->Character());
        else
            other = item->Character();
    }
    // Residents open to chance go first. The other one, the last found in template order, stands
    // in when the pool is empty.
    return pool.empty() ? other : pool[_random->Range(0, static_cast<int>(pool.size()))];
}

void RenovationWindowContent::ShowProgress(float share, bool animated) {
    _figurine->SetActive(share >= 1);
    // A fade still running would go on writing its own opacity over the new one. For a share of
    // 0.25 the neglect ends at 0.75.
    _cleaning.Kill();
    if (animated)
        _cleaning = FadeTo(*_neglect, 1 - share, 1).Play();
    else
        _neglect->SetAlpha(1 - share);
}

}  // namespace Ombrel::Tuppet
