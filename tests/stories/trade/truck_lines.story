# More lines are bought, a trip is sped up, and a truck drives in by itself.
start level 17
give coins 7000 bucks 50 delivery_ticket 20
look at unit s_delivery
tap Places/Delivery
picture for_sale
expect no visible Line2/Buy
tap Line1/Buy briefly
wait 0.7s
picture coming
expect stock coins -1500
tap Line2/Buy
expect stock coins -6500
wait 2s
crates 2 2 3 4 5
tap DeliveryWindow/Close
expect trucks parked 3
picture three_parked
tap unit s_delivery
picture all_kinds

# Closed in the middle of the departure, the window next shows the truck away.
tap Line0/Box0Order
picture hint_at_the_top
tap DeliveryOrderHint/UseTicket
tap Line0/Box1Order
tap DeliveryOrderHint/UseTicket
tap Line0/Box2Order
tap DeliveryOrderHint/UseTicket
wait 2s
tap DeliveryWindow/Close
picture driving_off
tap unit s_delivery
expect no visible Line0/Truck
expect no visible Line0/Box0Order/Crate

mark
tap Line0/SpeedUp briefly
tap at 730 462 briefly
wait 1s
picture arriving
expect stock bucks -1
wait 1.5s
drag Line0/Box0Reward to Line0/Box1Reward to Line0/Box2Reward
expect stock planks +1
wait 2s

# A trip outlasts a visit, and then ends on the road; the window takes over from there.
crates 0 5 5
tap Line0/Box2Order
tap DeliveryOrderHint/UseTicket
tap DeliveryWindow/Close
wait for trucks driving 1
wait for trucks driving 0 within 2m
visit bot
look at unit s_delivery
tap unit s_delivery
expect no visible Panels
picture at_a_friends
tap DeliveryWindow/Close
visit home
look at unit s_delivery
expect trucks parked 2
skip 10m
wait 1s
expect trucks driving 1
wait for trucks parked 3 within 2m
wait 1s
expect trucks driving 0
restart unchanged
