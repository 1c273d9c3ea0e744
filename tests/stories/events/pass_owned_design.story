# Whoever has the season's design already sees on the trail what comes in its place, and gets that.
only trailpass
date 2027-01-26T12:00
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
tap Window/Close
reward c_bakery_rose 1
wait 3s
season points 1400
tap Hud/TrailPass
tap RewardsTab
expect sprite KeyIcon bucks
leave

season points 1900
tap Hud/TrailPass
tap Offer/Buy
tap Window/Buy
tap TestStore/Pay
wait 3s
leave
tap Hud/TrailPass
tap RewardsTab
flick RewardsPage by -900 0
wait 2s
flick RewardsPage by -900 0
wait 2s
mark
tap Level10/Gold/Collect
expect stock bucks +15
