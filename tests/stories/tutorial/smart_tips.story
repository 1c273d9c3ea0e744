# One tip at a time over a workshop, the most urgent first, with a minute between them.
start level 2 with triggers
leave
give exactly coins 0 wheat 0
look at unit c_bakery
wait for no cloud c_bakery within 3m
wait for cloud c_bakery coin within 3m
wait 1s
picture folded
tap cloud c_bakery
wait 1s
expect text UnitSmartTipCloud key tip:smart:7
picture read
wait for no cloud c_bakery within 6s

# A tap on the building brings it back, but only while it is true.
tap unit c_bakery
leave
expect cloud c_bakery
wait for no cloud c_bakery within 6s
give coins 50
tap unit c_bakery
leave
expect no cloud c_bakery

# Goods that wait keep their bubble, also if a tip comes while their bakery is out of sight.
player baker
start level 2 with triggers
leave
give exactly coins 60 wheat 20
look at unit c_bakery
tap unit c_bakery
drag Recipes/bread to DropArea
leave
skip 10m
wait for cloud c_bakery bread
give exactly coins 0
hold unit h_cottage for 2.2s
tap UnitManageWindow/Hide
wait 200s
tap UnitManageWindow/Accept
expect cloud c_bakery bread

# Who lacks coins hears of it first, however much else there is to tell.
player poor
start level 12 with triggers
leave
give exactly coins 100 wheat 50
wait for cloud c_bakery coin within 5m
