#pragma once

namespace Ombrel::Engine {

/// What becomes of an index beyond the list: it stays, comes round, or stops at the end.
enum class PaginationBehaviourMode { Nothing, CycledLoop, Clamped };

/// Keeps the index of the item that a window shows, out of a list that the player pages through.
template <class Entry>
class PaginationController {
public:
    /// Keeps the present index.
    PaginationController& BuildPagination(std::vector<Entry> someCollection, PaginationBehaviourMode currentMode) {
        _collectionList = std::move(someCollection);
        _currentMode = currentMode;
        return *this;
    }

    const std::vector<Entry>& Collection() const { return _collectionList; }
    bool IsManyItemsInCollection() const { return Count() > 1; }
    int GetCurrentIndex() const { return _currentIndex; }

    // These give the new index.
    int SetIndexWithFilter(int indexSet) { return _currentIndex = Filtered(indexSet); }
    int NavigateIncrement(int increment) { return SetIndexWithFilter(_currentIndex + increment); }
    int NavigateNext() { return NavigateIncrement(1); }
    int NavigatePrev() { return NavigateIncrement(-1); }

    bool IsPossibleIndex(int indexRequest) const {
        return _currentMode != PaginationBehaviourMode::Clamped || (indexRequest >= 0 && indexRequest < Count());
    }
    bool IsPossibleNext() const { return IsPossibleIndex(_currentIndex + 1); }
    bool IsPossiblePrev() const { return IsPossibleIndex(_currentIndex - 1); }

private:
    int Count() const { return static_cast<int>(_collectionList.size()); }

    int Filtered(int index) const {
        if (_currentMode == PaginationBehaviourMode::Nothing) return index;
        if (Count() == 0) return 0;
        if (_currentMode == PaginationBehaviourMode::Clamped) return std::clamp(index, 0, Count() - 1);
        return (index % Count() + Count()) % Count();
    }

    PaginationBehaviourMode _currentMode = PaginationBehaviourMode::Nothing;
    int _currentIndex = 0;
    std::vector<Entry> _collectionList;
};

}  // namespace Ombrel::Engine
