# Whoever runs short of money is shown to the bank, on the page of that currency, and comes back to where he was.
start level 16
give exactly coins 0 bucks 0
find first d_wildflowers
tap ShopContentWindow/d_wildflowers
tap UnitManageWindow/Accept
tap NotEnoughMoneyWindow/Bank
expect text Bank/MainBankWindow/Title key bank:coins
tap Bank/MainBankWindow/coins_1/Buy
tap TestStore/Pay
wait for pressable RewardChestWindow/Collect
picture reward
tap RewardChestWindow/Collect
wait 3s
expect stock coins 1850
tap Bank/MainBankWindow/Close
expect unit d_wildflowers lifted
tap UnitManageWindow/Accept
expect stock coins 1830

find another d_fountain
wait 1s
tap ShopContentWindow/d_fountain
tap UnitManageWindow/Accept
tap NotEnoughMoneyWindow/Bank
expect text Bank/MainBankWindow/Title key bank:bucks
tap Bank/MainBankWindow/Close
expect unit lifted
