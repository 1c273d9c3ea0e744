# In a grown town a child comes with an advert, and the customers pay paintbrushes up to the limit.
start level 16
give renovation_points 119
market advert
market order 0 cake 1 cheese 2 egg 3 pays coins 1250 xp 140 renovation_points 2
give cake 1 cheese 2 egg 3
tap Places/Market
expect count Customers/Back 7
expect count Rewards/Material 3
wait 1s
picture full
tap Order/Sell
wait 3s
expect stock renovation_points 120
expect count Rewards/Material 2

# A piece for the museum stays a surprise.
market order 1 egg 1 pays old_violin 1
tap "Customers/Customer 2"
tap "Customers/Customer 1"
expect sprite Rewards museum_tooltip_icon

tap Customers/tuppet_baby
wait 1.5s
expect text AdsLeft contains "2"
picture advert
mark
tap Offer/Watch
wait 8s
tap Advert/Collect
wait for window RewardChestWindow
expect count Customers/tuppet_baby 0
leave
expect stock coins >+0
