# A decoration is bought in a colour, stored, placed again for nothing in that colour, and sold.
start level 16
give exactly coins 1000
give exactly bucks 0
mark
find first d_wildflowers
tap ShopContentWindow/d_wildflowers/Buy
expect no visible UnitManageWindow/Sell
expect no visible UnitManageWindow/Store
tap UnitManageWindow/Skin#3
tap UnitManageWindow/Accept
expect stock coins 980
expect stock xp +4
restart
look at unit d_wildflowers
expect shows d_wildflowers flowers_yellow

# A skin that was only tried is taken back.
hold unit d_wildflowers for 2s
tap UnitManageWindow/Skin#2
expect shows d_wildflowers flowers_white
picture skins
tap UnitManageWindow/Cancel
expect shows d_wildflowers flowers_yellow

hold unit d_wildflowers for 2s
tap UnitManageWindow/Store
wait for stored d_wildflowers 1
reward d_oak 2 e_clock_tower 1
wait 3s
open ShopContentWindow IsStock=true
expect count ShopContentWindow/Face 3
expect no visible ShopContentWindow/Previous
picture storage
tap ShopContentWindow/d_wildflowers
expect shows d_wildflowers flowers_yellow
# A skin that is chosen now is kept with the place.
tap UnitManageWindow/Skin#2
tap UnitManageWindow/Accept
expect stored d_wildflowers 0
expect shows d_wildflowers flowers_white
restart
look at unit d_wildflowers
expect shows d_wildflowers flowers_white
expect stock coins 980
expect stock xp +4

hold unit d_wildflowers for 2s
tap UnitManageWindow/Sell briefly
kill
start
expect standing d_wildflowers 0
expect stock coins 985

# Bought again, it gives no experience a second time; one more than the town ever had does.
find first d_wildflowers
tap ShopContentWindow/d_wildflowers/Buy
tap UnitManageWindow/Accept
expect stock coins 965
expect stock xp +4
find another d_wildflowers
tap ShopContentWindow/d_wildflowers/Buy
tap UnitManageWindow/Accept
expect stock coins 945
expect stock xp +8

# A price in banknotes asks for banknotes.
find another d_fountain
wait 1s
picture dear
tap ShopContentWindow/d_fountain
tap UnitManageWindow/Accept
expect text NotEnoughMoneyWindow key not_enough_bucks
back
tap UnitManageWindow/Cancel

# The row of decorations remembers where it stood.
tap Hud/OpenShop
tap ShopWindow/Decor
expect visible ShopContentWindow/d_fountain

# A finger that stops the row takes nothing out of it. The next tap does.
flick at 400 230 by 250 0 briefly
wait 0.3s
tap at 640 230
expect window ShopContentWindow
tap at 640 230
tap UnitManageWindow/Cancel
tap Hud/OpenShop
tap ShopWindow/Decor
flick at 1100 230 by -900 0
wait 2s
picture grand

# So it does at its very beginning.
flick at 200 230 by 1000 0
flick at 200 230 by 1000 0
flick at 200 230 by 1000 0
flick at 200 230 by 1000 0
flick at 200 230 by 1000 0
wait 2s
tap ShopContentWindow/d_oak
tap UnitManageWindow/Accept
tap Hud/OpenShop
tap ShopWindow/Decor
expect visible ShopContentWindow/d_fence
tap ShopContentWindow/Previous
tap ShopWindow/Production
picture workshops
