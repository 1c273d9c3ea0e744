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
expect text Bank/MainBankWindow/bucks_3/Bonus "210"
# The smallest pack gains, too.
expect text Bank/MainBankWindow/bucks_1/Bonus "35"
mark
tap Bank/MainBankWindow/bucks_3/Buy
skip 7d
tap TestStore/Pay
leave
expect stock bucks +210

# While the bank is open, its cards follow, and what a pack holds is not shown any longer.
skip 31d
tap Hud/BuyBucks
wait 1s
expect text Bank/MainBankWindow/bucks_3/Bonus "210"
tap Bank/MainBankWindow/builder_set/Help
expect text BankBundleWindow "120"
skip 7d
wait 1s
expect no window BankBundleWindow
expect no visible Bank/MainBankWindow/bucks_3/Bonus
