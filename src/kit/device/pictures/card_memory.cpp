/*
 * Holds texture copies to a byte budget: when one is added, those undrawn for longest are let go,
 * but recent ones stay even if the budget is then exceeded.
 */
#include "kit/device/pictures/card_memory.h"

namespace Ombrel::Kit {

void CardMemory::Add(const std::shared_ptr<CardCopy>& added) {
    // About a second. What is on the screen would only have to come back with the next frame.
    constexpr int FramesToStay = 60;

    MarkDrawn(*added);
    _copies.push_back(added);
    std::vector<std::shared_ptr<CardCopy>> held = Held();
    std::size_t bytes = 0;
    for (const std::shared_ptr<CardCopy>& copy : held) bytes += copy->Bytes;
    if (bytes <= _budget) return;

    std::ranges::stable_sort(held, {}, [](const auto& copy) { return *copy->LastFrame; });
    for (const std::shared_ptr<CardCopy>& copy : held) {
        // Oldest come first, so the first recent copy ends the search: in frame 200 one last drawn
        // in 140 may go, one from 141 stays.
        if (bytes <= _budget || *copy->LastFrame + FramesToStay > _frame) break;
        bytes -= copy->Bytes;
        copy->Handle = nullptr;
        // The null renderer marks the copy as gone, for CardBrush to make anew and Held to forget.
        copy->Renderer = nullptr;
    }
}

std::vector<std::shared_ptr<CardCopy>> CardMemory::Held() {
    std::vector<std::shared_ptr<CardCopy>> held;
    for (const std::weak_ptr<CardCopy>& known : _copies) {
        if (std::shared_ptr<CardCopy> copy = known.lock(); copy && copy->Renderer) held.push_back(std::move(copy));
    }
    _copies.assign(held.begin(), held.end());
    return held;
}

}  // namespace Ombrel::Kit
