# Whoever has meant a price does not have to mean it again.

# A building's, on its card and then on "Place", which comes to the same place.
start level 12
give coins 20000
tap Hud/OpenShop
wait 1s
tap ShopWindow/Decor
wait 1s
drag at 500 200 to at 840 200
wait 1s
mark
tap ShopContentWindow/d_playground/Buy briefly
wait 0.3s
wait 0.3s
wait 0.3s
tap at 980 76 briefly
wait 0.5s
expect stock coins -1400
leave

# That of a sign, which is asked about once.
look at unit s_nameplate
tap unit s_nameplate
wait 1.5s
mark
tap CityNameWindow/s_nameplate_flowers/Buy briefly
wait 0.3s
wait 0.3s
wait 0.3s
tap BuyCityNameSkinSubwindow/Buy briefly
expect stock coins -1500
leave

# The second of two goods, which has been for sale beside the first.
player cook
start level 16
give exactly bucks 200 bread 0 corn 1
market order 0 bread 2 corn 3 pays coins 100 xp 10
tap Places/Market
tap "Customers/Customer 0"
tap Order/Sell
wait 1s
mark
tap Rows/bread/Buy briefly
wait 0.2s
wait 0.15s
tap Rows/corn/Buy briefly
wait 1s
expect stock bucks -4
expect stock coins +100
