# Who taps on and on pays for what he has been tapping, and not for what comes under his finger: here the next place.
start level 20
give exactly bucks 100 coins 5000 milk 60 egg 60 mall_ticket 0
look at unit c_dairy
tap unit c_dairy
drag Recipes/ice_cream to DropArea
drag Recipes/ice_cream to DropArea
mark
tap BuySlot 3 times every 0.8s
expect stock bucks -5
tap BuySlot
expect stock bucks -15
leave

# The goods in a new place of the port or the store.
look at unit s_port
tap unit s_port
wait 1s
mark
tap Line0/Box3/SlotPrice 3 times every 0.8s
expect stock bucks -8
leave
look at unit s_mall
tap unit s_mall
wait 1s
tap Shelves/Cell4/SlotPrice 3 times every 0.8s
expect stock bucks -18
expect stock coins +0
leave

# What a card of the shop has lifted, where its price tag comes to stand.
player decorator
start level 30
give exactly bucks 100
tap Hud/OpenShop
tap ShopWindow/Decor
wait 1s
mark
tap at 980 140 twice after 0.8s
expect unit lifted
expect stock bucks +0
leave

# What a citizen lacks.
player neighbour
start level 16
wait for wishes 1 within 20s
give exactly bucks 100 bread 0 egg 0 wheat 0 milk 0 corn 0 carrot 0 cookie 0 pancake 0 butter 0
tap wish
wait 1s
mark
tap CitizenOrderWindow/Sell 3 times every 0.8s
expect window BuyItemDialog
expect stock bucks +0
leave

# A price in a window that was opened from the map is meant.
place c_dairy state 0
look at unit c_dairy#last
wait 1s
tap cloud c_dairy#last twice after 0.8s
expect stock bucks <+0

# The truck below the hint whose crates are loaded.
player driver
start level 14
look at unit s_delivery
tap unit s_delivery
wait 1s
mark
tap Line0/Box2Order
wait 1s
tap at 712 280 3 times every 0.75s
expect stock bread -2
expect stock coins +0

# Nor does a tap come too late that was too early before: only the one that met the opening window is lost.
player regular
start level 20
give exactly coins 5000 mall_ticket 0
offers wheat 1 corn 4 egg 2 milk 3
look at unit s_mall
wait 1s
mark
tap unit s_mall briefly
wait 0.1s
tap at 841 400 twice after 0.9s
expect stock egg +2
