# A trip is ended for bucks and for a ticket, each paid once.
start level 14
give exactly coins 500 bucks 0 ticket_post 0
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
tap TradingPostLocation/Alabama
tap TradingPost/OrderViewWindow/Send
skip 10m
wait 2s
tap CartToAlabama
expect no visible UseTicket
tap TradingPostCartHint/SpeedUp
expect window NotEnoughMoneyWindow
expect cart 0 away
back

give bucks 100 ticket_post 2
tap "Cart 0"
wait 1s
picture hint
expect text TradingPostCartHint key trading_post:may_bring
expect text TradingPostCartHint/Price "8"

# The back key closes only the bubble at first, and the map with the next press.
back
expect no visible TradingPostCartHint
expect visible TradingPostLocation
expect window TradingPost/TradingPostWindow
tap "Cart 0"
wait 1s
tap TradingPostCartHint/SpeedUp briefly
tap TradingPostCartHint/SpeedUp briefly
wait 0.5s
expect stock bucks -8
expect cart 0 back
expect no visible TradingPostCartHint

# It is unloaded only once it has raced home. Until then a tap shows where it is.
cargo 0 log 1 rope 1 stone 1
tap CartToAlabama
tap "Cart 0"
wait 1s
picture racing
expect no window TradingPost/TradingPostUnloadWindow
wait 10s
tap "Cart 0"
drag Rewards/Reward0 to Rewards/Reward2
expect cart 0 free

# The first countdown does not end the next trip.
drag at 800 300 by 0 -100
tap TradingPostLocation/Alabama
tap TradingPost/OrderViewWindow/Send
skip 55m
wait 2s
expect cart 0 away
skip 4m
wait 2s
tap "Cart 0"
tap TradingPostCartHint/UseTicket briefly
tap TradingPostCartHint/UseTicket briefly
expect stock ticket_post -1
expect cart 0 back

# A map that closes before the cart is home does not lock it.
cargo 0 log 1
tap TradingPostLocation/TradingPost
tap Rewards/Reward0
drag at 800 300 by 0 -100
tap TradingPostLocation/Alabama
tap TradingPost/OrderViewWindow/Send
tap "Cart 0"
tap TradingPostCartHint/UseTicket
back
wait for overview within 5s
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
tap "Cart 0"
expect window TradingPost/TradingPostUnloadWindow
