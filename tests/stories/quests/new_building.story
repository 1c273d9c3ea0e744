# What leads to a new building opens beside the three stories that the player is in.
start level 14 with triggers
restart
give exactly xp 1595
market order 0 wheat 1 pays coins 5 xp 8
tap Hud/Places/Market
tap Order/Sell
leave
expect level 15
give exactly xp 1615
market order 0 wheat 1 pays coins 5 xp 8
tap Hud/Places/Market
tap Order/Sell
leave
expect level 16
wait 1s
picture four
expect quest 46 queued
expect quest 15 open
