# A new player's hamlet, with its woods and fences. The fences move out as land is added, and are there after a restart.
start
expect town home
expect standing s_city_hall 1
expect standing field 6
expect no window
expect visible unit s_nameplate
expect visible unit c_bakery
expect visible unit s_port
picture hamlet
look at -35 -7 size 5
picture harbour
look at -20 -14 size 7
picture across-the-river
look at -30 0 size 21
picture valley

expect fence -4 0 "west sign"
expect fence -7 -2 ""
expect fence -3 0 ""
annex -4 0
expect fence -4 0 ""
expect fence -4 1 "south west sign"
expect fence -3 0 "west"
look at -22 4 size 8
picture more-land
restart
expect fence -4 1 "south west sign"
