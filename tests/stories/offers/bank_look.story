# Every card of the bank, on both pages.
start level 12
tap Hud/BuyBucks
expect window Bank/MainBankWindow
wait 1s
picture bucks
expect text Bank/MainBankWindow/builder_set/Percent contains "50"
tap Bank/MainBankWindow/More
expect window Bank/ExtendedBankWindow
wait 1s
picture more_bucks
tap Bank/ExtendedBankWindow/land_set/Help
expect window BankBundleWindow
wait 1s
picture what_is_inside
back
tap Bank/ExtendedBankWindow/Close
expect no window
tap Hud/BuyCoins
wait 1s
picture coins
# The banker stays until his bank has faded.
tap Bank/MainBankWindow/Close briefly
wait 0.1s
expect count Bank/MainBankWindow/Person/accountant 1
wait for no window
tap Hud/BuyCoins
# A pack of both currencies is the same on both pages.
tap Bank/MainBankWindow/More
wait 1s
expect text Bank/ExtendedBankWindow/town_chest "13 000"
expect text Bank/ExtendedBankWindow/town_chest "300"
picture more_coins
tap Bank/ExtendedBankWindow/town_chest/Help
wait 1s
picture both_inside
back
tap Bank/ExtendedBankWindow/Close
tap Hud/BuyCoins
tap Hud/BuyBucks
wait 1s
picture other_page
expect text Bank/MainBankWindow/Title key bank:bucks
tap Bank/MainBankWindow/More
wait 1s
flick Bank/ExtendedBankWindow/Strip by -400 0
picture end_of_strip

# The shelf is offered only when it holds more than the hall shows.
player beginner
start level 3
tap Hud/BuyBucks
wait 1s
picture without_shelf
expect no visible Bank/MainBankWindow/More
tap Hud/BuyCoins
wait 1s
expect pressable Bank/MainBankWindow/More
