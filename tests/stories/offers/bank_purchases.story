# The bank's packs are paid, credited and counted once, and a cancelled payment does nothing.
start level 12
tap Hud/BuyBucks
tap Bank/MainBankWindow/bucks_2/Buy
expect sound gem
expect text TestStore/Price "USD 5.00"
tap TestStore/Cancel
expect refusal none
expect no window MessageWindow
expect stock bucks +0
expect purchased bucks_2 0
tap Bank/MainBankWindow/bucks_2/Buy
tap TestStore/Decline
expect window MessageWindow
picture declined
back
expect pressable Bank/MainBankWindow/bucks_2/Buy

# The first payment comes with half as much again, as the card says.
skip 8d
wait 2s
tap Bank/MainBankWindow/Close
tap Hud/BuyBucks
wait 1s
expect text Bank/MainBankWindow/bucks_2/Bonus "100"
picture first_bonus
tap Bank/MainBankWindow/bucks_2/Buy
tap TestStore/Pay
expect window RewardChestWindow
leave
expect stock bucks +100
expect purchased bucks_2 1

# A limited set is sold once at each level.
tap Hud/BuyBucks
wait 1s
tap Bank/MainBankWindow/builder_set/Buy
tap TestStore/Pay
leave
expect stock planks +5
expect purchased builder_set 1
tap Hud/BuyBucks
wait 1s
expect no visible Bank/MainBankWindow/builder_set
expect visible Bank/MainBankWindow/bucks_6
reach level 13
leave
tap Hud/BuyBucks
wait 1s
expect visible Bank/MainBankWindow/builder_set
expect purchased builder_set 0

# The game ends while the store has the money: the next start credits and counts it.
mark
store stalls
tap Bank/MainBankWindow/builder_set/Buy
tap TestStore/Pay
expect visible Bank/MainBankWindow/PurchaseBlocker/Cover
picture waiting
kill
start
leave
expect stock planks +5
expect stock bucks +90
expect purchased builder_set 1
restart
expect stock bucks +90

# It breaks down before the server has heard of the payment: the store delivers it again.
mark
tap Hud/BuyBucks
wait 1s
tap Bank/MainBankWindow/bucks_1/Buy
tap TestStore/Pay briefly
crash
start
leave
expect stock bucks +25
expect purchased bucks_1 1
restart
expect payments 0
expect stock bucks +25
