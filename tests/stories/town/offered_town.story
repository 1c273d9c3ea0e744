# Whoever accepts each place that is offered gets a town in which every house and field can be seen, wherever he looked before.
start level 1
look at -41 9
offer h_cottage
tap UnitManageWindow/Accept
look at -28 3
offer p_coop
tap UnitManageWindow/Accept
look at -33 -4
offer h_cottage
tap UnitManageWindow/Accept
look at -40 -2
offer c_feed_mill
tap UnitManageWindow/Accept
look at -36 8
offer m_post_office
tap UnitManageWindow/Accept
look at -30 0
offer h_plum_cottage
tap UnitManageWindow/Accept
look at -35 3
offer p_cowshed
tap UnitManageWindow/Accept
look at -33 -4
offer h_plum_cottage
tap UnitManageWindow/Accept
look at unit field
offer field
tap UnitManageWindow/Accept
offer field
tap UnitManageWindow/Accept
offer field
tap UnitManageWindow/Accept
offer field
tap UnitManageWindow/Accept
offer field
tap UnitManageWindow/Accept
offer field
tap UnitManageWindow/Accept
offer field
tap UnitManageWindow/Accept
offer field
tap UnitManageWindow/Accept
look at -34 3 size 11
picture town
expect unit h_cottage#1 not covered
expect unit h_cottage#2 not covered
expect unit h_cottage#3 not covered
expect unit h_plum_cottage#1 not covered
expect unit h_plum_cottage#2 not covered
expect unit p_coop not covered
expect unit p_cowshed not covered
expect unit c_feed_mill not covered
expect unit m_post_office not covered
expect unit c_bakery not covered
expect unit field#7 not covered
expect unit field#8 not covered
expect unit field#9 not covered
expect unit field#10 not covered
expect unit field#11 not covered
expect unit field#12 not covered
expect unit field#13 not covered
expect unit field#14 not covered
