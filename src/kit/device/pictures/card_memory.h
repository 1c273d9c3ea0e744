#pragma once

#include <memory>
#include <vector>

struct SDL_Renderer;
struct SDL_Texture;

namespace Ombrel::Kit {

/// A texture as it lies on the graphics card.
struct CardCopy {
    std::shared_ptr<SDL_Texture> Handle;
    const SDL_Renderer* Renderer = nullptr;  ///< null once the copy was dropped
    int Generation = 0;                      ///< of the display's textures
    std::size_t Bytes = 0;
    /// In which it was drawn. The two sizes of one picture share it.
    std::shared_ptr<int> LastFrame = std::make_shared<int>();
};

/// Keeps the pictures on the graphics card within a budget: when one comes, those that were not drawn for longest go,
/// to be sent again when they are next drawn. What was drawn a moment ago stays, even beyond the budget.
class CardMemory {
public:
    explicit CardMemory(std::size_t budget) : _budget(budget) {}

    void BeginFrame() { ++_frame; }
    void MarkDrawn(CardCopy& copy) const { *copy.LastFrame = _frame; }

    /// Not for targets: nothing could bring back what was drawn into them.
    void Add(const std::shared_ptr<CardCopy>& copy);

private:
    /// Those that are on the card still.
    std::vector<std::shared_ptr<CardCopy>> Held();

    std::size_t _budget;
    int _frame = 0;
    std::vector<std::weak_ptr<CardCopy>> _copies;
};

}  // namespace Ombrel::Kit
