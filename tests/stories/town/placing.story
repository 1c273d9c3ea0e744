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
