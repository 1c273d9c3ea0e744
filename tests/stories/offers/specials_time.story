# Offers start, end and take turns by the clock alone: in a game that runs, and over a restart.
start level 12 with offers
expect special timber_days on
expect special tool_days unknown
expect special weekend_market pending
expect special housewarming on
expect special level_ten unknown
skip 2d
wait 2s
expect special timber_days unknown
expect special tool_days pending
expect special housewarming on
skip 1d
wait 2s
expect special housewarming off
expect special weekend_market pending

# Saturday, at two in the afternoon.
skip 2d
skip 2h
wait 2s
expect special weekend_market on
skip 2d
wait 2s
expect special weekend_market pending
expect special tool_days on
expect sprite Hud/SpecialOffers axe
reach level 13
leave
expect special housewarming off
quit

player ann
start level 12 with offers
expect special timber_days on
quit
skip 3d
start
expect special timber_days unknown
expect special tool_days pending
expect special housewarming off
quit
skip 2d
skip 2h
start
expect special weekend_market on
restart
expect special weekend_market on
quit
skip 2d
start
expect special weekend_market pending
expect special tool_days on
reach level 13
leave
expect special housewarming off

# The next offer begins while the player looks at the only one. That stays before his eyes, and the other lies beside it.
player watcher
date 2027-01-08T23:45
start level 12 with offers
tap Hud/SpecialOffers
expect count Dots/Plain 0
wait 1s
skip 20m
wait 2s
expect special weekend_market on
expect count Dots/Plain 2
expect pressable Card/BuyForBucks
picture beside_it
flick Card by 400 0
wait 2s
expect visible WeekendMarket
picture the_new_one
quit

# What ended in the background makes room at once.
player pat
start level 12 with offers
expect special timber_days on
pause 2d
wait 2s
expect special timber_days unknown
expect special tool_days on
