# The prize of a fair comes when the next one has begun, and leaves that one's ribbons alone.
only ratingevents
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
give fair_ribbon 500
tap ActivateEventRatingWindow/Go
wait for window RewardChestWindow
leave
wait 8s
server away
skip 28d6h
wait 5s
leave
wait 2s
give exactly fair_ribbon 60
server back
wait for window RatingEventRewardWindow within 60s
tap RatingEventRewardWindow/Take
leave
expect stock fair_ribbon 60
