# The conveyor workshop makes its boxes in turn, also while the game is closed, and they wait on the belt.
start level 10
give wheat 8 bucks 100
invent canteen like c_bakery with StoryConveyor for Craft
place canteen
look at unit canteen
tap unit canteen
expect window CraftWindow
tap BuySlot
expect stock bucks -5
wait 1s
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
expect stock wheat -6
tap SpeedUp
expect stock bucks <-5
wait 2s
picture belt
kill
skip 1h
start
look at unit canteen
expect cloud canteen bread
tap unit canteen
expect count Queue/Product 3

# A full warehouse leaves them there; then one finger sweeps up two.
give corn 999
tap Queue/Product
expect stock bread +0
give corn -999
drag Queue/Product to Queue/Product
expect stock bread +2
wait 3s
tap BuySlot
tap BuySlot
drag Recipes/bread to DropArea
wait 2s
picture long_belt
tap Queue/Product
expect stock bread +3
expect no cloud canteen
