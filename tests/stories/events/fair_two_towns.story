# Two towns meet in one room, and each sees the other's ribbons.
only ratingevents
date 2027-01-12T09:00
start level 12 with events
rename "Appleby"
beside date 2027-01-12T09:00
beside only ratingevents
beside start level 14 with events
beside rename "Benton"
wait for window ActivateEventRatingWindow
give fair_ribbon 3000
tap ActivateEventRatingWindow/Go
wait for window RewardChestWindow
leave
wait for window FairRatingEventWindow
leave
beside wait for window ActivateEventRatingWindow
beside give fair_ribbon 4000
beside tap ActivateEventRatingWindow/Go
beside wait for window RewardChestWindow
beside leave
beside wait for window FairRatingEventWindow
beside leave
beside wait 6s
wait 6s
tap Hud/Rating
wait for window FairRatingEventWindow
expect text FairRatingEventWindow/FirstPlace "Benton"
expect text FairRatingEventWindow/SecondPlace "Appleby"
picture room

# A gain of one is seen by the other.
give fair_ribbon 1500
wait 6s
beside tap Hud/Rating
beside wait for window FairRatingEventWindow
beside expect text FairRatingEventWindow/FirstPlace "4 500"

# The table stays as it was asked for, and the next look shows what was gained meanwhile.
give fair_ribbon 500
wait 6s
beside wait 6s
beside expect text FairRatingEventWindow/FirstPlace "4 500"
beside tap FairRatingEventWindow/Close
beside tap Hud/Rating
beside wait for text FairRatingEventWindow/FirstPlace "5 000"

# The way to a rival's town begins at the row.
tap Table/Row#1
picture visit
tap Visit
wait for town "Benton"
beside quit
beside ends
