# The room's number and all ribbons are still on their way when the game is closed until after the fair. Both count.
only ratingevents
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
give fair_ribbon 20000
lose RatingEvent/AssignToRoom
tap ActivateEventRatingWindow/Go
wait for window RewardChestWindow
leave
server away
kill
server back
skip 6d
start
wait for window RatingEventRewardWindow
expect visible GoldCup
tap RatingEventRewardWindow/Take
leave
expect stock fair_ribbon 0
