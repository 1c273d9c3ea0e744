# From level 27 on a second bakery stands beside the first, and each makes its own.
start level 27
give exactly wheat 20 bread 0
expect unit c_bakery#2 state >0
look at unit c_bakery
tap unit c_bakery
drag Recipes/bread to DropArea
leave
look at unit c_bakery#2
tap unit c_bakery#2
picture second
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
leave
skip 10m
look at unit c_bakery
tap unit c_bakery
tap Shelves/Product
expect stock bread 1
leave
look at unit c_bakery#2
tap unit c_bakery#2
tap Shelves/Product
tap Shelves/Product
expect stock bread 3
leave

# A player who reaches that level finds it in the shop.
player builder
start level 26
give coins 20000
reach level 27
greetings 3
tap Hud/OpenShop
tap ShopWindow/Production
picture shop
mark
tap ShopContentWindow/c_bakery/Buy
tap UnitManageWindow/Accept
expect unit c_bakery#2 state 0
expect stock coins -7200
