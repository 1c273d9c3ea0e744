# A window that must be answered stays through any lesson, as those by which the player would lose what he does from then on.
# The town is opened on another device while the mine's lesson has its window open.
start level 16 with tutorial
leave
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave
wait 10s
tutorial Mine briefly
follow until tutorial Mine step >=5
wait for window MineWindow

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
wait for pressable DeviceConflictWindow/Exit within 10s
beside ends
wait 10s
back
picture conflict
tap DeviceConflictWindow/Exit
expect no game
