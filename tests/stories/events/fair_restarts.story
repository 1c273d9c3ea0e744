# The game is ended at each boundary of a fair. The prize comes once, also when the fair has ended meanwhile.
only ratingevents
date 2027-01-11T09:00
start level 12 with events
wait for window AnnounceEventRatingWindow
kill
skip 1d
start
wait for window ActivateEventRatingWindow
give fair_ribbon 120
kill
start
expect no window
tap Hud/Rating
wait for window FairRatingEventQualificationWindow
wait for window RewardChestWindow
kill
start
wait 5s
tap Hud/Rating
wait for window FairRatingEventWindow
expect text Self/Points "120"
mark
kill
skip 6d
start
wait for window RatingEventRewardWindow
kill
start
wait 2s
expect stock coins +300
expect stock fair_ribbon 0
expect no window
restart
wait 2s
expect no window
