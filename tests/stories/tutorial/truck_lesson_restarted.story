# What the builder says of the truck's crates is not said over a closed depot, when the game starts again.
start level 4 with tutorial
leave
give xp 250 coins 3000
wait for window LevelUpWindow
tap LevelUpWindow/Take
leave
skip 1h
give exactly wheat 12 egg 9 bread 9 corn 9 carrot 9 milk 9 butter 9
look at unit s_delivery
wait 2s
tap unit s_delivery
wait for tutorial Delivery within 10s
follow until tutorial Delivery step 9
wait 1s
picture said
kill
start
wait 5s
picture started
expect no window
