# A queue of three finishes while the game is closed; a longer one waits for its shelves.
start level 10
give wheat 18 bucks 100
look at unit c_bakery
tap unit c_bakery
tap BuySlot
expect stock bucks -5
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
quit
skip 1h
start
look at unit c_bakery
expect cloud c_bakery bread
picture waiting_goods
tap cloud c_bakery
expect count Shelves/Product 3

tap BuySlot
tap BuySlot
tap BuySlot
expect stock bucks -50
expect count BuySlot 0
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea

# Three end in one second, with the window open.
skip 1h
wait for visible ShelvesFull
expect count Shelves/Product 6
expect no visible SpeedUp
picture shelves_full

# The waiting loaf begins only now, so no more than it can be ready in the next moment.
tap Shelves/Product
expect stock bread +1
expect visible SpeedUp
restart
look at unit c_bakery
tap unit c_bakery
expect count Shelves/Product 5
expect visible SpeedUp

# Of hurried taps only the first pays, though the price of the next place glides under the finger.
player ann
start level 10
give bucks 100
look at unit c_bakery
tap unit c_bakery
tap BuySlot
tap BuySlot
mark
tap at 970 260 briefly
expect stock bucks -15
wait 0.2s
tap at 970 260 briefly
wait 0.2s
tap at 970 260 briefly
wait 0.2s
tap at 970 260
expect stock bucks -15
