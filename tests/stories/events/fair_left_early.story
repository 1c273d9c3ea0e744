# Whoever has the ribbons for the fair, and leaves its window while the bar still fills, is in all the same, and once.
only ratingevents
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
leave
give fair_ribbon 120
mark
tap Hud/Rating briefly
wait for window FairRatingEventQualificationWindow
wait 0.2s
back
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window FairRatingEventWindow
leave
expect stock coins +200
expect no visible Hud/Rating/Alert
restart unchanged
expect no window

# On the last evening, by the cross, and he comes back days later: his place has its prize.
player second
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
leave
give fair_ribbon 120
tap Hud/Rating briefly
wait for window FairRatingEventQualificationWindow
wait 0.6s
tap FairRatingEventQualificationWindow/Close briefly
wait 1s
quit
skip 6d
start
wait for window RatingEventRewardWindow

# The game is closed while the bar fills. He is called until he is in.
player third
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
leave
give fair_ribbon 120
mark
tap Hud/Rating briefly
wait for window FairRatingEventQualificationWindow
kill
start
wait 2s
expect stock coins +0
expect visible Hud/Rating/Alert
tap Hud/Rating
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window FairRatingEventWindow
leave
expect stock coins +200
expect no visible Hud/Rating/Alert

# The end comes while the bar fills, and pays the entry.
player fourth
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
leave
give fair_ribbon 120
mark
tap Hud/Rating briefly
wait for window FairRatingEventQualificationWindow
wait 0.2s
skip 6d
wait for window RewardChestWindow
leave
expect stock coins +200
restart unchanged
expect no window
