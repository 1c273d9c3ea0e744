# A cart is sent with a boost, comes back while the game is closed, and is unloaded good by good.
start level 14
give exactly coins 500 iron 2 silver 0 gold 0
look at unit trading_post
expect carts parked 1
picture parked
tap unit trading_post briefly
tap unit trading_post briefly
wait for window TradingPost/TradingPostWindow within 5s
wait 1s
picture map
tap TradingPostLocation/TradingPost
expect visible no_wagons_sent
wait 2s
tap TradingPostLocation/Alabama
wait 0.5s
expect text TradingPost/OrderViewWindow/Price "60"
expect text Goods/Chance#2 contains "40"
picture order

# A second tap takes the boost off again.
tap Boosts/iron
expect text Goods/Chance#2 contains "60"
tap Boosts/iron
expect text Goods/Chance#2 contains "40"
tap Boosts/iron
picture boosted
tap TradingPost/OrderViewWindow/Send briefly
tap TradingPost/OrderViewWindow/Send briefly
wait 1s
expect stock coins -60
expect stock iron -1
expect cart 0 away boost 1
tap TradingPostLocation/Alabama
expect visible no_free_carts
tap TradingPostLocation/TradingPost
expect visible carts_on_the_road

# The cart keeps up with the clock, and is seen to leave the town.
pause 20m
wait 2s
picture on_the_road
tap TradingPost/TradingPostWindow/Close
wait for overview within 5s
wait for carts driving 1 within 3s
expect carts parked 0
wait 1s
picture leaving

kill
skip 1h
start
look at unit trading_post
expect cart 0 back
expect carts parked 1
wait 1s
picture back
cargo 0 log 3 rope 0 stone 1
mark
tap cloud trading_post
wait for window TradingPost/TradingPostWindow within 5s
wait 1s
picture loaded
tap "Cart 0"
expect count Rewards/Reward1 0
picture unload
tap Rewards/Reward0 briefly
tap Rewards/Reward0 briefly
wait 0.5s
picture half_unloaded

# What was taken stays taken, and the rest waits under its cloud.
kill
start
expect stock log +3
look at unit trading_post
tap cloud trading_post
wait for window TradingPost/TradingPostWindow within 5s
tap TradingPostLocation/TradingPost
expect count Rewards/Reward0 0
tap Rewards/Reward2
expect stock stone +1
expect no window TradingPost/TradingPostUnloadWindow
expect cart 0 free

# The spent boost does not go with the next cart.
tap TradingPostLocation/Alabama
tap TradingPost/OrderViewWindow/Send
expect cart 0 away boost 4

# A cart that has found nothing is free at once.
skip 1h
wait 2s
cargo 0 log 0 rope 0 stone 0
tap "Cart 0"
expect cart 0 free
picture empty
tap TradingPost/TradingPostUnloadWindow/Done
back
wait for overview within 5s
wait 2s
expect no visible TradeCloud
expect pressable Hud/OpenShop
restart unchanged
