# Whoever buys no keys finds free chests as well, beside one that wants some.
amend configs/mysterychest/data/RandomChestList/0 key
amend configs/mysterychest/data/RandomChestList/1 key2
start level 12
give exactly shell_key 0
skip 3h
wait for standing s_mystery_chest 1 within 10s
skip 3h
wait for standing s_mystery_chest 2 within 10s
look at unit s_mystery_chest#last
tap unit s_mystery_chest#last
tap MysteryChestWindow/Open
wait for pressable RewardChestWindow/Collect within 10s
leave
wait for standing s_mystery_chest 1 within 10s
skip 3h
wait for standing s_mystery_chest 2 within 10s
expect cloud s_mystery_chest#last big_gift_box_no_sh

# In a town of an older version, both places may be taken by those.
player heir
start level 12
record '{ "Id": "s_mystery_chest", "Instance": 1, "X": -34, "Y": -6,
  "BehaviourData": { "0": { "MysteryChest": { "ChestType": "key" } } } }'
record '{ "Id": "s_mystery_chest", "Instance": 1, "X": -33, "Y": -6,
  "BehaviourData": { "0": { "MysteryChest": { "ChestType": "ads" } } } }'
restart
skip 3h
wait for standing s_mystery_chest 3 within 10s
expect cloud s_mystery_chest#last big_gift_box_no_sh
skip 6h
expect standing s_mystery_chest 3
