# Each farm has its own animals, with their voices, and its own product. Missing feed is bought on the spot.
start level 16
give bucks 100 bee_feed -5
look at unit p_cowshed
tap unit p_cowshed
expect sound cow
drag Feeds/cow_feed to DropArea
wait 3s
skip 20m
wait for visible Slot0/Check
drag Feeds/cow_feed to DropArea
wait 3s
picture cows
tap Slot0
expect stock milk +1
leave
picture cowshed

look at unit p_sheepfold
tap unit p_sheepfold
expect sound sheep
picture sheep
# The time ends while the wool is still flying to its basket.
drag Feeds/sheep_feed to DropArea
skip 2h
wait for visible Slot0/Check
tap Slot0
expect stock wool +1
leave

look at unit p_apiary
tap unit p_apiary
expect sound bees
drag Feeds/bee_feed to DropArea
expect window BuyItemDialog
tap BuyItemDialog/BuyAll
wait for visible Slot0/Timer within 8s
expect stock bee_feed 0
picture bees
skip 3h
wait for visible Slot0/Check
tap Slot0
expect stock honey +1
leave

# A box rattles in each round of its clip, and is silent once it is gone.
show '{ "Skeleton": { "_clips": { "idle_old": { "seconds": 2 } } }, "PlayCatInBoxSound": { "_skeletonGraphic": "." } }'
wait for sound build within 3s
wait for no sound build within 2s
wait for sound build within 2s
hide
wait 2s
expect no sound build
wait 0.7s
expect no sound build
