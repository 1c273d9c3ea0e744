# A visit to a real friend: digging there, and coming home to a town that has not changed.
player ann
start level 12
rename ann
player first
start level 6
inventory
give exactly golden_shovel 1
deck empty chest empty empty
tap Hud/OpenFriends
tap FindTab
tap Friend1/Visit
wait for town ann

# Only friends may dig.
look at unit h_cottage
hold unit h_cottage for 3s
expect stock coins +0
tap Hud/AddFriend
tap Hud/GoHome
wait for town home
expect belongings unmoved
player ann
start
tap Hud/OpenFriends
tap RequestsTab
tap Friend2/Accept
player first
start
tap Hud/OpenFriends
tap Friend1/Visit
wait for town ann

look at unit h_cottage#2
# Free digs, and the own shovels.
expect text Hud/FreeDigs "3/3 +1"
picture digs
# A short tap tells what to do.
tap unit h_cottage#2
expect text DefaultFlyText key hold_to_dig
hold unit h_cottage#2 for 3s
expect stock coins >+0
hold unit h_cottage#2 for 3s
expect text Hud/FreeDigs "2/3 +1"
look at unit h_cottage size 4
hold unit h_cottage for 3s
expect standing friend_treasure_chest 1
picture chest

# It tells how much of it is left, and for how long.
tap cloud friend_treasure_chest
expect text DefaultFlyText contains " 2"
picture chest_tells

# The chest outlasts the end of the game and a lost connection. Its last dig takes the player's own shovel.
kill
start
expect standing friend_treasure_chest 0
expect belongings unmoved
tap Hud/OpenFriends
tap Friend1/Visit
wait for town ann
look at unit friend_treasure_chest
server away
hold unit h_cottage for 3s
server back
expect text Hud/FreeDigs "0/3 +1"
expect stock golden_shovel 1
hold unit h_cottage for 3s
expect stock golden_shovel 0
wait for standing friend_treasure_chest 0 within 3s
hold unit h_cottage for 3s
expect window BuyItemPackWindow
leave

skip 1d
tap Hud/GoHome
wait for town home
expect belongings unmoved
tap Hud/OpenFriends
tap Friend1/Visit
wait for town ann
expect text Hud/FreeDigs "3/3"

# The connection is lost on the way to another town.
tap Hud/OpenFriends
tap FindTab
tap Friend2000000001/Visit briefly
server away
wait 3s
server back
wait for pressable Hud/AddFriend
tap Hud/GoHome
wait for town home
restart unchanged
expect belongings unmoved

# Whatever stands in a friend's town can be dug at, even where a tap does something else.
player thorough
start level 12
visit bot
deck empty empty empty empty
give golden_shovel 9
look at unit c_bakery
tap unit c_bakery
expect text DefaultFlyText key hold_to_dig
mark
hold unit c_bakery for 3s
expect stock coins >+0
wait 2s
mark
look at unit field
hold unit field for 3s
expect stock coins >+0
wait 2s
mark
look at unit s_delivery
hold unit s_delivery for 3s
expect stock coins >+0
tap unit s_delivery
expect window DeliveryWindow
leave
expect no visible DefaultFlyText

# Midnight comes during a visit, and with it the new day's free digs. Yesterday's chest goes, and another may be found at
# its place.
player late
start level 12
visit bot
deck chest empty chest
look at unit h_cottage size 4
hold unit h_cottage for 3s
expect standing friend_treasure_chest 1
expect text Hud/FreeDigs contains "2/3"
skip 13h
wait 2s
expect text Hud/FreeDigs contains "3/3"
expect standing friend_treasure_chest 0
deck chest
hold unit h_cottage for 3s
expect standing friend_treasure_chest 1
restart unchanged
