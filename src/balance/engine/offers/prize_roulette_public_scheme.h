#pragma once

#include "balance/engine/offers/icon_representable.h"
#include "balance/engine/offers/identified_entries.h"
#include "balance/engine/offers/offer_reward_scheme.h"
#include "balance/engine/section.h"
#include "balance/engine/server_filter.h"

namespace Ombrel::Engine {

struct PrizeItemScheme : OfferRewardScheme {
    std::string ToText() const;

    /// The prizes of a roulette are numbered from 0, through all its segments.
    int Id = 0;
    /// The index of its segment.
    int Segment = 0;
    /// In the roulette's currency.
    int Price = 0;
    /// The id of its reward template.
    std::string RewardKey;
    /// The seed for that, on the board and when it is won.
    int RewardSeed() const { return Id + 1; }
    std::string Icon;
};
RECORD(PrizeItemScheme, Price, (RewardKey, "rewardKey"), (Reward, "mainItems"),
       (RewardItemsScaleFactor, "itemsScaleFactor"), (RewardDefaultScaleFactor, "defaultScaleFactor"),
       (RewardScaleLevelFrequency, "scaleLevelFrequency"), (RewardGrowsFrom, "growsFrom"), (Icon, "icon"))

/// Prizes that are all won before those of the next segment.
struct PrizeSegmentScheme {
    /// The id of the first prize that is not won yet.
    std::optional<int> TryGetAvailablePrizeInSegment(std::span<const int> wonPrizeIds) const;
    /// The same, but throws `std::logic_error` when all are won.
    int GetAvailablePrizeInSegment(std::span<const int> wonPrizeIds) const;
    std::string ToText() const;

    std::vector<PrizeItemScheme> Items;
};
RECORD(PrizeSegmentScheme, Items)

/// A timed board of prizes on which the player pays to win the next one.
struct PrizeRoulettePublicScheme : IIconRepresentable {
    /// Takes the id and numbers the prizes.
    void Setup(int id);

    /// Unix seconds. The roulette is on offer from its start until just before its end.
    double StartTime() const;
    int EndTime() const;

    std::vector<const PrizeItemScheme*> GetAllPrizes() const;
    int GetAllPrizesCount() const { return static_cast<int>(GetAllPrizes().size()); }
    /// Null when there is no such prize.
    const PrizeSegmentScheme* GetSegmentContainsPrizeId(int prizeId) const;
    /// Throws `std::logic_error` when there is no such segment.
    const PrizeSegmentScheme& GetNextSegmentByIndex(int index) const;
    std::string ToText() const;

    ServerList Servers;
    bool IsActive = false;
    std::string Title;
    /// The lowest player level that gets it.
    int Level = 0;
    std::string CurrencyId;
    std::vector<PrizeSegmentScheme> Segments;
};
RECORD_DERIVED(PrizeRoulettePublicScheme, ISortable, (Servers, "servers"), (StartDate, "startDate"), IsActive, Title,
               Level, Duration, (IconPath, "icon"), (WindowPath, "window"), CurrencyId, Segments)

using PrizeRoulettesPublicScheme = IdentifiedEntries<PrizeRoulettePublicScheme, int>;
extern const Section<PrizeRoulettesPublicScheme> PrizeRoulettesSection;

}  // namespace Ombrel::Engine
