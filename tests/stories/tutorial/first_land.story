# Once the dairy stands, the mayor shows the land for sale.
start level 5 with tutorial
leave
manner reading
demolish c_dairy
place c_dairy state 0
trigger 12
give exactly coins 30
skip 1h
wait 2s
tap unit c_dairy#last
wait for tutorial Expanding step 2
tap CraftWithStorageWindow/Close
follow until taught Expanding
expect standing zone 1
expect stock coins 0
expect no window
