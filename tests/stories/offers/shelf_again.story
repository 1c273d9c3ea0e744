# From the shelf with further offers the player opens the bank's hall, buys there, and comes back; or is led to it anew.
start level 12
tap Hud/BuyBucks
tap Bank/MainBankWindow/More
tap Hud/BuyCoins
wait 1s
tap Bank/MainBankWindow/coins_1/Buy
tap TestStore/Pay
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait 3s
tap Bank/MainBankWindow/Close
wait 1s
picture back
expect pressable Bank/ExtendedBankWindow/land_set/Help

tap Hud/BuyCoins
wait 1s
tap Bank/MainBankWindow/More
wait 2s
picture other_page
expect pressable Bank/ExtendedBankWindow/town_chest/Help
expect no visible Bank/MainBankWindow
tap Bank/ExtendedBankWindow/Close
expect no window
expect pressable Hud/BuyCoins
