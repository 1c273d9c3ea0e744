# A mission about work leads to where some can be done, and not to the shop: to a ripe field, or else to a free one.
start level 12
stow field
quest 30
tap Hud/Quest#1
tap QuestInfoWindow/Help#1
wait for window IGroverWindows/HarvestWindow within 3s
wait 1s
picture ripe

player ann
start
quest 30
tap unit field
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -38 3 to cell -37 3
tap unit field
drag IGroverWindows/PlantWindow/wheat to unit field
leave
tap Hud/Quest#1
tap QuestInfoWindow/Help#1
wait for window IGroverWindows/PlantWindow within 3s
wait 1s
picture free

# Of two coops, the one with eggs.
player bea
start level 12
quest 31
give chicken_feed 1
look at unit p_coop#2
tap unit p_coop#2
drag Feeds/chicken_feed to DropArea
leave
skip 2h
mark
tap Hud/Quest#1
tap QuestInfoWindow/Help#1
wait for window PaddockWindow/FarmChickenWindow within 3s
wait 1s
picture eggs
tap Slot0
wait 2s
expect stock egg >+0

# A mission about all workshops or all animals looks at all of them: where goods lie ready, or else where some can be
# begun. So it leads neither to a full bakery nor to hens without feed.
player carl
start level 12
quest 67 68
give exactly chicken_feed 0 cow_feed 3
tap Hud/Quest#1
tap QuestInfoWindow/Help#1
wait for window PaddockWindow/FarmCowWindow within 3s
leave
give flour 9
find item bread
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
leave
tap Hud/Quest#2
tap QuestInfoWindow/Help#1
wait for window CraftWithStorageWindow within 3s
expect no text CraftWithStorageWindow key ut:ttl:c_bakery
leave
skip 1h
tap Hud/Quest#2
tap QuestInfoWindow/Help#1
wait for text CraftWithStorageWindow key ut:ttl:c_bakery within 3s

# Of two bakeries, the one on whose shelf the missing good lies.
player dora
start level 30
give flour 9 egg 9 butter 9 milk 9
look at unit c_bakery#1
tap unit c_bakery#1
drag Recipes/bread to DropArea
leave
look at unit c_bakery#2
tap unit c_bakery#2
drag Recipes/cookie to DropArea
leave
skip 2h
find item cookie
expect sprite CraftWithStorageWindow/Shelves cookie
leave
find item bread
expect sprite CraftWithStorageWindow/Shelves bread

# A free field behind a building, where no finger reaches it, is none to be led to. Any other one is.
player ella
start level 12
quest 2
give exactly wheat 30
look at unit field#9 size 10
tap unit field#2
drag IGroverWindows/HarvestWindow/Sickle to unit field#1 to unit field#2 to unit field#3 to unit field#4 to unit field#5
  to unit field#6 to unit field#7 to unit field#8 to unit field#9 to unit field#10 to unit field#11 to unit field#12
  to unit field#13 to unit field#14 to unit field#15 to unit field#16 to unit field#17 to unit field#18
tap unit field#2
drag IGroverWindows/PlantWindow/wheat to unit field#1 to unit field#2 to unit field#3 to unit field#4 to unit field#5
  to unit field#6 to unit field#7 to unit field#8 to unit field#9 to unit field#10 to unit field#11 to unit field#12
  to unit field#13 to unit field#14 to unit field#15 to unit field#16 to unit field#17
leave
tap Hud/Quest#1
tap QuestInfoWindow/Help#2
wait for window IGroverWindows/PlantWindow within 3s
drag IGroverWindows/PlantWindow/wheat to unit field#18
leave
place field at -32 9
tap Hud/Quest#1
tap QuestInfoWindow/Help#2
wait 2s
expect window
expect no window IGroverWindows/PlantWindow

# Flowers before a ripe field hide little of it.
player flora
start level 12
quest 2
demolish d_fence
demolish d_fence
demolish d_fence
place d_sunflowers at -39 2
place d_sunflowers at -38 2
place d_sunflowers at -37 2
look at unit field#2 size 5
tap unit field#1
drag IGroverWindows/HarvestWindow/Sickle to unit field#1
leave
tap Hud/Quest#1
tap QuestInfoWindow/Help#2
wait for window IGroverWindows/HarvestWindow within 3s

# Without feed, the coop whose first egg is ready soonest, though it is full and the other has room.
player gina
start level 12
give exactly chicken_feed 4 egg 0
look at unit p_coop#2
tap unit p_coop#2
drag Feeds/chicken_feed to DropArea
leave
skip 50s
look at unit p_coop#1
tap unit p_coop#1
drag Feeds/chicken_feed to DropArea
leave
skip 20s
look at unit p_coop#2
tap unit p_coop#2
drag Feeds/chicken_feed to DropArea
drag Feeds/chicken_feed to DropArea
leave
find item egg
wait for window PaddockWindow/FarmChickenWindow within 3s
skip 50s
wait 1s
tap Slot0
wait 2s
expect stock egg 1

# Without wheat, the bakery where bread is to come, and not the one that only makes cookies.
player hugo
start level 30
give exactly wheat 2 flour 2 egg 4 bread 0
look at unit c_bakery#1
tap unit c_bakery#1
drag Recipes/cookie to DropArea
leave
look at unit c_bakery#2
tap unit c_bakery#2
drag Recipes/cookie to DropArea
drag Recipes/bread to DropArea
leave
find item bread
wait for window CraftWithStorageWindow within 3s
skip 1h
wait for sprite CraftWithStorageWindow/Shelves bread within 5s
