# A town fair, from its announcement to the prize, while the player stays in town.
only ratingevents
date 2027-01-11T09:00
start level 12 with events
wait for window AnnounceEventRatingWindow
picture announced
tap AnnounceEventRatingWindow/Go
skip 23h
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
wait for window FairRatingEventQualificationWindow
expect text FairRatingEventQualificationWindow/Way "0/100"
tap FairRatingEventQualificationWindow/Go

# What was gained since the last look fills the bar; with enough of it the way is free.
give fair_ribbon 60
tap Hud/Rating
wait for text FairRatingEventQualificationWindow/Way "60/100" within 3s
picture qualification
tap FairRatingEventQualificationWindow/Go
give fair_ribbon 50
mark
tap Hud/Rating
# The prize leads on to the table of the fair.
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
expect stock coins >+100
wait for window FairRatingEventWindow
expect text Self/Points "110"
wait 1s
picture room
tap FairRatingEventWindow/Close

# Others gather points as well. The own row sinks to its new place before the player's eyes.
skip 4d
tap Hud/Rating
wait for window FairRatingEventWindow
picture sinking
wait 6s
picture sunk

# And rises again, as soon as there is more to count.
tap FairRatingEventWindow/Close
give fair_ribbon 1500
tap Hud/Rating
wait for window FairRatingEventWindow
wait 2.2s
picture rising
wait 5s
expect text Self/Points "1 610"
picture risen

# The end comes while the room is open. The prize is there before its window tells of it.
mark
skip 2d
wait for window RatingEventRewardWindow
wait 2s
picture prize
expect no window FairRatingEventWindow
tap RatingEventRewardWindow/Take
wait for window RewardChestWindow
leave
expect stock coins >+100
expect stock fair_ribbon 0
