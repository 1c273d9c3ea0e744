# "Which town?" stands open on one device while the player does something about it on another. Whatever he answers then is
# heard: the game looks again for his other town, and asks once more or goes on.
start
beside start level 9
beside tap Hud/Settings
beside tap SocialNetwork/Enable
beside tap AccountChooser/Cleo
beside tap AccountChooser/Word
beside type "clover" enter
beside tap AccountChooser/Confirm
beside wait for window RewardChestWindow
beside leave
beside wait 10s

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

# There, he signs out.
beside tap Hud/Settings
beside tap SocialNetwork/Disable
beside tap Confirm/Yes
beside wait 10s
tap Remote/Select
tap Confirmation/Confirm
wait 10s
expect no window ReplaceProgressWindow
leave
expect tied

# There, he deletes the account.
tap Hud/Settings
tap SocialNetwork/Disable
tap Confirm/Yes
wait 10s
beside tap SocialNetwork/Enable
beside tap AccountChooser/Cleo
beside tap AccountChooser/Word
beside type "clover" enter
beside tap AccountChooser/Confirm
beside tap AccountChooser/Confirm
beside wait 10s
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait for window ReplaceProgressWindow
beside tap OptionsWindow/Delete
beside tap DeleteAccountWindow/Delete
beside wait for visible Success/Exit
beside quit
tap Remote/Select
tap Confirmation/Confirm
wait 10s
expect no window ReplaceProgressWindow
expect tied

# On a third device, he chooses another town.
tap SocialNetwork/Disable
tap Confirm/Yes
wait 10s
beside ends
beside start level 9
beside tap Hud/Settings
beside tap SocialNetwork/Enable
beside tap AccountChooser/Cleo
beside tap AccountChooser/Word
beside type "clover" enter
beside tap AccountChooser/Confirm
beside tap AccountChooser/Confirm
beside wait for window RewardChestWindow
beside leave
beside wait 10s
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait for window ReplaceProgressWindow
wait for text Remote/Level "9"
beside ends
beside start level 12
beside give exactly coins 1234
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
beside tap Current/Select
beside tap Confirmation/Confirm
beside leave
beside wait 10s
beside ends
tap Current/Select
tap Confirmation/Confirm briefly
wait for window ReplaceProgressWindow
wait for text Remote/Coins "1 234"
picture asked_again
tap Remote/Select
tap Confirmation/Confirm
wait for window ForceExitGameWindow
restart
expect level 12
expect stock coins 1234
