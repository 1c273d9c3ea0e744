# The season ends while the game is closed, and the payment for its gold track arrives even later.
only trailpass
date 2027-01-24T12:00
start level 12 with events
season points 400
tap Hud/TrailPass
tap Offer/Buy
store stalls
tap Window/Buy
tap TestStore/Pay
mark
kill
skip 1d
start
wait for window RewardChestWindow
kill
start
wait for stock lucky_coin +1
wait for stock bucks +27
wait for payments 0
expect season points 0
expect no season bought
restart
expect stock lucky_coin +1
expect stock bucks +27
