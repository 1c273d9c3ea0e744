# Who taps quickly to load a crate does not buy the truck whose price lies behind that button.
start level 14
look at unit s_delivery
tap unit s_delivery
mark
tap Line0/Box2Order
picture hint
tap DeliveryOrderHint/Load briefly
wait 0.2s
tap at 712 268 3 times every 0.3s
expect stock bread -2
expect stock coins +0

# Nor does who taps beside a hint to close it. The next tap is meant.
wait 1s
tap Line0/Box1Order
tap at 770 268
expect no visible DeliveryOrderHint
expect stock coins +0
picture price
tap at 770 268
expect stock coins -1500

# Nor does who taps "Load" twice, half a second apart.
player tapper
start level 14
look at unit s_delivery
tap unit s_delivery
mark
tap Line0/Box2Order
tap at 712 280 twice after 0.5s
expect stock bread -2
expect stock coins +0

# One who taps "Load" before it can be read keeps the bubble, and loads with the next tap.
player hasty
start level 14
look at unit s_delivery
tap unit s_delivery
wait 1s
mark
tap Line0/Box2Order briefly
wait 0.35s
tap at 712 280 3 times every 0.6s
expect stock bread -2
expect stock coins +0

# Such a tap is forgotten with the next touch: what a held finger shows goes with it.
tap Line0/Box1Order briefly
wait 0.35s
tap DeliveryOrderHint/Load briefly
back
tap Hud/OpenWarehouse
hold StockWindow/wheat
wait 0.5s
expect no visible DescriptionMaterialHint
