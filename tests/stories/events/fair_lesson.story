# The first fair is explained, also where another kind of event has the same lesson. A later one is entered without it.
amend renovationevents/1/tutorialKey Fair
only ratingevents renovationevents
date 2027-01-12T09:00
start level 12 with tutorial and events
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
wait for tutorial Fair
wait for pointer
wait 1s
picture invited
follow
wait for pointer
wait 1s
picture explained
follow until no tutorial
expect no window
expect taught Fair

# The table presents itself to who sees it for the first time.
give fair_ribbon 110
tap Hud/Rating
wait for pressable RewardChestWindow/Collect
leave
wait for tutorial FairTable
wait for pointer
wait 1s
picture prizes
follow
wait for pointer
wait 1s
picture own_place
expect visible Self
follow until no tutorial
expect window FairRatingEventWindow
tap FairRatingEventWindow/Close
tap Hud/Rating
wait for window FairRatingEventWindow
wait 2s
expect no tutorial
leave

quit
skip 28d
start
wait for window DailyBonus/DailyBonusLiteWindow
tap DailyBonus/DailyBonusLiteWindow/Close
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for pressable RatingEventRewardWindow/Take
tap RatingEventRewardWindow/Take
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
wait for window FairRatingEventQualificationWindow
expect no tutorial

# An announcement that is left open until the fair is over goes with it, and the lesson is kept for the next fair.
player ann
date 2027-01-18T07:30
start level 12 with tutorial and events
wait for window ActivateEventRatingWindow
skip 1h
wait 2s
expect no tutorial
expect no window
quit
skip 27d
start
wait for window DailyBonus/DailyBonusLiteWindow
tap DailyBonus/DailyBonusLiteWindow/Close
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
wait for tutorial Fair

# The fair ends while its lesson points at it, and the player is free at once.
player late
date 2027-01-18T07:30
start level 12 with tutorial and events
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
wait for tutorial Fair
wait for pointer
skip 1h
wait 2s
expect no tutorial
expect pressable Hud/OpenShop

# So is a player who left in that lesson, and comes back to a town without the fair.
player traveller
date 2027-01-12T09:00
start level 12 with tutorial and events
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
wait for tutorial Fair
wait for pointer
quit
skip 8d
start
wait 1s
expect no tutorial
leave
expect visible Hud/OpenShop
