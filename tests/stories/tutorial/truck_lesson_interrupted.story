# Whoever ends the game in the lesson on trucks before the crate is loaded is led to that crate again, and afterwards not.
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
follow until tutorial Delivery step 7
kill
start
follow until tutorial Delivery step 7
expect stock wheat 12
tap pointer briefly
kill
start
wait 5s
picture started
expect no window
expect no tutorial
expect stock wheat 8
