# A hasty second tap neither buys what a customer lacks, nor what has just come into a new place.
start level 16
give exactly coins 5000 bucks 300 mall_ticket 0
wait for wishes 1 within 20s
give exactly bread 0 egg 0 wheat 0 milk 0 corn 0 carrot 0 cookie 0 pancake 0 butter 0
mark
tap wish
wait 0.6s
tap CitizenOrderWindow/Sell twice after 0.4s
expect window BuyItemDialog
expect stock bucks +0
leave

look at unit s_mall
tap unit s_mall
wait 1s
tap Shelves/Cell4/SlotPrice twice after 0.7s
expect stock coins +0
expect stock bucks -10
leave

look at unit s_port
tap unit s_port
wait 1s
mark
tap Line0/Box3/SlotPrice twice after 0.6s
expect stock coins +0
expect stock bucks -8
