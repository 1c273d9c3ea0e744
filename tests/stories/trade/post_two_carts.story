# A destination and a cart are bought. Of two carts under way only the due one returns, also over a restart.
start level 16
give exactly coins 799
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
tap "Cart To Buy"
expect text TradingPost/BuyItemWindow key trading_post:needs_road
picture no_road
back
tap TradingPostLocation/Virginia
expect text AvailableAtLevelFlyText "19"
wait 2s
tap TradingPostLocation/Texas
expect sprite TradingPost/BuyItemWindow stone
expect sprite TradingPost/BuyItemWindow log
expect sprite TradingPost/BuyItemWindow pickaxe
tap TradingPost/BuyItemWindow/Buy
expect stock coins 799
expect visible TradingPost/BuyItemWindow/Shortage
picture too_dear
give coins 1
expect no visible TradingPost/BuyItemWindow/Shortage
tap TradingPost/BuyItemWindow/Buy briefly
tap TradingPost/BuyItemWindow/Buy briefly
wait 1s
expect stock coins 0
expect no visible Texas/Lock

give coins 2400
tap "Cart To Buy"
expect text TradingPost/BuyItemWindow key trading_post:wont_buy_wagon
picture new_cart
tap TradingPost/BuyItemWindow/Buy briefly
tap TradingPost/BuyItemWindow/Buy briefly
wait 1s
expect stock coins 1200
expect count "Cart To Buy" 2
tap "Cart To Buy#2"
expect no window TradingPost/BuyItemWindow
wait 2s
picture bought

# On the map a cart does what its picture does, whichever it is. A drag that begins there moves the map.
drag Spot1/Cart1 by 200 0
expect no visible no_wagons_sent
tap Spot1/Cart1
expect visible no_wagons_sent
wait 3s
tap "Cart 0"
expect visible no_wagons_sent

# One road takes one cart.
tap TradingPostLocation/Alabama
tap TradingPost/OrderViewWindow/Send
tap TradingPostLocation/Alabama
tap TradingPost/OrderViewWindow/Send
expect visible already_sent_cart
picture already_sent
expect cart 1 free
back
tap TradingPostLocation/Texas
tap TradingPost/OrderViewWindow/Send
expect stock coins 1070

kill
skip 70m
start
expect cart 0 back
expect cart 1 away
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1s
picture one_back
tap Spot0
expect window TradingPost/TradingPostUnloadWindow
back
tap CartToTexas
expect visible TradingPostCartHint
back

# The same with the map open: the first cart's next trip ends after the second's.
cargo 0 log 2
tap "Cart 0"
tap Rewards/Reward0
drag at 800 300 by 0 -100
tap TradingPostLocation/Alabama
tap TradingPost/OrderViewWindow/Send
skip 51m
wait 2s
expect cart 0 away
expect cart 1 back
tap "Cart 1"
expect window TradingPost/TradingPostUnloadWindow
back

# In the town one leaves and one comes in. A tap on the way there opens nothing over it.
tap TradingPost/TradingPostWindow/Close briefly
tap Spot1 briefly
wait for carts driving 2 within 5s
expect no window TradingPost/TradingPostUnloadWindow
look at unit trading_post
expect carts parked 1
wait for carts driving 0 within 2m
restart unchanged

# The hint shows the time of one cart alone, also after it has served another.
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
cargo 1 stone 1
tap "Cart 1"
tap Rewards/Reward0
drag at 800 300 by 0 -100
tap TradingPostLocation/Texas
tap TradingPost/OrderViewWindow/Send
tap "Cart 0"
wait 1s
tap "Cart 1"
wait 1s
expect text TradingPostCartHint/Time contains "01:59"
tap "Cart 0"
wait 3s
expect no text TradingPostCartHint/Time contains "01:59"

# A trip that ends during a visit has brought its cart back at home.
back
back
wait for overview within 5s
visit bot
skip 20m
wait 2s
visit home
expect cart 0 back
expect cart 1 away
