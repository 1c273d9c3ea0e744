# Whatever comes by itself waits for its turn on the screen.
# With an offer open, a lesson waits until it is closed.
start level 12 with tutorial
leave
special timber_days
wait for window Actions/ActionsWindow
tutorial Wheel
wait 6s
expect no window FortuneWheelWindow
expect no shade
tap Actions/ActionsWindow/Close
wait for window FortuneWheelWindow within 10s
follow until taught Wheel
leave

# Two dialogs that come in the middle of a lesson are played after it, also when the game has ended meanwhile.
trigger 36
trigger 900 '{"level": 1, "entities": [{"collection": "dialogs", "item": "32"}], "open": [{"id": 1, "event": "story_talk"}]}'
tutorial Museum
wait for pointer
happen big_building_event_started
happen story_talk
wait 1s
expect no window DialogWindow
kill
start
follow until taught Museum
wait for text DialogWindow key dialog:33:1 within 3s
tap DialogWindow/Skip
wait for text DialogWindow key dialog:32:1 within 3s
tap DialogWindow/Skip
leave

# One that was under way as the game ended comes before others that wait, and no more into a lesson than they.
trigger 900 '{"level": 1, "entities": [{"collection": "dialogs", "item": "32"}], "open": [{"id": 1, "event": "story_talk"}]}'
dialog 5
happen story_talk
tutorial Museum briefly
kill
start
wait for pointer
kill
start
wait for pointer
expect no window DialogWindow
follow until taught Museum
wait for text DialogWindow key dialog:5:1 within 3s
tap DialogWindow/Skip
wait for text DialogWindow key dialog:32:1 within 3s
tap DialogWindow/Skip
leave

# One that waits for the end of a lesson also waits for a dialog that was started directly.
trigger 900 '{"level": 1, "entities": [{"collection": "dialogs", "item": "32"}], "open": [{"id": 1, "event": "story_talk"}]}'
tutorial
happen story_talk
wait 1s
dialog 5
tutorial over
wait 1s
tap DialogWindow/TapArea
wait for text DialogWindow key dialog:32:1 within 3s
tap DialogWindow/Skip
leave

# The back key asks nothing while a window is on its way.
tap Hud/OpenWarehouse briefly
back briefly
wait 1s
tap StockWindow/Close
expect no window

# A new building opens its window by itself, but not after the player has opened another.
player builder
start level 12
place c_dairy state 0
skip 1d
wait 1s
leave
look at unit c_dairy#last
tap unit c_dairy#last briefly
wait for window CraftWithStorageWindow within 8s
tap CraftWithStorageWindow/Close
place c_dairy state 0
skip 1d
wait 1s
leave
look at unit c_dairy#last
tap unit c_dairy#last briefly
wait 1s
tap Hud/OpenWarehouse
wait 10s
tap StockWindow/Close
wait 2s
expect no window

# Nor after he has gone on to another part of the town.
place c_dairy state 0
skip 1d
wait 1s
leave
look at unit c_dairy#last
tap unit c_dairy#last briefly
wait 1.3s
drag at 900 300 by -400 0
wait 2s
expect no window
place c_dairy state 0
skip 1d
wait 1s
leave
look at unit c_dairy#last
tap unit c_dairy#last briefly
wait 0.3s
drag at 900 300 by -400 0 briefly
wait 4s
expect no window

# Whoever opens one box after the other gets the last one's window.
place c_dairy state 0
place c_bakery state 0
skip 1d
wait 1s
leave
look at unit c_dairy#last size 14
tap unit c_dairy#last briefly
wait 0.6s
tap unit c_bakery#last briefly
wait 4s
expect text CraftWithStorageWindow/Title key ut:ttl:c_bakery
leave

# A prize of an event comes in a box, too.
place c_dairy state 0
place e_clock_tower state 0
skip 1d
wait 1s
leave
look at unit c_dairy#last size 24
tap unit c_dairy#last briefly
wait 0.6s
tap unit e_clock_tower briefly
wait 4s
expect no window
leave

# A talk does not take the sickle out of his hand.
trigger 900 '{"level": 1, "entities": [{"collection": "dialogs", "item": "32"}], "open": [{"id": 1, "event": "story_talk"}]}'
look at unit field
tap unit field
press IGroverWindows/HarvestWindow/Sickle
move to unit field
happen story_talk
wait 1s
expect no window DialogWindow
release
wait for window DialogWindow within 3s
leave

# Two hands that never lift together, or one that rests on the screen, keep nobody waiting for ever.
trigger 900 '{"level": 1, "entities": [{"collection": "dialogs", "item": "32"}], "open": [{"id": 1, "event": "story_talk"}]}'
press at 640 300
move by 100 0
happen story_talk
wait 10s
thumb at 900 300
release briefly
wait for window DialogWindow within 15s
thumb up
leave

# The fair's "Let's go!" leads into the town, and a sale that has waited leaves the player alone there for a moment.
player trader
only ratingevents
date 2027-01-12T09:00
start level 9 with events and offers
reach level 10
wait for window ActivateEventRatingWindow
tap ActivateEventRatingWindow/Go
tap FairRatingEventQualificationWindow/Go
wait 2s
expect no window
wait for window Actions/ActionsWindow within 10s

# A question about a new level waits until the player is back in the town.
player rater
start level 8
prompts
tap Hud/OpenWarehouse
reach level 9
wait 10s
expect no window EvaluateGameWindow
tap StockWindow/Close
wait for window EvaluateGameWindow within 5s

# What has come due while the player was in the warehouse lets a lesson go first, and then comes in its order.
player keeper
start level 12 with tutorial and triggers
leave
quest 21
tap Hud/OpenWarehouse
count unit_built trading_post 1
count unit_built h_green_house 1
skip 1d
tap StockWindow/Close briefly
tutorial Wheel
follow until taught Wheel
back
wait for window ItemDemonstrateDialogWindow within 5s
wait 0.5s
tap ItemDemonstrateDialogWindow/Take
wait for window DailyBonus/DailyBonusLiteWindow within 5s
leave

# A gift and the day's present come one after the other.
handout '[{"id": 3, "gift": "5:bucks"}]'
skip 1d
restart
wait for window GiftFromAdminWindow within 5s
expect no window DailyBonus/DailyBonusLiteWindow
back
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window DailyBonus/DailyBonusLiteWindow within 10s
leave

# An event begins while the player is in the warehouse. It still tells of that after a kill, but not when it is over.
player visitor
only ratingevents
date 2027-01-11T09:00
start level 12 with events
wait for window AnnounceEventRatingWindow
tap AnnounceEventRatingWindow/Go
tap Hud/OpenWarehouse
skip 23h
wait 1s
kill
start
wait for window ActivateEventRatingWindow within 5s
player latecomer
date 2027-01-11T09:00
start level 12 with events
wait for window AnnounceEventRatingWindow
tap AnnounceEventRatingWindow/Go
tap Hud/OpenWarehouse
skip 23h
wait 1s
skip 6d
tap StockWindow/Close
wait 2s

# Each offer of two new levels opens its window once.
player climber
start level 6 with offers
tap Hud/OpenWarehouse
reach level 7
reach level 11
tap StockWindow/Close
wait for window Actions/ActionsWindow within 10s
tap Actions/ActionsWindow/Close
wait for window UnlimitedOffer/UnlimitedOfferInfoWindow within 10s
tap UnlimitedOffer/UnlimitedOfferInfoWindow/Close
wait 8s
expect no window
