# The store also sells what takes a workshop long to make, and not only when an order lacks it.
seed 2
start level 16
look at unit s_mall
tap unit s_mall
picture first_day
give bucks 10
tap Shelves/Cell4/SlotPrice
tap ShoppingCenterWindow/Close
expect offers tier 3 >0
skip 4h
wait 1s
tap unit s_mall
picture next_offers
tap ShoppingCenterWindow/Close
expect offers tier 4 >0

# Restocked: a quick tap on what stood there does not pay for what comes.
give exactly bucks 50 mall_ticket 1
tap unit s_mall
wait for visible Shelves/Cell1/Ticket
mark
tap ShoppingCenterWindow/Refresh briefly
tap Shelves/Cell1/Ticket briefly
wait 1s
expect stock bucks -18
expect stock mall_ticket +0
tap Shelves/Cell1/Ticket
expect stock mall_ticket -1
