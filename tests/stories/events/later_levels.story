# The next version opens events at a later level. Whoever takes part goes on, and a paid season gives all that it has to.
only trailpass
date 2027-01-24T12:00
start level 12 with events
season points 400
tap Hud/TrailPass
tap Offer/Buy
tap Window/Buy
tap TestStore/Pay
wait for season bought
quit
amend trailpass/2/level 40
start
leave
mark
tap Hud/TrailPass
tap RewardsTab
tap Level3/Free/Collect
leave
skip 21h
wait for window RewardChestWindow
tap RewardChestWindow
wait 4s
tap Collect
expect stock bucks +27

# So does a challenge: the fields still bring its medals.
player second
only challengeevents
date 2027-01-27T12:00
start level 12 with events
leave
quit
amend challengeevents/1/level 40
start
leave
look at unit field
tap unit field
press IGroverWindows/HarvestWindow/Sickle
move to unit field
release
wait for stock harvest_medal >0
tap Hud/Challenge
expect window HarvestChallengeEventWindow
