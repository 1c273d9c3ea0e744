# When chests come: at once for the first, then every three hours while there is room, and after an absence.
amend configs/mysterychest/data/MaxVisiblyCount 2
amend configs/mysterychest/data/RandomChestList/9 free
amend configs/mysterychest/data/RandomChestList/19 free
start level 12
skip 3h
wait for standing s_mystery_chest 1 within 10s
skip 3h
wait for standing s_mystery_chest 2 within 10s
picture two_chests
skip 12h
expect standing s_mystery_chest 2
restart
expect standing s_mystery_chest 2

# Who comes back to a shore that has been full for hours finds the first one that he opens replaced at once.
look at unit s_mystery_chest
tap unit s_mystery_chest
tap MysteryChestWindow/Open
wait for pressable RewardChestWindow/Collect within 10s
leave
wait 5s
expect standing s_mystery_chest 2

# To come back again brings no more: beside a full shore no time runs, so the next one comes three hours after one has
# been opened.
restart
look at unit s_mystery_chest
tap unit s_mystery_chest
tap MysteryChestWindow/Open
wait for pressable RewardChestWindow/Collect within 10s
leave
wait 5s
expect standing s_mystery_chest 1
skip 170m
wait 5s
expect standing s_mystery_chest 1
skip 11m
wait for standing s_mystery_chest 2 within 10s

# It is also replaced when the game ends over its reward.
skip 4h
restart
look at unit s_mystery_chest
tap unit s_mystery_chest
tap MysteryChestWindow/Open
wait for pressable RewardChestWindow/Collect within 10s
kill
start
wait for standing s_mystery_chest 2 within 10s

# An absence of a day fills the shore, once.
player ann
start level 12
quit
skip 1d
start
wait for standing s_mystery_chest 2 within 10s
restart
look at unit s_mystery_chest
tap unit s_mystery_chest
tap MysteryChestWindow/Open
wait for pressable RewardChestWindow/Collect within 10s
leave
wait 5s
expect standing s_mystery_chest 1

# One that falls due during a visit comes to the player's own town, when he is back.
player ben
start level 12
visit bot
skip 4h
expect standing s_mystery_chest 0
visit home
wait for standing s_mystery_chest 1 within 10s

# The player reaches the level for them.
player cleo
start level 7
skip 4h
expect standing s_mystery_chest 0
reach level 8
wait for standing s_mystery_chest 1 within 10s
leave
