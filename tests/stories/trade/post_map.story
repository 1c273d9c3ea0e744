# The signs of places out of view, also after a look into the bank, the row that slides away, a missing boost item, and
# the ways back to the town.
screen 1024 768
start level 25
give exactly coins 10 bucks 100 silver 0 gold 0
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1.5s
expect count Labels/Right/Sign 2
picture signs
tap Hud/BuyCoins
tap Bank/MainBankWindow/Close
tap Labels/Right/Sign
wait 1s
expect count Labels/Right/Sign 0
expect camera x above 5
tap Carts/Toggle
expect no visible "Cart 0"
picture far_side
tap Carts/Toggle
pinch 0.3
wait 1s
expect camera bottom above -9.01 top below 9.01
tap "Cart 0"
wait 1s

# Neither the coins nor the boost are taken while one of them is missing.
tap TradingPostLocation/Alabama
hold Boosts/silver for 1s
tap Boosts/silver
tap TradingPost/OrderViewWindow/Send
expect window NotEnoughMoneyWindow
back
give coins 100
tap TradingPost/OrderViewWindow/Send
expect window BuyNotEnoughItemsWindow
picture missing_boost
tap BuyNotEnoughItemsWindow/BuyAll
expect stock silver 1
expect stock coins 110
expect visible Boosts/silver/Check
expect cart 0 free

# The search leads back to the town.
tap Boosts/gold
tap TradingPost/OrderViewWindow/Send
tap BuyNotEnoughItemsWindow/Search
wait 4s
expect no visible TradingPostLocation
expect no window TradingPost/OrderViewWindow
picture searching
leave
expect overview

# A place that is tapped on the way out opens nothing over the town.
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1s
tap TradingPost/TradingPostWindow/Close briefly
tap TradingPostLocation/Alabama briefly
wait for no window within 6s
expect overview

# The widest screen opens with the first village in view, where the lesson points, and shows nothing beside the map.
quit
screen 1680 720
start
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1s
expect camera top above 6 left below -15.9
expect apart TradingPostLocation/TradingPost/Plate Carts/Row
picture wide_arrival
pinch 0.3
wait 1s
expect camera left above -16.01 right below 16.01
picture wide
