# A truck on its way home gets there, though the street is taken away from under it.
start level 19
give exactly delivery_ticket 20
look at unit s_delivery
tap unit s_delivery
crates 0 5 5
tap Line0/Box2Order
tap DeliveryOrderHint/UseTicket
tap DeliveryWindow/Close
wait 1s
skip 1h
expect trucks parked 0
tap Hud/EditTown
tap TerraformingWindow/Road
tap TerraformingWindow/RemoveRoad
look at unit s_delivery
wait for visible vehicle delivery_truck
tap vehicle delivery_truck
picture erased
expect trucks driving 1
tap TerraformingWindow/Decline
leave
wait for trucks parked 1 within 3m
traffic for 30s
