# Toasts come one at a time, wait for windows, are not repeated, and lead somewhere on a tap.
start level 12
happen new_market_order
happen new_market_order
happen delivery_truck_arrive
wait 1s
expect text Hud/Toast key toast:5
picture order
wait 4s
expect text Hud/Toast key toast:4
wait 4s
expect no visible Hud/Toast

tap Hud/Settings
happen game_zone_complete at -20 4
wait 5s
expect no visible Hud/Toast
back
expect text Hud/Toast key toast:1
wait 0.5s
tap Hud/Toast
wait for no visible Hud/Toast within 1s
wait for camera x -24 within 3s

happen unit_buildtime_complete to h_cottage
wait 1s
expect text Hud/Toast key toast:2
picture building
wait for no visible Hud/Toast

achieve 1 1000
wait 1s
expect visible Hud/Toast/Lit2
expect no visible Hud/Toast/Lit3
picture achievement
wait for no visible Hud/Toast
achieve 1 5
wait 1s
expect no visible Hud/Toast

# One that shows gives way to a window, also where that lies below the counters, and is back after it.
happen port_ship_arrive
wait 0.5s
expect visible Hud/Toast
open ActionsPrizeRoulette/ActionsWindow
expect no visible Hud/Toast
close ActionsPrizeRoulette/ActionsWindow
expect visible Hud/Toast

# Beside the longest name of a town.
rename "WWWWWWWWWWWWWWWWWWWW"
wait 5s
happen port_ship_arrive
wait 1s
picture beside_name
expect apart Hud/TownName Hud/Toast

# A beginner is spared the traffic of orders.
player ann
start level 3
happen new_market_order
wait 1s
expect no visible Hud/Toast

# However many events run, their icons leave it room.
player guest
date 2027-01-29T12:00
start level 22 with events and offers
leave
happen port_ship_arrive
wait 1s
picture beside_events
expect apart Hud/Toast Hud/EventRow
