# Two people beside each other think up the same word for the same picture. The second sees it at "Which town?", and leaves
# that: he is signed out again, and neither town goes.
start level 9
give exactly coins 4321
rename "Anns town"
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave
wait 10s

beside start level 7
beside tap Hud/Settings
beside tap SocialNetwork/Enable
beside tap AccountChooser/Word
beside type "clover" enter
beside tap AccountChooser/Confirm
beside tap AccountChooser/Confirm
beside wait for window RewardChestWindow
beside back
beside wait for window ReplaceProgressWindow
beside wait 1s
beside picture question
# The back key first takes a choice back.
beside tap Remote/Select
beside wait for pressable Confirmation/Confirm
beside wait 1s
beside back
beside wait for pressable Remote/Select
beside wait 1s
beside back
beside expect no window ReplaceProgressWindow
beside expect no tied
beside tap RewardChestWindow/Collect
beside wait for pressable SocialNetwork/Enable
beside crash
beside start
beside wait 6s
beside expect no window
beside expect no tied
beside expect named "Tuppet"

# The question comes at a start, and its cross is the way out while the server is away.
beside tap Hud/Settings
beside tap SocialNetwork/Enable
beside tap AccountChooser/Word
beside type "clover" enter
beside tap AccountChooser/Confirm
beside tap AccountChooser/Confirm
beside wait for window ReplaceProgressWindow
beside kill
beside start
beside wait for window ReplaceProgressWindow
beside wait 1s
server away
beside tap ReplaceProgressWindow/Close briefly
beside crash
server back
beside start
beside wait 6s
beside expect no window
beside expect level 7

# Ann gets her town back without a question, also after she has signed out.
tap Hud/Settings
tap SocialNetwork/Disable
tap Confirm/Yes
wait 10s
tap SocialNetwork/Enable
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm
wait 10s
expect no window ReplaceProgressWindow
leave
expect named "Anns town"
expect stock coins 4321
expect tied

# Who has signed out before a slow server answers is not asked.
beside quit
beside ends
player ben
start level 7
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
server late 10s
tap AccountChooser/Confirm
wait for pressable RewardChestWindow/Collect within 20s
tap RewardChestWindow/Collect
tap SocialNetwork/Disable
tap Confirm/Yes
wait 30s
expect no window ReplaceProgressWindow
expect no tied
