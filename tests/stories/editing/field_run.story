# More citizens allow more fields. They come one after another up to the limit, each paid and rewarded once.
start
tap Hud/OpenShop
expect no visible ShopWindow/Farming/News
tap ShopWindow/Farming
expect text ShopContentWindow/field/People "15"
expect no visible ShopContentWindow/field/Buy
picture limit
back

place h_cottage
place h_cottage
restart
give exactly coins 100
mark
tap Hud/OpenShop
expect text ShopWindow/Farming/News "1"
picture news
tap ShopWindow/Farming
expect visible ShopContentWindow/field/New
picture new
tap ShopContentWindow/field/Buy
tap UnitManageWindow/Accept
expect unit field#8 lifted
tap UnitManageWindow/Accept
picture run
tap UnitManageWindow/Accept
expect no unit lifted
expect standing field 9
expect stock coins 70
expect stock xp +3
restart unchanged
