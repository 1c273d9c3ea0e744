# A truck is loaded, drives off in the window and on the map, and is back with materials after a restart.
start level 6
give exactly bucks 50 delivery_ticket 2 wheat 12 egg 5 bread 1
look at unit s_delivery
expect trucks parked 1
picture parked
tap unit s_delivery
expect text Line0/Box0Order "x4"
expect text Line1/LevelPanel contains "10"
picture orders

# The goods are taken once, however hurried the taps.
tap Line0/Box0Order
picture hint
tap DeliveryOrderHint/Load briefly
tap DeliveryOrderHint/Load briefly
# They are heard as they land.
expect no sound pop
wait for sound pop within 0.4s
picture loading
expect stock wheat -4
expect stock xp +6
wait for visible Line0/Box0Order/Check within 2s

# A ticket stands for the goods, and missing goods are offered.
tap Line0/Box1Order
tap DeliveryOrderHint/UseTicket
expect stock egg +0
expect stock delivery_ticket -1
tap Line0/Box2Order
picture missing
tap DeliveryOrderHint/Load
expect window BuyItemDialog
tap BuyItemDialog/BuyAll
expect stock bread 0
wait 2.2s
picture pushing
expect trucks driving 1
wait 3.2s
picture leaving
wait for pressable Line0/SpeedUp within 3s
wait 1s
expect no visible Line0/Truck
picture travelling
tap DeliveryWindow/Close
expect trucks parked 0

kill
skip 1h
start
look at unit s_delivery
wait 1s
expect trucks parked 1
expect trucks driving 0
picture back
expect achieved 6 1
mark
tap cloud s_delivery
wait 0.5s
picture rewards

# A mouse that only passes by takes none.
use mouse
hover at 640 600 to Line0/Box1Reward
expect stock bricks +0

# A full warehouse leaves the reward in its box.
give corn 999
tap Line0/Box0Reward
expect window StockFullWindow
back
give corn -999

# What was taken stays taken, and the rest waits.
tap Line0/Box0Reward briefly
tap Line0/Box0Order briefly
kill
start
expect stock planks +1
look at unit s_delivery
tap unit s_delivery
expect no visible Line0/Box0Reward

# One stroke takes the rest, and the next order comes.
hover at 640 600 to Line0/Box1Reward
drag Line0/Box1Reward to Line0/Box2Reward
expect stock bricks +1
expect stock nails +1
wait 2s
expect text Line0/Box0Order "x3"
picture next_order
tap DeliveryWindow/Close
expect no cloud s_delivery
restart unchanged
