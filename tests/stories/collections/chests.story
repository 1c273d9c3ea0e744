# Chests that wash up on the shore open in their three ways, each exactly once.
start level 12
give exactly shell_key 1 bucks 100
expect standing s_mystery_chest 0

# Free, and left shut at first.
chest free
expect standing s_mystery_chest 1
look at unit s_mystery_chest
expect cloud s_mystery_chest big_gift_box_no_sh
picture on_the_shore
tap unit s_mystery_chest
expect visible MysteryChestWindow/Open
expect no visible MysteryChestWindow/Open/Icon
picture free
tap MysteryChestWindow/Close
expect no window
expect cloud s_mystery_chest big_gift_box_no_sh
tap cloud s_mystery_chest
mark
tap MysteryChestWindow/Open
wait for window RewardChestWindow
expect stock coins >+0
picture reward
wait for pressable RewardChestWindow/Collect within 10s
tap RewardChestWindow/Collect
wait for standing s_mystery_chest 0 within 10s

# With two keys, of which the player has one.
chest key2
look at unit s_mystery_chest
expect cloud s_mystery_chest shell_key
tap unit s_mystery_chest
expect text MysteryChestWindow/Keys "1"
picture two_keys
tap MysteryChestWindow/BuyItemPack
picture packs_of_keys
back
tap MysteryChestWindow/Open
expect window BuyItemDialog
expect stock shell_key 1
tap BuyItemDialog/BuyAll
wait for window RewardChestWindow
expect stock shell_key 0
wait for pressable RewardChestWindow/Collect within 10s
tap RewardChestWindow/Collect
wait for standing s_mystery_chest 0 within 10s

# For an advert. One that is closed early leaves it shut.
chest ads
look at unit s_mystery_chest
tap unit s_mystery_chest
picture advert
tap MysteryChestWindow/Watch
tap Advert/Close
expect pressable MysteryChestWindow/Watch
adverts missing
tap MysteryChestWindow/Watch
expect text DefaultFlyText key fly_text:no_video
picture no_video
adverts work
mark
tap MysteryChestWindow/Watch
wait for visible Advert/Collect
tap Advert/Collect
wait for window RewardChestWindow
expect stock coins >+0
leave
wait for standing s_mystery_chest 0 within 10s

# One that costs nothing opens at the first tap, however quick.
chest free
look at unit s_mystery_chest
mark
tap unit s_mystery_chest briefly
wait 0.3s
wait 0.2s
tap MysteryChestWindow/Open briefly
expect stock coins >+0
