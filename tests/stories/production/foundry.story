# Ore becomes an ingot, one at a time, also while the game is closed.
start level 16
give iron_ore 8 bucks 100
look at unit c_foundry
tap unit c_foundry
picture idle
press Recipes/gold
picture locked
release
press Recipes/iron
picture recipe
move to DropArea
release
expect stock iron_ore -4
drag Recipes/iron to DropArea
expect stock iron_ore -4
wait 2s
picture smelting
kill
skip 2h
start
listen
look at unit c_foundry
expect cloud c_foundry iron
tap unit c_foundry

# The ingot waits for room in the warehouse, and the furnace for the ingot.
give corn 999
tap Finished/Product
expect window StockFullWindow
back
give corn -999
drag Recipes/iron to DropArea
expect stock iron_ore -4
tap Finished/Product
expect stock iron +1
expect reported 1 craft_complete ID=iron Amount=1 CraftPower=c_foundry ItemsGet=1:iron ItemsSpent=4:iron_ore
  Mechanick=CraftMechanic
expect no cloud c_foundry

drag Recipes/iron to DropArea
tap SpeedUp
expect stock bucks <+0
expect reported 1 craft_speedup ID=iron Amount=1 CraftPower=c_foundry CurrencyISO=bucks
wait 2s
picture ingot
tap Finished/Product briefly
kill
start
expect stock iron +2
expect no cloud c_foundry
restart unchanged

# The tutorial smelts at once and for nothing.
give iron_ore 4
mark
teach c_foundry
expect no visible FoundryWindow/Close
drag Recipes/iron to DropArea
tap SpeedUp
expect stock bucks +0
wait for visible Finished/Product within 5s
teach ends
tap FoundryWindow/Close
