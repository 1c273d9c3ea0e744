# Whoever has missed a festival finds its building in the shop later on.
start level 24
give exactly bucks 200
mark
find first e_observatory
wait 2s
expect no pressable ShopContentWindow/e_observatory/Buy
picture locked
leave
reach level 29
leave
look at unit s_delivery
find first e_observatory
wait 2s
picture open
tap ShopContentWindow/e_observatory/Buy
tap UnitManageWindow/Accept
expect stock bucks -60
look at unit e_observatory
picture boxed
tap unit e_observatory
wait 3s
expect unit e_observatory state 1
picture unpacked
