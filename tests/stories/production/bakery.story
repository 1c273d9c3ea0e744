# Bread is baked by a drag, waits on the shelf, and is credited once, whenever the game is killed.
start level 5
give wheat 6 bucks 50
look at unit c_bakery
tap unit c_bakery
expect window CraftWithStorageWindow
picture idle
press Recipes/bread
expect text Bubble key item:ttl:bread
picture recipe
move by 0 80
move to DropArea
picture preview
release briefly
expect stock wheat -2
expect reminder crafting
kill
start
expect stock wheat -2
look at unit c_bakery
tap unit c_bakery
drag Recipes/bread to DropArea
expect stock wheat -4

# Both boxes are taken now.
drag Recipes/bread to DropArea
expect stock wheat -4
picture working
wait 2s
tap SpeedUp
expect stock bucks <+0
wait for count Shelves/Product 1
wait for visible SpeedUp
picture first_loaf
skip 3m
wait for count Shelves/Product 2
wait 2s

# One finger sweeps up both.
drag Shelves/Product to Shelves/Product
expect count Shelves/Product 0
kill
start
expect stock bread +2
expect achieved 11 2
expect achieved 3 2
expect no cloud c_bakery

# A locked recipe tells its level, and cannot be dragged.
look at unit c_bakery
tap unit c_bakery
press Recipes/cookie
expect text Locked contains "7"
picture locked
move to DropArea
release
expect no window BuyItemDialog
restart unchanged
