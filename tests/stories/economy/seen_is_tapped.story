# What the player sees takes the tap, also while it comes, goes or only explains something: nothing behind it does.
start level 16

# The buttons around the map fade in. This one, for the tasks, lies over the harbour.
tap Places/Market
wait 1s
tap MarketWindow/Close briefly
wait 0.25s
wait 0.2s
tap at 816 58 briefly
wait 1s
expect window DailyTasksWindow
tap DailyTasksWindow/Close briefly
wait 0.25s
wait 0.2s
# The town's name.
tap at 110 604 briefly
wait 1s
expect window AvatarWindow
leave

# While a sale's coins fly, the counter and its plus lie over the market, which a tap beside it would close.
tap Places/Market
wait 1s
tap MarketWindow/Sell briefly
wait 0.3s
wait 0.3s
wait 0.3s
tap at 890 674 briefly
expect window MarketWindow
tap at 981 662 briefly
wait 1s
expect window
leave

# A counter that only comes for a reward takes them until it has gone.
achieve 2 5000
open ProfileWindow TabIndex=1
tap Achievement2/Collect briefly
wait 0.3s
wait 0.3s
wait 0.3s
wait 0.3s
wait 0.3s
tap at 1110 676 briefly
wait 1s
expect window ProfileWindow
leave

# So does the panel that slides in with what the warehouse gets.
open ProfileWindow
reward wheat 5
wait 0.3s
wait 0.3s
wait 0.3s
tap at 1200 179 briefly
wait 1s
expect window ProfileWindow
leave

# A seed's card hides the workshops behind the field.
tap unit field
drag Sickle to unit field
wait 3s
leave
tap unit field
wait 1s
tap Seeds/wheat
expect visible Seeds/Tip
tap Seeds/Tip/Bubble briefly
wait 0.4s
expect no visible Seeds/Tip
expect window IGroverWindows/PlantWindow
leave

# So does the cloud that explains a counter.
tap Hud/Citizens
wait 1s
tap at 420 590
expect no window
tap Hud/LevelBar
wait 1s
tap HorizontalTextHint/Body
expect no window

# A recipe's card lies over a box that is for sale, which nobody buys unseen: neither by a tap on the card, nor as it goes.
player newcomer
start level 3
tap unit c_bakery
wait 1s
mark
tap cookie
expect visible CraftWithStorageWindow/Tip
tap at 725 245
wait 0.3s
expect no visible CraftWithStorageWindow/Tip
tap cookie briefly
wait 0.4s
wait 0.4s
wait 0.4s
wait 0.4s
wait 0.38s
tap at 725 245 briefly
wait 0.3s
expect stock bucks +0
