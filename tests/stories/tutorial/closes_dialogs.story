# A lesson that closes a window closes what was opened from it.
start level 8 with tutorial
leave
give exactly bucks 0 egg 0
tap unit s_delivery
wait for window DeliveryWindow
tap Line0/Box1Order
tap DeliveryOrderHint/Load
expect window BuyItemDialog
tutorial Profile
wait 2s
expect no window DeliveryWindow
expect no window BuyItemDialog
