# The store's lesson sells one of the goods for one coin, and never points at the video. The others then show their own prices,
# and so do new goods as the lesson ends.
start level 10 with tutorial
leave
manner reading
demolish s_mall
place s_mall at -27 9 state 1
trigger 4
give planks 2 bricks 2 glass 1
give exactly coins 0 mall_ticket 0
skip 3h
look at unit s_mall
wait 2s
tap unit s_mall
tap CompleteBuildingWindow/complete
wait for tutorial Mall
offers video corn 4 egg 2
follow until tutorial Mall step 6
wait for no text ShoppingCenterWindow/Shelves "1" within 1s
picture own_prices
follow until taught Mall
expect text ShoppingCenterWindow/Refresh "18"
expect stock egg +2
expect stock coins 0
tap ShoppingCenterWindow/Close
expect no window
