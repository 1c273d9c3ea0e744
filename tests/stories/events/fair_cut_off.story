# The connection fails at every step of a fair. The player gets a room all the same, and each ribbon counts once.
only ratingevents
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
give fair_ribbon 120
lose RatingEvent/AssignToRoom
tap ActivateEventRatingWindow/Go
wait for window RewardChestWindow
leave
server away
kill
server back
start
wait 8s
tap Hud/Rating
wait for window FairRatingEventWindow
expect text Self/Points "120"
tap FairRatingEventWindow/Close

# Counted, but the answer is lost; and longer away than a request waits.
lose RatingEvent/AddPoints
give fair_ribbon 30
wait 6s
server away
wait 40s
server back
wait 10s
tap Hud/Rating
wait for window FairRatingEventWindow
expect text Self/Points "150"
tap FairRatingEventWindow/Close

# The table waits for a slow server to count what has just come, but not for long.
server late 5s
give fair_ribbon 20
tap Hud/Rating
wait for window FairRatingEventWindow within 9s
expect text Self/Points "170"
server back
tap FairRatingEventWindow/Close

# Again an answer is lost, and the game ends.
lose RatingEvent/AddPoints
give fair_ribbon 30
wait 6s
server away
kill
server back
start
wait 8s
tap Hud/Rating
wait for window FairRatingEventWindow
expect text Self/Points "200"
tap FairRatingEventWindow/Close

# The prize is announced, but the answer is lost.
lose RatingEvent/CanTakeRewardReworked
mark
skip 6d
wait 3s
server away
server back
wait for window RatingEventRewardWindow
tap RatingEventRewardWindow/Take
leave
expect stock coins >+50
restart
wait 3s
expect no window
