# A card of the shop comes to town with the finger that carries it there, however flat the way and wherever it was held.
start level 10
give exactly coins 5000
demolish h_cottage
demolish h_plum_cottage
restart
tap Hud/OpenShop
tap ShopWindow/Living
wait 0.6s
press ShopContentWindow/h_cottage/Picture
move by 300 60
picture along_the_row
move by 150 70
picture comes_to_the_finger
move by 350 130
wait 0.6s
release
expect unit h_cottage#last lifted
tap UnitManageWindow/Cancel

# Nor does it matter how the way began.
tap Hud/OpenShop
tap ShopWindow/Living
wait 0.6s
use mouse
drag ShopContentWindow/h_plum_cottage/Name by -60 -10 by 60 10 to at 200 460
expect unit h_plum_cottage#last lifted
tap UnitManageWindow/Cancel
use finger

# Along the row, a stroke turns it and takes nothing out. A card that is let go over the stall goes back.
tap Hud/OpenShop
tap ShopWindow/Living
wait 0.6s
drag ShopContentWindow/h_plum_cottage/Picture by -360 80
expect no visible ShopContentWindow/h_cottage
flick ShopContentWindow/h_gold_cottage/Name by 250 60
wait 1s
expect visible ShopContentWindow/h_cottage
drag ShopContentWindow/h_cottage/Picture by 300 140
wait 1s
expect pressable ShopContentWindow/h_cottage
expect no unit lifted
