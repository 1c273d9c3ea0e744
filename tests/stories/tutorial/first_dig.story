# The mine's lesson brings its own shovel.
start level 13 with tutorial
leave
manner reading
demolish mine
place mine at -42 10 state 1
trigger 13
give planks 2 bricks 2 glass 1
give exactly shovel 0 iron_ore 0
skip 3h
look at unit mine
wait 2s
tap unit mine
tap CompleteBuildingWindow/complete
wait for tutorial Mine
follow until taught Mine
tap MineWindow/Close
expect no window
expect stock shovel 0
expect stock iron_ore >=2
