# The tea house's paintbrushes come with market orders and truck crates, and in its last two days there are more of them.
only renovationevents
date 2027-03-08T09:00
start level 11 with events
wait for visible Hud/Renovation/Alert
picture begun
give exactly renovation_points 0 wheat 99 egg 99 bread 99 corn 99 milk 99 cheese 99 carrot 99

# A crate brings one.
tap Places/Delivery
mark
tap Line0/Box0Order
picture crate
tap DeliveryOrderHint/Load
wait for stock renovation_points +1
tap DeliveryWindow/Close

# In the last two days it brings two.
skip 19d
wait 1s
leave
tap Places/Delivery
mark
tap Line0/Box1Order
tap DeliveryOrderHint/Load
wait for stock renovation_points +2
tap DeliveryWindow/Close
tap Places/Market
wait 1s
picture market
tap MarketWindow/Close

# The icon calls for a first look, and then for each step that can be paid.
player painter
date 2027-03-08T09:00
start level 11 with events
wait for visible Hud/Renovation/Alert
give exactly renovation_points 0
tap Hud/Renovation
wait for window DialogWindow
tap DialogWindow/Skip
wait 3s
leave
expect no visible Hud/Renovation/Alert
reward renovation_points 30
wait for visible Hud/Renovation/Alert
restart
expect visible Hud/Renovation/Alert
tap Hud/Renovation
wait for pressable Step1/Button
tap Step1/Button
wait 1s
drag Step1/door to Step1/Circle
wait 1s
tap Choice/Select
expect stock renovation_points 0
wait 1s
leave
expect no visible Hud/Renovation/Alert
restart
expect no visible Hud/Renovation/Alert
