/*
 * Numbers the prizes of a roulette and answers questions about its board and running time. `Setup`
 * has to come first, because the searches by prize id compare the numbers it gives out. Prizes and
 * segments are handed out as pointers or references into `Segments`, which hold only while those
 * vectors stay unchanged.
 */
#include "balance/engine/offers/prize_roulette_public_scheme.h"

namespace Ombrel::Engine {

namespace {

template <class Item>
std::string JoinTexts(const std::vector<Item>& items, std::string_view separator) {
    std::vector<std::string> texts;
    for (const Item& item : items) texts.push_back(item.ToText());
    return Join(texts, separator);
}

}  // namespace

std::string PrizeItemScheme::ToText() const {
    return Format(
        "{{Id: {0}, Price: {1}, RewardKey: {2}, Reward: {3}, RewardItemsScaleFactor: {4}, "
        "RewardDefaultScaleFactor: {5}, RewardScaleLevelFrequency: {6}, Icon: {7}}}",
        Id, Price, RewardKey, Reward, RewardItemsScaleFactor, RewardDefaultScaleFactor, RewardScaleLevelFrequency,
        Icon);
}

std::optional<int> PrizeSegmentScheme::TryGetAvailablePrizeInSegment(std::span<const int> wonPrizeIds) const {
    // Prizes are tried in their listed order: with ids 3, 4 and 5, of which 3 and 5 are won, the
    // answer is 4.
    for (const PrizeItemScheme& prize : Items)
        if (std::ranges::count(wonPrizeIds, prize.Id) == 0) return prize.Id;
    return std::nullopt;
}

int PrizeSegmentScheme::GetAvailablePrizeInSegment(std::span<const int> wonPrizeIds) const {
    const std::optional<int> prizeId = TryGetAvailablePrizeInSegment(wonPrizeIds);
    if (!prizeId) throw std::logic_error("There is no free prize in any of the segments!");
    return *prizeId;
}

std::string PrizeSegmentScheme::ToText() const { return Format("Segment, items: [{0}]", JoinTexts(Items, ",")); }

void PrizeRoulettePublicScheme::Setup(int id) {
    Id = std::to_string(id);

    // The count runs on through the segments: with three prizes in the first and two in the
    // second, the ids are 0 to 2 and 3 to 4. An id alone thus names one prize, but inserting a
    // prize renumbers those after it and changes their reward seeds.
    int nextPrizeId = 0;
    for (int segment = 0; segment < std::ssize(Segments); ++segment) {
        for (PrizeItemScheme& prize : Segments[segment].Items) {
            prize.Id = nextPrizeId++;
            prize.Segment = segment;
        }
    }
}

double PrizeRoulettePublicScheme::StartTime() const { return TotalSeconds(StartDate - DateTime::FromUnixSeconds(0)); }

// The sum is limited to the range of `int`, not cut down by a cast.
int PrizeRoulettePublicScheme::EndTime() const { return ClampToInt(StartDate.UnixSeconds() + Duration); }

std::vector<const PrizeItemScheme*> PrizeRoulettePublicScheme::GetAllPrizes() const {
    std::vector<const PrizeItemScheme*> prizes;
    for (const PrizeSegmentScheme& segment : Segments)
        for (const PrizeItemScheme& prize : segment.Items) prizes.push_back(&prize);
    return prizes;
}

const PrizeSegmentScheme* PrizeRoulettePublicScheme::GetSegmentContainsPrizeId(int prizeId) const {
    for (const PrizeSegmentScheme& segment : Segments)
        if (std::ranges::count(segment.Items, prizeId, &PrizeItemScheme::Id) > 0) return &segment;
    return nullptr;
}

// Despite the name, this gives the segment at the index itself, not the one after it.
const PrizeSegmentScheme& PrizeRoulettePublicScheme::GetNextSegmentByIndex(int index) const {
    if (index < 0 || index >= std::ssize(Segments))
        throw std::out_of_range(Format("There is no segment with index {0} in the list", index));
    return Segments[index];
}

std::string PrizeRoulettePublicScheme::ToText() const {
    return Format(
        "[Id: {0}, IsActive: {1}, TitleKey: {2}, Icon: {3}, CurrencyId: {4},\n"
        " StartDate: {5}, EndDate: {6}, Duration: {7}\nSegments: [{8}]]",
        Id, IsActive, Title, IconPath, CurrencyId, StartDate.ToText(), DateTime::FromUnixSeconds(EndTime()).ToText(),
        Duration, JoinTexts(Segments, ",\n"));
}

}  // namespace Ombrel::Engine
