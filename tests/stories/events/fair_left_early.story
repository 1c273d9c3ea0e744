# Whoever has the ribbons for the fair, and leaves its window while the bar still fills, is called until he is in.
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
wait 2s
expect no window
expect visible Hud/Rating/Alert

# The same by the cross, with more ribbons, and with the game closed on the way.
give fair_ribbon 5
tap Hud/Rating briefly
wait for window FairRatingEventQualificationWindow
wait 0.6s
tap FairRatingEventQualificationWindow/Close briefly
wait 2s
give fair_ribbon 5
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
expect stock coins >+100
expect no visible Hud/Rating/Alert

# The end comes while the bar fills, and pays the entry.
player second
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
expect stock coins >+100
restart unchanged
expect no window
