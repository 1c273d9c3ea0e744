# Seeds and recipes tell the time that they take now, with the booster that is on.
start level 16
give craftTimeBooster_item 1 fertilizer_item 1
look at unit c_bakery
tap unit c_bakery
press Recipes/bread
expect text Bubble/Time "1 min"
release
tap CraftWithStorageWindow/Close
booster craftTimeBooster_item
booster fertilizer_item
tap unit c_bakery
press Recipes/bread
picture recipe
expect text Bubble/Time "45 s"
release
leave
look at unit field#4
tap unit field#4
expect text IGroverWindows/PlantWindow/wheat/Time "21 s"
picture seeds
