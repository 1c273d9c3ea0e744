# Whoever has paid once gets the next sales from another series, after the one that runs.
start level 12 with offers
expect special timber_days on
expect special patron_timber unknown
wait for sprite Hud/OfferSlot house
wait 1s
tap Hud/OfferSlot/house
tap Card/BuyForMoney
tap TestStore/Pay
leave
expect special timber_days on
expect special patron_timber pending
restart
expect special timber_days on
expect special patron_timber pending
skip 2d
wait 2s
expect special timber_days unknown
expect special tool_days unknown
quit
skip 5d
start
leave
expect special patron_timber on
give bucks 200
tap Hud/SpecialOffers
wait 1s
picture patron_timber
special patron_tools
picture patron_tools
