# Whoever has served the first wish by himself, or has let it run out, learns to serve the next one at no cost.
start level 3 with tutorial
leave
give exactly bread 0 egg 2 coins 500
wait for wishes 1
mark
tap wish
tap CitizenOrderWindow/Sell
wait for wishes 0
trigger 10
demolish h_cottage
place h_cottage state 0
skip 1m
tap unit h_cottage#last
wait for tutorial Citizen
follow until window CitizenOrderWindow
wait for visible CitizenOrderWindow/Sell
wait 1s
picture lesson
follow until taught Citizen
wait for wishes 0 within 5s
expect stock bucks +0

# What he lacks he is given, and the bubble says so at once.
skip 3h
wait for wishes 1
give exactly bread 0 egg 0 wheat 0 corn 0
tutorial Citizen
follow until pointer
expect sprite UnitOrderCloud/Status confirm
follow until taught Citizen
wait for wishes 0 within 5s
expect stock bucks +0
