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

# What he chooses there holds for that device. At home the game goes on, and asks at its next start.
beside tap Current/Select
beside tap Confirmation/Confirm
beside wait for no window ReplaceProgressWindow
wait 90s
expect no window
beside ends
restart
wait for window ReplaceProgressWindow
expect text Current/Level "9"
tap Remote/Select
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect level 1
wait 15s
expect no window
