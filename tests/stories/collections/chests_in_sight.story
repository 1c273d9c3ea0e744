# The river washes no chest up behind a building.
start level 8
chest free
expect unit s_mystery_chest#1 not covered
chest free
expect unit s_mystery_chest#2 not covered
chest free
expect unit s_mystery_chest#3 not covered
chest free
expect unit s_mystery_chest#4 not covered
chest free
expect unit s_mystery_chest#5 not covered
chest free
expect unit s_mystery_chest#6 not covered
chest free
expect unit s_mystery_chest#7 not covered
chest free
expect unit s_mystery_chest#8 not covered
chest free
expect unit s_mystery_chest#9 not covered
chest free
expect unit s_mystery_chest#10 not covered
chest free
expect unit s_mystery_chest#11 not covered
chest free
expect unit s_mystery_chest#12 not covered

# Where the bank is built over, chests come ashore elsewhere, in reach, and not inside the house.
player builder
start level 14
annex -8 -1
annex -4 -1
demolish h_cottage#2
place h_cottage at -34 -6
place d_flower_bed at -44 -6
place d_flower_bed at -43 -6
place d_flower_bed at -42 -6
place d_flower_bed at -41 -4
place d_flower_bed at -40 -4
place d_flower_bed at -38 -4
place d_flower_bed at -37 -6
place d_flower_bed at -37 -5
place d_flower_bed at -36 -6
place d_flower_bed at -32 -6
place d_flower_bed at -32 -5
place d_flower_bed at -31 -4
place d_flower_bed at -27 -6
place d_flower_bed at -27 -5
place d_flower_bed at -26 -6
place d_flower_bed at -25 -6
place d_flower_bed at -24 -6
place d_flower_bed at -23 -6
place d_flower_bed at -22 -6
chest free
chest free
look at unit h_cottage#last
hold unit h_cottage#last for 2s
tap UnitManageWindow/Accept
expect no window
look at unit s_mystery_chest#1
tap unit s_mystery_chest#1
expect window MysteryChestWindow
leave
look at unit s_mystery_chest#2
tap unit s_mystery_chest#2
expect window MysteryChestWindow
quit

# One that an older version has laid inside a house comes out of it.
player heir
start level 14
annex -8 -1
annex -4 -1
demolish h_cottage#2
place h_cottage at -34 -6
record '{ "Id": "s_mystery_chest", "Instance": 1, "X": -34, "Y": -6,
  "BehaviourData": { "0": { "MysteryChest": { "ChestType": "free" } } } }'
restart
expect unit s_mystery_chest not at -34 -6
restart unchanged
look at unit s_mystery_chest
tap unit s_mystery_chest
expect window MysteryChestWindow
