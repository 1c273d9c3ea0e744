# The short cuts to the depot, the trading post, the port and the market are marked while something waits there, also after a restart.
start level 9
give exactly wheat 0 egg 0 bread 0 corn 0 milk 0 cheese 0 carrot 0 coins 9000 delivery_ticket 3
wait 1s
expect no visible Places/Delivery/Alert
reward wheat 40
wait for visible Places/Delivery/Alert
restart
expect visible Places/Delivery/Alert
give wheat -40
expect no visible Places/Delivery/Alert

# A truck that has come back waits to be unloaded.
tap Places/Delivery
tap Line0/Box0Order
tap DeliveryOrderHint/UseTicket
tap Line0/Box1Order
tap DeliveryOrderHint/UseTicket
tap Line0/Box2Order
tap DeliveryOrderHint/UseTicket
wait 4s
tap DeliveryWindow/Close
expect no visible Places/Delivery/Alert
kill
skip 8h
start
expect visible Places/Delivery/Alert
picture truck_back
tap Places/Delivery
drag Line0/Box0Reward to Line0/Box2Reward
wait 2s
tap DeliveryWindow/Close
expect no visible Places/Delivery/Alert

# A further truck is for sale until it is bought.
reach level 10
leave
wait for visible Places/Delivery/Alert
restart
expect visible Places/Delivery/Alert

# A new place on the trading post's map is marked until the post has been opened.
player trader
start level 14
expect no visible Places/TradingPost/Alert
reach level 15
leave
wait for visible Places/TradingPost/Alert
restart
expect visible Places/TradingPost/Alert
picture new_route
tap Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1s
tap TradingPost/TradingPostWindow/Close
wait for overview within 6s
expect no visible Places/TradingPost/Alert
restart
expect no visible Places/TradingPost/Alert

# A cart is back, and says so.
give coins 500
tap Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1s
tap TradingPostLocation/Alabama
tap TradingPost/OrderViewWindow/Send
leave
wait for overview within 6s
skip 2h
wait for text Hud/Toast key toast:9 within 5s
expect visible Places/TradingPost/Alert
restart
expect visible Places/TradingPost/Alert

# A ship is back.
player skipper
start level 16
tasks 1 4 5
give coins 9000
expect no visible Places/Port/Alert
tap Places/Port
tap Line0/Box0/Crate
tap Line0/Send
wait 3s
tap PortWindow/Close
kill
skip 12h
start
expect visible Places/Port/Alert
tap Places/Port
tap PortWindow/Close
expect no visible Places/Port/Alert

# The market's is marked while a customer can be served, and not while all who could be have been sent away.
player seller
start level 5
wait 1s
expect visible Places/Market/Quiet/OrderIsReady
tap Places/Market
tap "Customers/Customer 0"
tap Order/Remove
tap "Customers/Customer 1"
tap Order/Remove
tap "Customers/Customer 2"
tap Order/Remove
tap MarketWindow/Close
expect no visible Places/Market/Quiet/OrderIsReady
skip 3m
wait for visible Places/Market/Quiet/OrderIsReady within 3s
