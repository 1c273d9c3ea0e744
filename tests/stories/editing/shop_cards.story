# A new level calls to the shop. One look at the decorations ends their marks at the button, also for those that were not
# scrolled by, and no others.
start level 2
give xp 1100
wait 3s
leave
place m_post_office
restart
leave
expect level 7
tap Hud/OpenShop
expect text ShopWindow/Decor/News "11"
tap ShopWindow/Decor
expect visible ShopContentWindow/d_haystack/New
tap Hud/BuyCoins
back
expect visible ShopContentWindow/d_haystack/New
picture new_decorations
back
expect no visible ShopWindow/Decor/News
expect text ShopWindow/Living/News "1"
leave
restart
leave
expect visible Hud/OpenShop/Alert

# The card of a home tells how many the player's level allows, and not only the next one.
tap Hud/OpenShop
tap ShopWindow/Living
expect text ShopContentWindow/h_plum_cottage/Owned "0/3"
picture homes
tap ShopContentWindow/h_plum_cottage/Buy
tap UnitManageWindow/Accept
tap Hud/OpenShop
tap ShopWindow/Living
expect text ShopContentWindow/h_plum_cottage/Owned "1/3"
back
tap ShopWindow/Farming
back
tap ShopWindow/City
back
tap ShopWindow/Production
leave
expect no visible Hud/OpenShop/Alert

# A later decoration calls again.
give xp 800
wait 3s
leave
expect level 8
tap Hud/OpenShop
expect text ShopWindow/Decor/News "3"
leave

# A price that the bank's gift has made payable says so as the shop comes back.
give exactly coins 25
find another d_rose_bush
wait 1s
expect visible ShopContentWindow/d_rose_bush/Buy
expect no visible ShopContentWindow/d_haystack/Buy
tap Hud/BuyCoins
tap Bank/MainBankWindow/free_bonus/Buy
wait for visible Advert/Collect
tap Advert/Collect
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait 2s
tap Bank/MainBankWindow/Close
expect visible ShopContentWindow/d_haystack/Buy
