# A town is played on a desktop and a laptop, and the laptop is lent to somebody with a town of his own. Whatever the two
# answer at "Which town?", each of them keeps his town on all devices that he has not moved himself.
start level 9
rename "Clover Hill"
give exactly coins 4321
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Ann
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave

player bo
start level 7
rename "Thistle Dale"
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Bo
tap AccountChooser/Word
type "thistle" enter
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave

player laptop
start
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Ann
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait for window RewardChestWindow
back
wait for window ReplaceProgressWindow
tap Remote/Select
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect named "Clover Hill"

# Bo first keeps the town that he finds there, and his own goes on at home.
tap Hud/Settings
tap SocialNetwork/Disable
tap Confirm/Yes
wait 3s
tap SocialNetwork/Enable
tap AccountChooser/Bo
tap AccountChooser/Word
type "thistle" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait for window ReplaceProgressWindow
tap Current/Select
tap Confirmation/Confirm
wait for no window ReplaceProgressWindow
leave
player bo
start
wait for window ReplaceProgressWindow
expect text Current/Name "Thistle Dale"
tap Current/Select
tap Confirmation/Confirm
leave

# The laptop does not ask again by itself. He moves it to his town by signing in anew.
player laptop
start
wait 10s
expect no window
tap Hud/Settings
tap SocialNetwork/Disable
tap Confirm/Yes
wait 3s
tap SocialNetwork/Enable
tap AccountChooser/Bo
tap AccountChooser/Word
type "thistle" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait for window ReplaceProgressWindow
expect text Current/Name "Clover Hill"
tap Remote/Select
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect named "Thistle Dale"

# Ann gets it back, and takes her town again, though her desktop has not been on since.
tap Hud/Settings
tap SocialNetwork/Disable
tap Confirm/Yes
wait 3s
tap SocialNetwork/Enable
tap AccountChooser/Ann
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait for window ReplaceProgressWindow
expect text Current/Name "Thistle Dale"
tap Remote/Select
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect named "Clover Hill"
player first
start
wait 5s
expect no window
expect stock coins 4321
expect tied
player bo
start
wait 5s
expect no window
expect named "Thistle Dale"
expect tied
