# A house is dragged out of the shop, follows the finger, is paid once when its place is accepted, and brings citizens.
start
give exactly coins 100
tap Hud/OpenShop
picture categories
tap ShopWindow/Living

# The back key leads where "Back" does: first to the categories, then to the town.
back
expect no window ShopContentWindow
expect window ShopWindow
back
expect no window
tap Hud/OpenShop
tap ShopWindow/Living
wait for pressable ShopContentWindow/h_cottage
expect text ShopContentWindow/h_cottage/Owned "1/2"
picture homes

# Let go inside the row, a card comes back.
drag ShopContentWindow/h_cottage/Picture by 0 40
expect window ShopContentWindow
expect standing h_cottage 1

press ShopContentWindow/h_cottage/Picture
move by 0 70
picture dragging
move by 0 260
wait 0.6s
expect unit h_cottage#2 lifted
expect no window ShopContentWindow
move to cell -30 -2
release
expect unit lifted at -30 -2
expect stock coins 100
picture placing

# Cancelling costs nothing.
tap UnitManageWindow/Cancel
expect standing h_cottage 1
expect stock coins 100

tap Hud/OpenShop
tap ShopWindow/Living
tap ShopContentWindow/h_cottage/Buy
tap UnitManageWindow/Accept briefly
kill
start
expect stock coins 80
expect standing h_cottage 2
expect population 5
expect population coming 5

skip 1h
wait 1s
look at unit h_cottage#2
tap unit h_cottage#2
wait for population 10 within 10s
expect stock coins 80

# It stays with the finger that carries it, also where a thumb has rested on the town since before, and leaves last.
player cramped
start
thumb at 60 300
tap Hud/OpenShop
tap ShopWindow/Living
wait for pressable ShopContentWindow/h_cottage
press ShopContentWindow/h_cottage/Picture
move by 0 330
wait 0.6s
move to cell -30 -2
release briefly
wait 0.1s
thumb up
wait 1s
expect unit lifted at -30 -2

# Nor does it go to one that has come down beside the cards.
tap UnitManageWindow/Cancel
tap Hud/OpenShop
tap ShopWindow/Living
wait for pressable ShopContentWindow/h_cottage
thumb at 60 300
press ShopContentWindow/h_cottage/Picture
move by 0 330
wait 0.6s
move to cell -30 -2
expect unit lifted at -30 -2
release
thumb up
expect unit lifted at -30 -2

# The limit is reached while the shop is open. The drag is refused, and the next unit that is lifted stays where it is.
player crowded
start
open ShopContentWindow Category=Living
place h_cottage
drag ShopContentWindow/h_cottage/Picture by 0 70 by 0 260
expect no unit lifted
expect window ShopContentWindow
leave
look at unit c_bakery
tap Hud/OpenStorage
tap unit c_bakery
tap UnitManageWindow/Accept
expect unit c_bakery not lifted at -38 -2

# It goes where the player taps, also where the card was tapped a second before.
player quick
start level 13
tap Hud/OpenShop
tap ShopWindow/Decor
wait 1s
tap at 640 190 twice after 1.1s
expect unit lifted at -50 8
