# The store's offers are renewed every four hours, or at once for bucks.
start level 12
give exactly coins 5000 bucks 100 merchantTimeBooster_item 1 corn 0
offers wheat 1 egg 1 video corn 4
look at unit s_mall
tap unit s_mall
tap Shelves/Cell0
skip 3h59m
wait 1s
expect offers sold 1

# What a video was watched for is given, though new offers have come meanwhile.
tap Shelves/Cell2
skip 1m
wait 8s
tap Advert/Collect
expect stock corn 4
expect offers sold 0
expect count Shelves/Sold 0
tap ShoppingCenterWindow/Close

offers wheat 1
tap unit s_mall
tap Shelves/Cell0
mark
tap ShoppingCenterWindow/Refresh twice after 0.5s
wait 1s
expect stock bucks -18
expect offers sold 0
tap ShoppingCenterWindow/Close

# Within the period a restart and a visit change nothing.
offers wheat 1
tap unit s_mall
tap Shelves/Cell0
kill
skip 1h
start
look at unit s_mall
tap unit s_mall
expect text Restock/Timer contains "3"
expect offers sold 1
tap ShoppingCenterWindow/Close
visit bot
skip 4h
wait 2s
visit home
expect offers sold 1

# A boosted period is half as long, also when it ends while the game is closed.
booster merchantTimeBooster_item
offers wheat 1
look at unit s_mall
tap unit s_mall
expect visible Timer/Booster
tap Shelves/Cell0
picture boosted
kill
skip 2h1m
start
look at unit s_mall
tap unit s_mall
expect offers sold 0
tap ShoppingCenterWindow/Close
restart unchanged
