# A choice of towns that was left open comes again at the next start, and can be made under a lesson's shade.
start level 9
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
leave

player tablet
start level 3
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait for window ReplaceProgressWindow
tutorial Welcome
kill

start
wait for window ReplaceProgressWindow
wait 10s
picture choice
tap Current/Select
tap Confirmation/Confirm
wait for no window ReplaceProgressWindow
expect account 2
follow 4

# The first device still has its town, and is asked for itself.
player first
start
wait for window ReplaceProgressWindow
tap Remote/Select
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect account 2
expect level 3
