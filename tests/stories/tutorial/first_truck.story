# The depot's lesson comes when the depot is built, not when its site opens. The player can close the window afterwards.
start level 5 with tutorial
leave
manner reading
demolish s_delivery
place s_delivery at -34 9 state 1
trigger 2
give exactly wheat 1
skip 1h
look at unit s_delivery
wait 2s
expect no tutorial
tap unit s_delivery
wait for tutorial Delivery
follow until taught Delivery
expect stock wheat 0
tap DeliveryWindow/Close
expect no window
