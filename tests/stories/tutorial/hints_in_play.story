# A truck that has come back is explained once, in the depot's window.
start level 6 with triggers
trigger 31
trigger 32
give exactly wheat 12 egg 5 bread 5
look at unit s_delivery
tap unit s_delivery
tap Line0/Box0Order
tap DeliveryOrderHint/Load
tap Line0/Box1Order
tap DeliveryOrderHint/Load
tap Line0/Box2Order
tap DeliveryOrderHint/Load
leave
skip 1h
wait for analysing 10 within 20s
wait 1s
tap unit s_delivery
wait for text DialogWindow key dialog:31:1 within 3s
wait 0.5s
picture truck
tap DialogWindow/TapArea
wait 1s
drag Line0/Box0Reward to Line0/Box1Reward to Line0/Box2Reward
wait for no analysing 10 within 3s
leave

# The first find for the museum is worth a word.
trigger 33
trigger 34
give wheat 1
give old_violin 1
wait for text DialogWindow key dialog:32:1 within 3s
wait 0.5s
picture find
tap DialogWindow/Skip

# The town hall calls until the profile has been opened, also after a visit and after it was put aside.
trigger 35
look at unit s_city_hall
give wheat 1
wait for cloud s_city_hall within 3s
picture hall
visit bot
visit home
look at unit s_city_hall
wait for cloud s_city_hall within 3s
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/Special
tap TemporaryStorageStockWindow/TakeAll
tap MessageWindow/Green
tap TemporaryStorageStockWindow/Cancel
tap MessageWindow/Green
wait for no window
look at unit s_city_hall
wait for cloud s_city_hall within 3s
tap unit s_city_hall
wait for no analysing 13 within 3s
leave
expect no cloud s_city_hall
