# Whoever is on an errand finishes it, though its streets are painted and erased meanwhile.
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
wait 1.1s
expect trucks driving 1
picture coming
