# A start with a date that is a month ahead ends the fair and pays its prize. When the date is right again, it goes on with
# its ribbons and its room, and pays nothing twice. The ribbons of the next fair, which has begun meanwhile, wait for it.
only ratingevents
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
give fair_ribbon 500
tap ActivateEventRatingWindow/Go
wait for window RewardChestWindow
leave
wait 8s
mark
quit
date 2027-02-12T09:00
start
wait for window RatingEventRewardWindow
leave
expect stock coins >+0
give exactly fair_ribbon 70
quit
date 2027-01-13T09:00
start
wait 3s
expect stock fair_ribbon 500
mark
tap Hud/Rating
wait for window FairRatingEventWindow
expect text Self/Points "500"
picture fair
leave
give fair_ribbon 100
wait 8s
tap Hud/Rating
wait for text Self/Points "600"
leave
skip 6d
wait 8s
leave
expect stock coins +0
expect stock fair_ribbon 0
skip 22d
wait 3s
leave
expect stock fair_ribbon 70
restart unchanged

# The next fair also has its ribbons when the game is started in its time.
player second
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
leave
give exactly fair_ribbon 60
quit
date 2027-02-12T09:00
start
wait 3s
leave
give exactly fair_ribbon 70
quit
date 2027-01-13T09:00
start
wait 3s
leave
expect stock fair_ribbon 60
quit
date 2027-02-12T10:00
start
wait 3s
leave
expect stock fair_ribbon 70
