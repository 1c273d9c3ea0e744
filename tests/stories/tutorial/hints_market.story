# A customer can be served: told once, and only while nothing else is going on.
start level 3
listen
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
expect reported 0 complex_situation_analyser_triggered ID=5
leave
# The first may come while the player still reaps.
give corn 1
give corn 1
expect reported 0 complex_situation_analyser_triggered ID=5
wait 3s
expect reported 1 complex_situation_analyser_triggered ID=5
expect reported 0 complex_situation_analyser_triggered ID=6

# What runs at the end runs after the next start, and what has ended for good stays off.
restart
listen
expect analysing 6
analyse 5
expect no analysing 5
market order 0 corn 2 pays coins 5
tap Hud/Places/Market
expect reported 1 complex_situation_analyser_triggered ID=6

# Each is for beginners only.
player late
start level 3
listen
give exactly wheat 0 corn 0 egg 0 bread 0
analyse 5
analyse 6
analyse 7
give xp 110
wait for window LevelUpWindow
leave
expect level 4
expect no analysing 5
expect analysing 6
give xp 220
wait for window LevelUpWindow
leave
expect analysing 7
give xp 290
wait for window LevelUpWindow
leave
expect level >=6
expect no analysing 6
expect no analysing 7
expect reported 2 complex_situation_analyser_triggered

# From the balance's trigger, through its block, to a word of advice.
player builder
start with triggers
leave
trigger 5
trigger 7
give nails 1 paint 1
wait for analysing 2 within 3s
expect no window
give hammer 1
wait for window DialogWindow within 5s
expect no analysing 2
