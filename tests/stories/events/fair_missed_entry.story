# Who has the fair's ribbons for the entry, and does not look into its window before the end, still gets the prize. It is
# the player's before its chest is shown, and can be spent by then.
only ratingevents
date 2027-01-12T09:00
start level 14 with events
wait for window ActivateEventRatingWindow
leave
give exactly coins 0
give fair_ribbon 120
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
mark
skip 6d
wait 2s
expect no window RewardChestWindow
expect stock coins >+199
expect stock fair_ribbon 0
tap TradingPostLocation/Alabama
picture paying
tap TradingPost/OrderViewWindow/Send
expect cart 0 away
back
wait for window RewardChestWindow
wait for pressable RewardChestWindow/Collect
expect text RewardChestWindow key event:over
wait 1s
picture prize
leave
expect stock coins >+0
restart unchanged
expect no window

# A wrong date ends the fair and pays the entry. With the right one the player is in, and is not paid for that again.
player second
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
leave
give fair_ribbon 120
mark
quit
date 2027-02-12T09:00
start
wait for window RewardChestWindow
leave
expect stock coins >+199
quit
date 2027-01-13T09:00
start
wait 3s
expect stock fair_ribbon 120
mark
tap Hud/Rating
wait for window FairRatingEventWindow
leave
expect stock coins +0

# Too few ribbons pay nothing.
player third
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
leave
give fair_ribbon 99
mark
skip 6d
wait 3s
expect stock coins +0

# He also has a room without a look into the window, and wins the prize for his place there.
player fourth
date 2027-01-12T09:00
start level 12 with events
wait for window ActivateEventRatingWindow
leave
give fair_ribbon 120
quit
date 2027-02-12T09:00
start
wait for window RewardChestWindow
leave
quit
date 2027-01-13T09:00
start
wait 3s
give fair_ribbon 300
wait 9s
skip 6d
wait for window RatingEventRewardWindow
leave
expect stock fair_ribbon 0
