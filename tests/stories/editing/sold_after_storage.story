# A decoration that was stored over a restart, then sold and bought again, gives no experience a second time.
start level 16
give exactly coins 1000
mark
find first d_wildflowers
tap ShopContentWindow/d_wildflowers/Buy
tap UnitManageWindow/Accept
expect stock xp +4
hold unit d_wildflowers for 2s
tap UnitManageWindow/Store
wait for stored d_wildflowers 1
restart
open ShopContentWindow IsStock=true
tap ShopContentWindow/d_wildflowers
tap UnitManageWindow/Accept
hold unit d_wildflowers for 2s
tap UnitManageWindow/Sell
find first d_wildflowers
tap ShopContentWindow/d_wildflowers/Buy
tap UnitManageWindow/Accept
expect stock xp +4
