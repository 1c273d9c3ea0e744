# Every look of the special offers.
start level 12 with offers
picture hud
tap Hud/SpecialOffers
picture window
