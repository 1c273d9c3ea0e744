# Where another's wish or other goods have come under a button, they are sold once the player can have seen them.
start level 16
give exactly coins 50000 bucks 100 cheese 5 egg 5
market order 0 egg 1 pays coins 100
market order 1 cheese 1 pays coins 300
tap Places/Market
tap "Customers/Customer 0"
mark
tap "Customers/Customer 1" briefly
tap Order/Sell briefly
wait 2s
expect stock cheese +0
tap Order/Sell
expect stock cheese -1
leave

offers wheat 1 wheat 1 wheat 1 wheat 1
look at unit s_mall
tap unit s_mall
tap ShoppingCenterWindow/Refresh briefly
wait 0.2s
mark
tap Shelves/Cell0 briefly
wait 1s
expect stock coins +0
