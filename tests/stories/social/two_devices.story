# A town that is opened on a second device is played there. The first hears of it, and loses nothing that it takes back.
start level 9
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave
give exactly coins 500
wait 10s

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
beside tap Remote/Select
beside tap Confirmation/Confirm
beside wait for window ForceExitGameWindow
beside restart
beside expect stock coins 500

wait for window DeviceConflictWindow within 5s
picture conflict
back
expect window DeviceConflictWindow

# Only what is done there counts, and a restart takes the town back.
give coins 7
beside give coins 100
beside wait 10s
beside ends
restart
expect stock coins 600
expect no window
