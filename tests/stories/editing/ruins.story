# A ruin says when it opens and opens with that level. The river station then has to be paid for, once.
start level 17
look at unit s_river_station
tap unit s_river_station briefly
wait 0.5s
picture locked
expect unit s_river_station state 0

tap NotAvailableUnitWindow/Ok
give xp 2700
wait for pressable LevelUpWindow/Take
tap LevelUpWindow/Take
wait for unit s_river_station state 1
leave
wait 3s

give exactly coins 0
tap unit s_river_station
expect text PayAndBuildWindow/Pay contains "500"
picture price
tap PayAndBuildWindow/Pay
expect text NotEnoughMoneyWindow key not_enough_cash
back
expect unit s_river_station state 1

# Its opening brings experience as that of any building does, once, wherever the game ends.
give coins 3600
mark
tap PayAndBuildWindow/Pay briefly
kill
start
wait for unit s_river_station state 2
expect stock coins 100
expect stock xp +86
restart
expect unit s_river_station state 2
expect stock xp +86
