# The game ends in the very moment of each deed: it is paid and done then, or has not happened.
start level 16
give wheat 2 iron_ore 4 chicken_feed 1 bucks 100
mark
look at unit c_bakery
tap unit c_bakery
drag Recipes/bread to DropArea briefly
kill
start
expect stock wheat -2
look at unit c_bakery
tap unit c_bakery
tap SpeedUp briefly
kill
start
expect stock bucks <+0
look at unit c_bakery
tap unit c_bakery
tap Shelves/Product briefly
kill
start
expect stock bread +1
mark
look at unit c_bakery
tap unit c_bakery
expect count Shelves/Product 0
tap BuySlot briefly
kill
start
expect stock bucks -5

mark
look at unit p_coop
tap unit p_coop
drag Feeds/chicken_feed to DropArea briefly
kill
start
expect stock chicken_feed -1
look at unit p_coop
tap unit p_coop
tap Slot0
tap Slot0/SpeedUp briefly
kill
start
expect stock bucks <+0
look at unit p_coop
tap unit p_coop
tap Slot0 briefly
kill
start
expect stock egg +1
look at unit p_coop
tap unit p_coop
expect no visible Slot0/Check
leave

mark
look at unit c_foundry
tap unit c_foundry
drag Recipes/iron to DropArea briefly
kill
start
expect stock iron_ore -4
skip 5h
look at unit c_foundry
tap unit c_foundry
tap Finished/Product briefly
kill
start
expect stock iron +1
restart unchanged
