# A new player's first two customers want wheat and bread, and selling both reaches level 2.
start
look at unit s_market
expect no cloud s_market
tap unit s_market
expect count Customers/Back 2
expect text Goods/Count "0/3"
expect text Order/Sell key market:lacking
wait 1s
picture lacking
tap MarketWindow/Close

give wheat 3
wait 1s
expect cloud s_market
picture cloud
tap cloud s_market
expect text Goods/Count "3/3"
expect text Order/Sell key market:sell
wait 1s
picture ready
tap Order/Sell briefly
expect stock wheat 0
expect stock coins +10
expect stock xp +4
wait 0.3s
picture sold
wait 2s
expect level 1

# The next who can be served is not chosen by the stock alone, but a tap on the portrait does it.
give bread 1
expect count Customers/Ready 1
tap "Customers/Customer 1"
expect sprite Goods bread
tap Order/Sell
expect stock bread 0
wait 2s
tap MarketWindow/Close
wait for window LevelUpWindow within 5s
leave
expect level 2
expect achieved 2 2
expect no cloud s_market
restart unchanged
