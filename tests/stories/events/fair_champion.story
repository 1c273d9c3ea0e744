# The champion of a fair gets a cup for the town.
only ratingevents
date 2027-02-09T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
leave
give fair_ribbon 110
tap Hud/Rating
wait for window RewardChestWindow
leave
wait for window FairRatingEventWindow
wait 1s
picture room
tap FairRatingEventWindow/Close
give fair_ribbon 20000
wait 6s
mark
skip 6d
wait for window RatingEventRewardWindow
expect visible GoldCup
wait 2s
picture prize
tap RatingEventRewardWindow/Take
wait for window RewardChestWindow
leave
expect stored e_fair_cup 1
expect stock coins >=4000
place e_fair_cup
look at unit e_fair_cup
wait 4s
picture cup

# Whoever has two of them gets what another would be worth.
mark
reward e_fair_cup 1
leave
expect stored e_fair_cup 1
expect stock bucks +15
