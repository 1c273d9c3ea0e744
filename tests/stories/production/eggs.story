# Wheat becomes feed and feed becomes eggs, also while the game is closed.
start level 3
give exactly chicken_feed 0
look at unit p_coop
tap unit p_coop
expect text PaddockWindow/FarmChickenWindow/Hint key paddock:mix_hint
picture no_feed
leave
give wheat 2 bucks 50 coins 500
look at unit c_feed_mill
tap unit c_feed_mill
drag Recipes/chicken_feed to DropArea
expect stock wheat -2
skip 3m
wait 4s
tap CraftWithStorageWindow/Product
wait 2s
expect stock chicken_feed +3
leave

look at unit p_coop
wait 1s
expect shows p_coop hen_sleep
tap unit p_coop
expect text PaddockWindow/FarmChickenWindow/Hint key paddock:drag_hint
picture hungry
press Feeds/chicken_feed
picture feed
move by 20 30
release
expect stock chicken_feed +3
# The hens at both ends are within reach.
drag Feeds/chicken_feed by 20 120
drag Feeds/chicken_feed by 640 130
drag Feeds/chicken_feed to DropArea briefly
kill
start
expect stock chicken_feed +0
look at unit p_coop
wait 2s
expect shows p_coop hen_eat
tap unit p_coop

# Without a free basket the feed is refused. One is for sale.
give chicken_feed 1
drag Feeds/chicken_feed to DropArea
expect stock chicken_feed +0
tap Slot3/Buy
expect stock coins -20
drag Feeds/chicken_feed to DropArea
expect stock chicken_feed -1
wait 3s

# A speed-up opens the plate of the next basket, and a press elsewhere closes it.
listen
tap Slot0
tap Slot0/SpeedUp
expect reported 1 feed_animal_speed_up ID=p_coop CraftPower=p_coop CurrencyISO=bucks
expect stock bucks <+0
expect visible Slot1/SpeedUp
picture laying
tap Slot5
expect no visible Slot1/SpeedUp
kill
skip 10m
start
look at unit p_coop
wait 2s
picture waiting
tap cloud p_coop

# A full warehouse leaves the eggs in their baskets: first a text says so, then its window.
give corn 999
tap Slot0
tap Slot0
tap Slot0
tap Slot0
tap Slot0
expect no window StockFullWindow
tap Slot0
expect window StockFullWindow
back
expect stock egg +0
give corn -999
drag Slot0 to Slot1 to Slot2
expect stock egg +3
tap Slot3 briefly
kill
start
expect stock egg +4
expect no cloud p_coop
restart unchanged
