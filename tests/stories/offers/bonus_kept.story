# A payer who comes back gets what the card has shown, also when the bonus ends while he pays.
start level 12
tap Hud/BuyBucks
tap Bank/MainBankWindow/bucks_1/Buy
tap TestStore/Pay
leave
skip 31d
tap Hud/BuyBucks
wait 1s
picture back
expect text Bank/MainBankWindow/bucks_3/Bonus "180"
expect no visible Bank/MainBankWindow/bucks_1/Bonus
mark
tap Bank/MainBankWindow/bucks_3/Buy
skip 7d
tap TestStore/Pay
leave
expect stock bucks +180

# While the bank is open, its cards follow.
skip 31d
tap Hud/BuyBucks
wait 1s
expect text Bank/MainBankWindow/bucks_3/Bonus "180"
skip 7d
wait 1s
expect no visible Bank/MainBankWindow/bucks_3/Bonus
