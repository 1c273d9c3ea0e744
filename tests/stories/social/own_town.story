# Bo signs in on Ann's computer before he ever has at home. Whatever he answers there, she keeps her town.
start level 9
rename "Clover Hill"
give exactly coins 4321
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Bo
tap AccountChooser/Word
type "thistle" enter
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
tap AccountChooser/Confirm
wait for window RewardChestWindow
back
wait for window ReplaceProgressWindow
tap Current/Select
tap Confirmation/Confirm
wait for no window ReplaceProgressWindow
leave

player first
start
wait for window ReplaceProgressWindow
expect text Current/Name "Clover Hill"
wait 1s
tap ReplaceProgressWindow/Close
restart
wait 10s
expect no window
expect stock coins 4321

# On his own laptop, he plays another town beside the one at home. Each device asks once.
player laptop
start level 5
rename "Bramble End"
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Bo
tap AccountChooser/Word
type "thistle" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait for window RewardChestWindow
back
wait for window ReplaceProgressWindow
tap Current/Select
tap Confirmation/Confirm
wait for no window ReplaceProgressWindow
leave
player bo
start
wait for window ReplaceProgressWindow
expect text Remote/Name "Bramble End"
tap Current/Select
tap Confirmation/Confirm
wait for no window ReplaceProgressWindow
restart
wait 10s
expect no window
player laptop
start
wait 10s
expect no window
expect named "Bramble End"
player bo
start
wait 10s
expect no window
expect named "Thistle Dale"
expect tied
