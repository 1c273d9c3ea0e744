# With more seeds than fit, the arrows have room of their own.
start level 14
tap unit field
tap unit field
tap unit field
expect apart IGroverWindows/PlantWindow/Previous IGroverWindows/PlantWindow/Speech
expect apart IGroverWindows/PlantWindow/Previous IGroverWindows/PlantWindow/wheat
picture first
tap IGroverWindows/PlantWindow/Next
expect visible IGroverWindows/PlantWindow/tomato
picture next
leave

# However flat the way to its field, a seed arrives, and the next one is found where it was.
skip 1d
wait 1s
tap unit field#10
drag IGroverWindows/HarvestWindow/Sickle to unit field#10 to unit field
leave
tap unit field#10
tap IGroverWindows/PlantWindow/Previous
wait 1s
press IGroverWindows/PlantWindow/strawberry
move by -300 60
picture along_the_list
move to unit field#10
picture over_the_field
release
expect shows field#10 strawberry_st1
tap unit field
expect visible IGroverWindows/PlantWindow/wheat

# A stroke along the list turns it, also one that leaves the tray on its way.
drag IGroverWindows/PlantWindow/strawberry by -300 90
expect no visible IGroverWindows/PlantWindow/wheat
expect visible IGroverWindows/PlantWindow/tomato
flick IGroverWindows/PlantWindow/carrot by 250 30
wait 1s
expect visible IGroverWindows/PlantWindow/wheat

# The same holds for the recipes of a large kitchen: from the end of the list, the machine lies far aside.
player cook
start level 25
give tomato 20 cheese 20 sunflower_oil 20 strawberry 20
look at unit field_kitchen
tap unit field_kitchen
wait 1s
mark
expect visible Recipes/soup
drag Recipes/salad by -400 90
expect stock tomato +0
expect no visible Recipes/soup
tap Recipes/Previous
wait 1s
drag Recipes/salad to at 320 330
expect stock tomato -2
leave

# A search turns the list to the recipe that was sought, on either side.
find item grilled_fish
wait for window CraftWithStorageWindow within 5s
wait 1s
expect visible Recipes/grilled_fish
leave
find item soup
wait for window CraftWithStorageWindow within 5s
wait 1s
expect visible Recipes/soup
