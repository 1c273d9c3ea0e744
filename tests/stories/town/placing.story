# A new unit comes lifted on a free place, and belongs to the town only once the player has accepted that.
start
offer h_villa
expect window UnitManageWindow
expect unit h_villa lifted
picture offered
tap UnitManageWindow/Hide
expect unit s_city_hall hidden
expect sprite UnitManageWindow/Hide house
picture plan
tap UnitManageWindow/Cancel
expect standing h_villa 0
expect unit s_city_hall not hidden

offer h_villa
kill
start
expect standing h_villa 0

offer h_villa
tap UnitManageWindow/Turn
tap UnitManageWindow/Turn
tap UnitManageWindow/Accept briefly
kill
start
expect unit h_villa not lifted

# A tap on another building sends it there, from where it can be dragged on at once. The town stays.
offer h_cottage
wait 1s
look at unit s_city_hall
tap unit s_city_hall twice after 0.2s to cell -33 -4
expect camera x -36 y -13.5
expect unit h_cottage#2 lifted at -33 -4

# A ghost keeps its place for the next of its kind, also while the player looks elsewhere. If that is taken, the next one
# comes beside it.
player heir
start level 12
record '{ "Id": "h_villa", "InstanceId": 9000, "X": -47, "Y": -6, "LocationId": "Main", "Ghost": true }'
restart
look at -33 14
offer h_villa
expect unit lifted at -47 -6
tap UnitManageWindow/Cancel
place d_pine at -46 -5
look at -33 14
offer h_villa
expect unit lifted at -48 -6
