# A customer can be served: told once, and only while nothing else is going on.
start level 3
give exactly wheat 0 corn 0 egg 0 bread 0
market order 0 corn 2 pays coins 5
analyse preparing 5
analyse 99
expect no analysing 5
analyse 5
analyse 6
tap Hud/Places/Market
tap MarketWindow/Close
tap Hud/OpenWarehouse
give corn 2
expect hinted 5 0
leave
give corn 1
give corn 1
expect hinted 5 1
expect hinted 6 0

# What runs at the end runs after the next start, and what has ended for good stays off.
restart
expect analysing 6
analyse 5
expect no analysing 5
analyse 6
market order 0 corn 2 pays coins 5
tap Hud/Places/Market
expect hinted 6 1

# Each is for beginners only.
player late
start level 3
give exactly wheat 0 corn 0 egg 0 bread 0
analyse 5
analyse 6
analyse 7
give xp 60
wait for window LevelUpWindow
leave
expect level 4
expect no analysing 5
expect analysing 6
give xp 100
wait for window LevelUpWindow
leave
expect analysing 7
give xp 180
wait for window LevelUpWindow
leave
expect level >=6
expect no analysing 6
expect no analysing 7
expect hinted 5 0

# From the balance's trigger, through its block, to a word of advice.
player builder
start level 5 with triggers
leave
give exactly nails 0 paint 0 hammer 0
trigger 5
trigger 7
give nails 1 paint 1
wait for analysing 2
expect no window
give hammer 1
wait for window DialogWindow
expect no analysing 2
