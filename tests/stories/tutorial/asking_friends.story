# When the first truck has been unloaded, the builder shows whom to ask for the next one.
start level 4 with tutorial
leave
give xp 250 coins 3000
wait for window LevelUpWindow
tap LevelUpWindow/Take
leave
skip 1h
give exactly wheat 12 egg 9 bread 9 corn 9 carrot 9 milk 9 butter 9
look at unit s_delivery
wait 2s
tap unit s_delivery
wait for tutorial Delivery within 10s
follow until taught Delivery
tap Line0/Box1Order
tap DeliveryOrderHint/Load
tap Line0/Box2Order
tap DeliveryOrderHint/Load
tap DeliveryWindow/Close
skip 1h
look at unit s_delivery
wait 2s
tap unit s_delivery
wait for window DialogWindow
tap DialogWindow/Skip
wait 1s
drag Line0/Box0Reward to Line0/Box1Reward to Line0/Box2Reward
wait for tutorial AskFriends within 10s
manner reading
follow until taught AskFriends
expect friends asked 1
picture asked

# Whoever has the wheat need not wait.
tap Line0/Box0Order
tap DeliveryOrderHint/Load
expect friends asked 0
wait for visible Line0/Box0Reward within 20s
