# The season ends while the player pays for its gold track: what was bought is given.
only trailpass
date 2027-01-25T07:00
start level 12 with events
tap Hud/TrailPass
season points 400
mark
tap Offer/Buy
tap Window/Buy
skip 2h
wait 2s
tap TestStore/Pay
wait for stock bucks +27
leave
expect stock bucks +27
expect stock coins >=+300
expect stock lucky_coin +1
expect season points 0
expect no season bought
