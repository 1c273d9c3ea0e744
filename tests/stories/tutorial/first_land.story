# Once the dairy stands, the mayor shows the land for sale, unless the player has found it already.
start level 4 with tutorial
leave
manner reading
give exactly xp 220
wait for window LevelUpWindow
leave
place h_plum_cottage
place c_dairy state 0
skip 1h
wait 3s
give exactly coins 30
tap unit c_dairy
wait for tutorial Expanding step 2
tap CraftWithStorageWindow/Close
follow until taught Expanding
expect standing zone 1
expect stock coins 0
expect no window

tutorial Expanding
wait for no tutorial within 1s
expect stock coins 0
