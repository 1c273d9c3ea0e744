# An account that is deleted on one device says farewell on the others, and their next start begins a new town.
start level 9
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave

player tablet
start
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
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
expect account 1
tap Hud/Settings
tap OptionsWindow/Delete
tap DeleteAccountWindow/Delete
wait for visible Success/Exit

# On a slow line, so that the game may stay on its loading screen.
player first
server late 0.1s
start
expect window FarewellWindow
picture farewell
server back
back
expect no game
start
expect level 1
expect no registered 1
