# Presses reach the unit under them, by finger and by mouse.
screen 1280 720
start

# A tap lifts nothing, and a drag that begins on a house moves the map.
tap unit h_cottage
leave
drag unit h_cottage by 161 0
wait 1s
expect camera x -39
expect unit h_cottage not lifted

# A long press bears a finger that trembles. The house then follows it and the map stays, until the edge is near.
press unit h_cottage
move by 3 2
wait for unit h_cottage lifted within 3s
wait 1s
move by -200 0
expect unit h_cottage not at -33 -2
expect camera x -39
move to at 10 400
wait for camera x below -44 within 2s
picture carried
release
expect camera resting
tap UnitManageWindow/Cancel
expect unit h_cottage at -33 -2

# While one is lifted, a tap on another takes that one instead, also where the first hangs over it. Each keeps its place.
use mouse
look at -37 -2
hold unit h_cottage for 2s
tap cell -39 -3
expect unit h_cottage lifted at -39 -3
tap unit c_bakery
expect unit c_bakery lifted
tap UnitManageWindow/Cancel
expect unit h_cottage at -33 -2
expect unit c_bakery at -38 -2
expect overview

look at -33 3
flick at 640 360 by -269 0 briefly
wait for camera resting x above -29 within 3s

# A tap that slips counts, and throws no map.
use finger
look at unit h_cottage
tap unit c_bakery slipping 12 0
wait 1s
expect camera x above -31.3
expect window CraftWithStorageWindow
leave

# Two fingers zoom, and open nothing, also where one of them rests on a building and leaves last.
thumb unit c_bakery
flick at 640 200 by 60 0 briefly
thumb up
wait 1s
expect no window

# A finger that stops the gliding town opens nothing that passes below it. The next tap is meant.
look at unit c_bakery
flick at 900 250 by -200 0 briefly
wait 0.15s
tap at 160 410 briefly
wait 1s
expect no window
tap at 160 410
expect window CraftWithStorageWindow
leave

# Where the map ends there is nothing to stop.
look at -36 -21 size 14
flick at 640 200 by 0 200 briefly
wait 0.1s
tap unit c_bakery briefly
wait 1s
expect window CraftWithStorageWindow
leave

# Where the last tap leads, the next one need not wait for the end of the flight: at a ripe field that comes up,
look at unit field
drag at 1000 500 by 0 -230
wait 1s
mark
tap unit field briefly
wait 0.4s
expect camera moving
tap unit field briefly
wait 1.5s
expect stock wheat +1

# or for a house that was just bought.
look at -62 -28 size 6.7
tap Hud/OpenShop
tap ShopWindow/Living
tap ShopContentWindow/h_cottage/Buy briefly
wait 0.3s
expect camera moving
tap cell -37 -6 briefly
wait 1s
expect unit h_cottage#2 lifted at -37 -6
tap UnitManageWindow/Cancel

# Whoever taps on at the old place means nothing that passes there, and the field comes up all the way.
look at unit field#2 size 9
drag at 640 360 by 420 -260
wait 1s
tap unit field#2 twice after 0.5s
wait 1s
expect camera x -41 y -17.5
expect no window CraftWithStorageWindow
leave

# One finger carries a house while the other hand turns it.
look at unit c_bakery
hold unit c_bakery for 2s
press unit c_bakery
move by -54 -27
thumb UnitManageWindow/Turn
wait 0.1s
thumb up
wait 0.4s
expect unit c_bakery turned
move to cell -42 -1
expect unit c_bakery lifted not at -39 -2
expect visible unit s_city_hall
release

# Nor does whoever taps on where a button was that has led elsewhere.
player hasty
start level 12
quest 30
look at -62 -28 size 6.7
tap Hud/Quest#1
tap QuestInfoWindow/Help#1 twice after 0.4s
wait 1.5s
expect window IGroverWindows/HarvestWindow
