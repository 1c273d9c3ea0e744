# The next version gives more places to begin with. Older ships, workshops, stores and farms have them at once, also one
# whose first place was bought, and the next place costs what it costs everyone.
start level 25
give exactly bucks 100 milk 20
look at unit c_dairy
tap unit c_dairy
tap BuySlot
drag Recipes/butter to DropArea
leave
look at unit s_mall
tap unit s_mall
leave
quit
amend units/s_port/states/2/state/Port/ActorsConfig/0/MinCount 4
amend units/c_dairy/states/1/state/Craft/StartSlotCount 4
amend units/s_mall/states/2/state/Commerce/StartSlotsCount 6
amend units/p_cowshed/states/1/state/FeedAnimals/StartSlotCount 5
start
tap Hud/Port
expect count Line0/Opened 4
expect text Line0/SlotPrice "8"
picture ship
leave
look at unit c_dairy
tap unit c_dairy
expect text BuySlot "5"
picture dairy
leave
look at unit s_mall
tap unit s_mall
expect offers 6
expect text Shelves/Cell6 "10"
leave
look at unit p_cowshed
tap unit p_cowshed
expect visible Slot5/Buy
drag Feeds/cow_feed to DropArea
leave

# The version after that takes it back, and nobody loses a place.
quit
amend units/s_port/states/2/state/Port/ActorsConfig/0/MinCount 3
amend units/c_dairy/states/1/state/Craft/StartSlotCount 2
amend units/s_mall/states/2/state/Commerce/StartSlotsCount 4
amend units/p_cowshed/states/1/state/FeedAnimals/StartSlotCount 3
skip 1d
start
tap Hud/Port
expect count Line0/Opened 4
leave
look at unit c_dairy
tap unit c_dairy
expect text BuySlot "15"
leave
look at unit s_mall
tap unit s_mall
expect offers 6
leave
look at unit p_cowshed
tap unit p_cowshed
expect visible Slot5/Buy
