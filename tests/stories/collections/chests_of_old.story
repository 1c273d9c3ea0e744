# In a town of an older version, locked chests may have taken all places, with more of them to come. They open for nothing,
# and the river deals anew.
start level 7
chest key key key key key key2 key2
chest ads key key key key key2 key2
reach level 8
leave
wait for cloud s_mystery_chest#1 big_gift_box_no_sh
expect cloud s_mystery_chest#2 big_gift_box_no_sh
skip 3h
wait for standing s_mystery_chest 3
expect cloud s_mystery_chest#3 big_gift_box_no_sh
look at unit s_mystery_chest
tap unit s_mystery_chest
tap MysteryChestWindow/Open
wait for pressable RewardChestWindow/Collect within 10s
leave

# That happens once.
chest key2
restart unchanged
expect cloud s_mystery_chest#last shell_key
wait 10s
crash
start
expect cloud s_mystery_chest#last shell_key
