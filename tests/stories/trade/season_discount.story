# The season's discount in the store ends with it, and the shelf says so before anything is taken.
only trailpass
date 2027-01-24T12:00
start level 12 with events
leave
tap Hud/TrailPass
wait 1s
tap AdvantagesTab
tap Advantage1/Buy
tap Window/Buy
tap TestStore/Pay
wait for pressable Enjoy
tap Enjoy
leave
skip 16h30m
leave
give exactly coins 5000 qv_boost_mall_2 1
look at unit s_mall
tap unit s_mall
wait 1s
skip 3h30m
wait 4s
mark
tap Shelves/Cell3
expect stock coins +0
tap Shelves/Cell3
expect no stock coins +0
