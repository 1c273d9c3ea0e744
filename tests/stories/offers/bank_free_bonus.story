# Each page has one free gift a day: for an advert, or for nothing while there is none.
start level 12
tap Hud/BuyCoins
wait 1s
adverts fail
tap Bank/MainBankWindow/free_bonus/Buy
wait 1s
expect stock coins +0
expect visible Bank/MainBankWindow/free_bonus
adverts work
tap Bank/MainBankWindow/free_bonus/Buy
picture advert
wait for visible Advert/Collect
tap Advert/Collect
expect window RewardChestWindow
leave
expect stock coins >+100
tap Hud/BuyCoins
wait 1s
expect no visible Bank/MainBankWindow/free_bonus
tap Bank/MainBankWindow/Close

adverts missing
mark
tap Hud/BuyBucks
wait 1s
expect text Bank/MainBankWindow/free_bonus key receive
tap Bank/MainBankWindow/free_bonus/Buy
leave
expect stock bucks >+0
expect stock coins +0
restart
tap Hud/BuyBucks
wait 1s
expect no visible Bank/MainBankWindow/free_bonus
tap Bank/MainBankWindow/Close
skip 1d
tap Hud/BuyBucks
wait 1s
expect visible Bank/MainBankWindow/free_bonus

# The badge stays until the gift is there, and an advert that was broken off gives none.
player ann
start level 12
tap Hud/BuyCoins
wait 1s
tap Bank/MainBankWindow/free_bonus/Buy
tap Advert/Close
leave
expect visible Hud/BuyCoins/Alert
tap Hud/BuyCoins
wait 1s
tap Bank/MainBankWindow/free_bonus/Buy
wait for visible Advert/Collect
tap Advert/Collect
leave
expect no visible Hud/BuyCoins/Alert

# In a game that was left open, midnight brings the gift back, and its badge. So it does in the bank itself.
player ben
date 2027-01-04T20:00:00
start level 12
tap Hud/BuyCoins
wait 1s
tap Bank/MainBankWindow/free_bonus/Buy
wait for visible Advert/Collect
tap Advert/Collect
leave
expect no visible Hud/BuyCoins/Alert
pause 14h
wait 3s
expect visible Hud/BuyCoins/Alert
tap Hud/BuyCoins
wait 1s
tap Bank/MainBankWindow/free_bonus/Buy
wait for visible Advert/Collect
tap Advert/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
expect no visible Bank/MainBankWindow/free_bonus
skip 14h
wait for pressable Bank/MainBankWindow/free_bonus/Buy
