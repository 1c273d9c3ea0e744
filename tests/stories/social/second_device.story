# Who already has a town need not play the first lessons on a second device: beside the mayor's first words is the way to
# sign in, and the next start opens the town from there.
start level 9
give exactly coins 500
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave

player tablet
start with tutorial
wait for pressable ReturningPlayer/SignIn within 10s
wait 0.5s
picture first_words
# Without a connection the player is told so, and the retry asks again.
tap ReturningPlayer/SignIn
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
server away
tap AccountChooser/Confirm
expect window NoConnectionWindow
picture no_connection
server back
tap NoConnectionWindow/Retry
tap AccountChooser/Cancel
expect no window NoConnectionWindow

# Another word is another account, which has no town. Then comes the right one.
tap ReturningPlayer/SignIn
tap AccountChooser/Cleo
tap AccountChooser/Word
type "thistle" enter
tap AccountChooser/Confirm
wait for text ReturningPlayer/SignIn key returning_player:none
picture none
tap ReturningPlayer/SignIn
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait for window ReplaceProgressWindow
# The second of two taps does not answer the question that the first one raises.
tap Remote/Select twice after 0.5s by -60 45
expect visible Confirmation/Confirm
tap Confirmation/Confirm
wait for window ForceExitGameWindow
picture ready
expect text ForceExitGameWindow key force_exit:town_title
expect no visible ForceExitGameWindow/Exit
tap ForceExitGameWindow/Leave
expect no game
start
expect account 1
expect level 9
expect stock coins 500
