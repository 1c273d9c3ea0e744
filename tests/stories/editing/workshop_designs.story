# A workshop's window leads to its designs: one is bought, one comes with the season's gold track, one from the museum.
only trailpass
date 2027-03-29T12:00
start level 20 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
tap Window/Close
give exactly coins 1200
look at unit c_dairy
tap unit c_dairy
expect no visible CraftWithStorageWindow/Designs
leave

look at unit c_bakery
tap unit c_bakery
picture bakery
tap CraftWithStorageWindow/Designs
wait for window ChangeDesignWindow
expect visible ChangeDesignWindow/c_bakery_default/Chosen
picture designs

# The gingerbread is no ware: it waits on the gold track.
tap ChangeDesignWindow/c_bakery_gingerbread/Picture
expect no visible ChangeDesignWindow/c_bakery_gingerbread/Buy
picture from_the_season
tap ChangeDesignWindow/Get
wait for window BattlePass/Valley/BattlePassWindow
wait 1s
tap BattlePass/Valley/BattlePassWindow/Buy
wait for window BattlePass/Valley/BattlePassAnnounceWindow
tap Window/Buy
tap TestStore/Pay
wait for pressable Enjoy
tap Enjoy
leave
season points 1800
tap Hud/TrailPass
tap RewardsTab
flick RewardsScroll by -600 0
flick RewardsScroll by -600 0
wait 2s
picture on_the_track
tap Level10/Gold/Collect
wait for window RewardMaterialWindow
wait for window ChangeDesignWindow within 10s
expect visible ChangeDesignWindow/c_bakery_gingerbread/New
picture won
tap ChangeDesignWindow/c_bakery_gingerbread/Select
tap ChangeDesignWindow/Apply
expect no window
look at unit c_bakery
expect shows c_bakery c_bakery_gingerbread
kill
start
expect shows c_bakery c_bakery_gingerbread
picture worn

# It works as the old one did, and a change in the middle of the work disturbs nothing.
give exactly wheat 2
tap unit c_bakery
drag Recipes/bread to DropArea
expect shows c_bakery Smoke
tap CraftWithStorageWindow/Designs
tap ChangeDesignWindow/c_bakery_default/Select
tap ChangeDesignWindow/Apply
leave
wait 2s
expect shows c_bakery Smoke
expect no shows c_bakery Sleep
picture baking

# The museum's toys dress the gift workshop.
place museum
give toy_kite 1 toy_teddy 1 toy_dice 1 toy_yo_yo 1 toy_puzzle 1
look at unit museum#last
tap unit museum#last
picture museum
flick MuseumWindow/Collection#2 by 0 400
wait 2s
picture toys
tap MuseumWindow/Collect
wait for window RewardChestWindow
wait for pressable RewardChestWindow/Collect within 10s
picture prize
leave
look at unit c_toy_workshop
tap unit c_toy_workshop
tap CraftWithStorageWindow/Designs
expect visible ChangeDesignWindow/c_toy_workshop_circus/New
tap ChangeDesignWindow/c_toy_workshop_circus/Select
picture circus
tap ChangeDesignWindow/Apply
leave
expect shows c_toy_workshop c_toy_workshop_circus
picture town

# Who has a design already gets banknotes for another.
mark
reward c_bakery_gingerbread 1
wait for stock bucks +15
expect stored c_bakery_gingerbread 1
