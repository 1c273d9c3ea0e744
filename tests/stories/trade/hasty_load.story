# Who taps twice to load a crate does not buy the truck whose price lies behind that button.
start level 14
look at unit s_delivery
tap unit s_delivery
mark
tap Line0/Box2Order
picture hint
tap DeliveryOrderHint/Load briefly
wait 0.2s
tap at 712 268
expect stock bread -2
expect stock coins +0
wait 1s
tap at 712 268
expect stock coins -1500
