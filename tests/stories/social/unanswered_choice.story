# "Which town?" is asked on the second device alone, until it is answered there: at home, the new town would look like a
# copy of the old one. He may sign in on both in one go.
start level 9
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm

beside start
beside tap Hud/Settings
beside tap SocialNetwork/Enable
beside tap AccountChooser/Cleo
beside tap AccountChooser/Word
beside type "clover" enter
beside tap AccountChooser/Confirm
beside tap AccountChooser/Confirm
beside wait for window RewardChestWindow
beside back
beside wait for window ReplaceProgressWindow
beside wait 10s
beside kill

restart
wait 15s
expect no window
beside start
beside wait for window ReplaceProgressWindow within 20s

# The town that is given up there hears what has happened.
beside tap Current/Select
beside tap Confirmation/Confirm
beside wait for no window ReplaceProgressWindow
wait for window ForceExitGameWindow within 90s
expect text ForceExitGameWindow key force_exit:given_up_title
picture given_up
beside ends
tap ForceExitGameWindow/Leave
start
expect level 1
wait 15s
expect no window
