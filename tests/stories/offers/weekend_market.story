# Each weekend's market has all on sale again, whatever was bought before and however late a payment comes in.
date 2027-01-09T10:00
start level 12 with offers
leave
give bucks 500
tap Hud/SpecialOffers

# A steady finger takes what it has bought, and does not buy it again.
mark
tap WeekendMarket/First/BuyForBucks 4 times every 0.8s
expect stock bucks -25
wait for no window RewardChestWindow

tap WeekendMarket/First/BuyForBucks
tap RewardChestWindow/Collect
wait for no window RewardChestWindow
tap WeekendMarket/First/BuyForBucks
tap RewardChestWindow/Collect
wait for visible WeekendMarket/First/Sold
leave
restart
leave
tap Hud/SpecialOffers
expect visible WeekendMarket/First/Sold

# A payment that was begun on Sunday night is made on Monday.
skip 37h
skip 50m
tap WeekendMarket/Second/BuyForMoney
skip 1h
wait 2s
mark
tap TestStore/Pay
tap RewardChestWindow/Collect
expect stock bucks +70
leave
skip 5d
wait 2s
leave
tap Hud/SpecialOffers
picture second_weekend
expect pressable WeekendMarket/First/BuyForBucks
expect pressable WeekendMarket/Second/BuyForMoney

# Another one is only delivered on the next weekend. The one that follows it counts.
store stalls
tap WeekendMarket/Second/BuyForMoney
mark
tap TestStore/Pay
quit
skip 7d
start
wait for stock bucks +70
leave
tap Hud/SpecialOffers
expect pressable WeekendMarket/Second/BuyForMoney
tap WeekendMarket/Second/BuyForMoney
tap TestStore/Pay
tap RewardChestWindow/Collect
wait for visible WeekendMarket/Second/Sold
restart
leave
tap Hud/SpecialOffers
expect visible WeekendMarket/Second/Sold
expect pressable WeekendMarket/First/BuyForBucks
