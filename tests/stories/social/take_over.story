# A second device takes a town over through a login. Another word, or the id without its token, gets nothing.
start level 9
give exactly coins 4321
rename "<b>Old</b> town"
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Confirm
expect text AccountChooser/Note key test_login:too_short
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
expect text AccountChooser/Word "••••••"
expect no visible AccountChooser/Note
picture chooser
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave

player stranger
start
forge token
impersonate Cleo
expect no window
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "thistle" enter
tap AccountChooser/Confirm
leave
expect named "Cleo"
impersonate Cleo
expect no window
expect account 2

player tablet
start
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
expect text AccountChooser/Note key test_login:taken
picture taken
tap AccountChooser/Confirm
wait for window RewardChestWindow
back
wait for window ReplaceProgressWindow
expect text Remote/Name "<b>Old</b> town"
picture choice
tap Remote/Select
expect text Confirmation key replace_progress:confirm_remote
picture confirmation
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect account 1
expect level 9
expect stock coins 4321
wait for login
expect no leaked clover
wait 15s
expect no window
