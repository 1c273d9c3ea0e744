# A town that has too few citizens for a cowshed at level 4 is led to the homes first.
start level 3 with tutorial
leave
stow h_cottage
stow h_cottage
stow h_cottage
give xp 70
wait for window LevelUpWindow
expect population <10
tap LevelUpWindow/Take
follow until window ShopContentWindow
wait 1s
picture homes
kill
start
follow until window ShopContentWindow

# Nobody is held there: the lesson goes on without cows.
tap ShopContentWindow/Close
follow until taught Cows
expect no unit p_cowshed
expect no window

# With one more home there are enough citizens.
tutorial Cows
follow until window ShopContentWindow
tap ShopContentWindow/h_cottage
tap UnitManageWindow/Accept

# Nothing of the town's screen lies behind the shop.
follow until window ShopContentWindow
wait 1s
expect no visible Hud/TownName
picture cards

# The cowshed's place is chosen for the player, so nothing tells him to drag it.
follow until window UnitManageWindow
wait 1s
expect no visible UnitManageWindow/Advice
picture place
follow until taught Cows
expect unit p_cowshed not lifted
