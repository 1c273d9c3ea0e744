# The fair ends while its table is being explained: the lesson is finished before the same towns, and then comes the prize.
only ratingevents
date 2027-01-18T07:30
start level 12 with tutorial and events
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
wait for tutorial Fair
follow until no tutorial
give fair_ribbon 110
tap Hud/Rating
wait for pressable RewardChestWindow/Collect
leave
wait for tutorial FairTable
wait for pointer
skip 30m
wait 6s
expect text FairRatingEventWindow/FirstPlace "Uncle Pim"
picture over
follow until no tutorial
wait for window RatingEventRewardWindow
expect visible Member
expect no window FairRatingEventWindow
