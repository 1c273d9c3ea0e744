# The last places of a second apiary cost more than anything else in a pen, and their price fits its button.
start level 25
give exactly coins 40000
look at unit p_apiary#2
tap unit p_apiary#2
tap ForSale/Buy
tap ForSale/Buy
expect text ForSale/Price "16 800"
picture last_place
mark
tap ForSale/Buy
expect stock coins -16800
