# What has come of a deed is seen to its end before a new level, thanks or a talk takes the screen.
start level 9
place m_post_office state 0
look at unit m_post_office#last
skip 1d
wait 3s
tap unit m_post_office#last briefly
give exactly xp 2000
wait 0.7s
picture unpacked
expect no window
wait for window LevelUpWindow within 3s
leave

# The river's chest.
chest free
look at unit s_mystery_chest
tap unit s_mystery_chest
wait for window MysteryChestWindow
give xp 2000
tap MysteryChestWindow/Open
wait 2s
picture chest
expect no window LevelUpWindow
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window LevelUpWindow within 5s
leave

# Who leaves for a friend's in the middle of it finds the next level at home.
place m_post_office state 0
look at unit m_post_office#last
skip 1d
wait 3s
tap unit m_post_office#last briefly
give xp 3000
visit bot
expect no window
visit home
wait for window LevelUpWindow within 5s

# The last trees of new land.
player ann
start level 5
place h_cottage
place h_cottage
give bucks 100 coins 5000 axe 3 saw 3
look at -21 3
tap cell -21 3
tap Expand
skip 1d
wait 3s
look at -21 3
tap cloud zone briefly
give exactly xp 320
wait 1s
picture trees
expect no window
wait for window LevelUpWindow within 5s
