# A collection through all its stars and rewards, with duplicates, and over restarts.
start level 12
expect collection band pieces 0
expect no collection attic stars >0
place museum
tap unit museum#last
wait for visible MuseumWindow
picture empty
tap MuseumWindow/Leave

# Two pieces, and what the jeweler says of one.
give old_violin 1
give old_drum 1
expect collection band pieces 2
expect no cloud museum#last
tap unit museum#last
picture two_pieces
tap MuseumWindow/Collection/Piece1
expect window MuseumSubWindowController
picture jeweler
tap MuseumSubWindowController/Close
tap MuseumWindow/Leave

# The fifth fills it, a duplicate earns another star.
give old_guitar 1
give old_bell 1
give old_songbook 1
expect collection band stars 1
give old_songbook 1
expect collection band stars 2
expect cloud museum#last collection_icon
tap cloud museum#last
picture ready
mark
tap MuseumWindow/Collection/Collect
wait for window RewardChestWindow
picture reward
expect stock bucks +5
expect collection band rewards 1
expect collection band pieces 0
kill
start
expect stock bucks +5
expect collection band rewards 1
expect collection band stars 2
expect no cloud museum#last

# Its last star fills it for good. All rewards that are left can be taken.
give old_violin 1
give old_drum 1
give old_guitar 1
give old_bell 1
give old_songbook 1
expect collection band stars 3
give old_violin 1
expect collection band stars 4
give old_drum 1
expect collection band stars 5
give old_guitar 1
expect collection band stars 5
look at unit museum#last
tap unit museum#last
tap MuseumWindow/Collection/Collect
wait for window RewardChestWindow
leave
expect stock bucks +15
look at unit museum#last
tap unit museum#last
tap MuseumWindow/Collection/Collect
wait for window RewardChestWindow
leave
expect stock bucks +35
look at unit museum#last
tap unit museum#last
picture decoration
tap MuseumWindow/Collection/Collect
wait for window RewardChestWindow
leave
expect stored d_carousel 1
look at unit museum#last
tap unit museum#last
tap MuseumWindow/Collection/Collect
wait for window RewardChestWindow
leave
expect stock bucks +75
expect collection band rewards 5
look at unit museum#last
tap unit museum#last
expect no visible MuseumWindow/Collection/Collect
picture complete
quit

# It opens at the first collection whose reward is ready, also at the last one.
player second
start level 14
place museum
look at unit museum#last
give sea_compass 1 sea_anchor 1 sea_spyglass 1 sea_shell 1 sea_amphora 1
give toy_kite 1 toy_teddy 1 toy_dice 1 toy_yo_yo 1 toy_puzzle 1
tap unit museum#last
picture third
tap MuseumWindow/Collection/Collect
wait for window RewardChestWindow
leave
expect collection voyage rewards 1
look at unit museum#last
tap unit museum#last
picture last
tap MuseumWindow/Collection/Collect
wait for window RewardChestWindow
leave
expect collection nursery rewards 1
