# Ann lends her only computer. Bo signs in there, opens his own town, and gives the computer back: hers waits for her login.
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

player first
start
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
tap Remote/Select
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect named "Thistle Dale"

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
expect text Remote/Name "Clover Hill"
tap Remote/Select
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect named "Clover Hill"
expect stock coins 4321

# The next time, he deletes his account before he goes. The computer begins a new town, and hers still waits.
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
tap Remote/Select
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect named "Thistle Dale"
tap Hud/Settings
tap OptionsWindow/Delete
tap DeleteAccountWindow/Delete
wait for visible Success/Exit
back
start
expect level 1
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Ann
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait for window ReplaceProgressWindow
tap Remote/Select
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect stock coins 4321
