# What was begun on a day when the clock was wrong is done when it is right again, and no wait of that day goes on.
date 2029-01-04T12:00
start level 12
give wheat 20 bucks 50 iron 5 delivery_ticket 9
look at unit c_bakery
tap unit c_bakery
drag Recipes/bread to DropArea
drag Recipes/bread to DropArea
leave
tap Places/Market
tap Order/Remove
expect count Customers/blue_timer 1
leave
look at unit s_delivery
tap unit s_delivery
crates 0 5 5
tap Line0/Box2Order
tap DeliveryOrderHint/UseTicket
tap DeliveryWindow/Close
wait 2s
quit
date 2027-01-04T12:00
start
wait 2s
expect trucks driving 0
look at unit c_bakery
tap unit c_bakery
expect no visible SpeedUp
picture baked
leave
tap Places/Market
expect count Customers/blue_timer 0
leave
restart unchanged

# An offer that began on that day begins again, and so do the sales that take turns.
player second
date 2029-01-04T12:00
start level 14 with offers
expect visible Hud/OfferSlot
quit
date 2027-01-04T12:00
start
wait 3s
leave
wait for sprite Hud/OfferSlot house
expect special timber_days on

# After a payment of that day, the next one counts for the bonus of those who come back.
player third
date 2029-01-04T12:00
start level 12
tap Hud/BuyBucks
tap Bank/MainBankWindow/bucks_3/Buy
tap TestStore/Pay
quit
date 2027-01-04T12:00
start
tap Hud/BuyBucks
tap Bank/MainBankWindow/bucks_1/Buy
tap TestStore/Pay
leave
skip 31d
tap Hud/BuyBucks
wait 1s
expect text Bank/MainBankWindow/bucks_3/Bonus "210"
