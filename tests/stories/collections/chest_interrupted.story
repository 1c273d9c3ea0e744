# A chest pays once, also when the game ends as it springs open or is tapped again meanwhile.
start level 12
give exactly shell_key 1
chest key
look at unit s_mystery_chest
tap unit s_mystery_chest
picture one_key
mark
tap MysteryChestWindow/Open briefly
kill
start
expect standing s_mystery_chest 0
expect stock coins >+0
expect stock shell_key -1

chest free
look at unit s_mystery_chest
tap unit s_mystery_chest
tap MysteryChestWindow/Open briefly
wait for no window MysteryChestWindow
tap unit s_mystery_chest briefly
wait 0.4s
picture springs_open
expect no window MysteryChestWindow
wait for window RewardChestWindow
wait for pressable RewardChestWindow/Collect within 10s
tap RewardChestWindow/Collect briefly
kill
start
expect standing s_mystery_chest 0

# A visit begins as the chest springs open.
chest free
look at unit s_mystery_chest
tap unit s_mystery_chest
mark
tap MysteryChestWindow/Open briefly
visit bot
leave
expect stock coins >+0
visit home
expect standing s_mystery_chest 0
