# Trucks come back at awkward moments.
start level 19
give exactly delivery_ticket 20 planks 20 bricks 20 glass 20 stone 0
look at unit s_delivery
tap unit s_delivery

# The phone is put away while the loader is still at work: the rewards come with the truck, not under his fork.
crates 0 5 5
tap Line0/Box2Order
tap DeliveryOrderHint/UseTicket
pause 1h
wait 1.1s
expect no visible Line0/Box0Reward/Crate
wait for visible Line0/Box0Reward/Crate within 2s
wait 1s
drag Line0/Box0Reward to Line0/Box1Reward to Line0/Box2Reward
wait 2s
expect visible Line0/Truck

# The window is opened while the truck is on its way in, and shows it arriving.
crates 0 5 5
tap Line0/Box2Order
tap DeliveryOrderHint/UseTicket
tap DeliveryWindow/Close
wait 1s
skip 1h
wait 1.1s
expect trucks driving 1
tap unit s_delivery
expect trucks driving 0
expect no visible Line0/Box0Reward/Crate
wait for visible Line0/Box0Reward/Crate within 2s
wait 1s
drag Line0/Box0Reward to Line0/Box1Reward to Line0/Box2Reward
wait 2s

# A trip that ends while the game is closed also brings what a site lacks (no truck has stone by chance), and the
# booster's extra piece.
leave
reward exchange_item 1
wait 3s
leave
tap unit s_delivery
crates 0 1 5 5 5 5
tap Line0/Box0Order
tap DeliveryOrderHint/UseTicket
tap DeliveryWindow/Close
demolish m_clinic
place m_clinic state 0
quit
skip 4h
start
look at unit s_delivery
expect trucks parked 1
tap unit s_delivery
expect sprite Line0/Box0Reward stone
expect text Line0/Boxes "x2"
