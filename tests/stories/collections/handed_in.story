# A piece is marked until the jeweler has told about it, and no longer than it is there.
start level 12
place museum
give old_violin 1 old_drum 1 old_guitar 1 old_bell 1 old_songbook 1
look at unit museum#last
tap unit museum#last
expect visible MuseumWindow/Collection/Alert2/New
picture new
tap MuseumWindow/Collection/Collect
wait for pressable RewardChestWindow/Collect within 10s
tap RewardChestWindow/Collect
wait 2s
picture handed_in
expect no visible MuseumWindow/Collection/Alert2/New
leave
give old_drum 1
look at unit museum#last
tap unit museum#last
expect visible MuseumWindow/Collection/Alert2/New
tap MuseumWindow/Collection/Piece2
tap MuseumSubWindowController/Close
expect no visible MuseumWindow/Collection/Alert2/New
