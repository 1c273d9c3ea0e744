# The badge of the season counts each reward that can be taken, on both tracks, and goes with the last.
only trailpass
date 2027-01-04T12:00
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
tap Window/Close
expect text Hud/TrailPass/Rewards/Count "1"
tap Hud/TrailPass
tap Offer/Buy
tap Window/Buy
tap TestStore/Pay
wait for season bought
leave
expect text Hud/TrailPass/Rewards/Count "2"
picture both
tap Hud/TrailPass
tap RewardsTab
tap Level0/Free/Collect
wait 3s
tap Level0/Gold/Collect
wait 3s
leave
expect no visible Hud/TrailPass/Rewards

# The last level has one large reward for everybody.
season points 2080
count feed_complete egg 6
expect season points 2100
wait 1s
expect text Hud/TrailPass/Rewards/Count "1"
