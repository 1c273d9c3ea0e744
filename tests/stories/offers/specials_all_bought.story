# A first payment brings the offers for payers. Who buys all of one gets its gift, once.
start level 12 with offers
expect special three_baskets unknown
purchase bucks_1
tap TestStore/Pay
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
expect special three_baskets on
wait for window Actions/ActionsWindow within 10s
expect special three_baskets on
picture three_baskets
tap AllGift
picture gift
mark
tap Left/BuyForMoney
tap TestStore/Cancel
tap Left/BuyForMoney
tap TestStore/Pay
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
expect visible Left/Sold
picture one_sold
tap Middle/BuyForMoney
tap TestStore/Pay
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
expect stock shell_key +0
tap Right/BuyForMoney
tap TestStore/Pay
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window RewardChestWindow
picture bonus
kill
start
expect stock hammer +8
expect stock shell_key +3
expect stock ticket_ambar +1
expect stored d_rose_arch 1
expect special three_baskets off
restart
expect stock shell_key +3

# Two weeks later it is all there again.
skip 14d
wait 2s
expect special three_baskets on
expect purchased three_baskets_1 0
