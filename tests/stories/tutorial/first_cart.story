# The trading post's lesson sends the first cart, and leaves the player on the route map with a way home.
start level 12 with tutorial
leave
manner reading
demolish trading_post
place trading_post at -42 5 state 1
trigger 14
give exactly coins 600
skip 3h
look at unit trading_post
wait for text Hud/Toast contains "600" within 3s
expect cloud trading_post coins
picture price
tap unit trading_post
tap CompleteBuildingWindow/complete
wait for tutorial TradingPost
follow until window TradingPost/OrderViewWindow
expect text TradingPost/OrderViewWindow/Send key free
expect no visible TradingPost/OrderViewWindow/Send/Info
expect no visible TradingPost/OrderViewWindow/Send/Icon
picture free_trip
follow until taught TradingPost
expect cart 0 away
expect stock coins 0
tap TradingPost/TradingPostWindow/Close
wait for overview
