# In the tutorial a workshop costs nothing and cannot be left.
start level 10
teach c_dairy
expect no visible CraftWithStorageWindow/Close
tap BuySlot
drag Recipes/butter to DropArea
wait for visible SpeedUp
picture dairy
tap SpeedUp
expect stock bucks +0
expect stock milk +0
wait for count Shelves/Product 1
# Nor does a full warehouse hold the lesson up.
wait 2s
give corn 999
tap Shelves/Product
expect stock butter +1
give corn -999
teach ends
tap CraftWithStorageWindow/Close

# A booster takes a quarter off the five minutes that cookies need.
reward craftTimeBooster_item 1
wait 3s
look at unit c_bakery
tap unit c_bakery
drag Recipes/cookie to DropArea
skip 3m
wait 3s
expect count Shelves/Product 0
skip 50s
wait for count Shelves/Product 1 within 3s

# Boxes go their way while another window hides this one.
wait 3s
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea briefly
open ExitGameWindow hiding
wait 1s
skip 40s
wait 10s
close ExitGameWindow
wait for count Shelves/Product 2
wait for visible SpeedUp
wait 2s
picture after_hiding
