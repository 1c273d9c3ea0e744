# The finished depot gets its first truck. A tutorial hurries it for nothing, and the exchange booster adds one piece
# to the cargo.
start level 6
demolish s_delivery
place s_delivery at -34 9 state 1
skip 1h
look at unit s_delivery
wait 2s
tap unit s_delivery
wait for trucks parked 1 within 5s
reward exchange_item 1
wait 3s
leave
give exactly wheat 4 egg 2 bread 2 planks 0 bricks 0 nails 0
mark
crates 0 5 5
tap unit s_delivery
tutorial
tap Line0/Box2Order
tap DeliveryOrderHint/Load
wait for pressable Line0/SpeedUp within 8s
expect text Line0/SpeedUp key free
tap Line0/SpeedUp
expect stock bucks +0
wait for text Line0/Boxes "x2" within 4s
tutorial over
restart unchanged
look at unit s_delivery
tap unit s_delivery
expect text Line0/Boxes "x2"
