# A device sleeps over the fair's end with ribbons that it has not told of. They come too late, and the place that
# was reached before is still paid.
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
give fair_ribbon 300
wait 2s
skip 8d
listen
allow "AddPoints failed"
server back
wait for window RatingEventRewardWindow within 60s
tap RatingEventRewardWindow/Take
leave
expect stock fair_ribbon 0
wait for reported 1 item_get ID=coins Mechanick=RatingEventRewardWindow
