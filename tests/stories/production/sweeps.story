# What is ready is taken by a stroke, wherever that begins. A hand that carries something takes nothing on its way.
start level 10
give exactly wheat 12 chicken_feed 3
look at unit c_bakery
tap unit c_bakery
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
leave
look at unit p_coop
tap unit p_coop
drag Feeds/chicken_feed to DropArea
drag Feeds/chicken_feed to DropArea
leave
skip 1h

look at unit c_bakery
tap unit c_bakery
wait 2s
mark
press Recipes/bread
leap to Shelves/Product
move to Shelves/Product#2
release
expect stock bread +0
# Also by a finger that leaps over both between two frames.
press at 634 540
leap to at 400 540
release
expect stock bread +2
leave

look at unit p_coop
tap unit p_coop
wait 1s
press Feeds/chicken_feed
leap to Slot0
move to Slot1
release
expect stock egg +0
picture eggs
drag at 640 300 to Slot1 to Slot0
expect stock egg +2
