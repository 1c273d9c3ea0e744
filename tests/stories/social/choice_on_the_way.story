# "Which town?" stays when the player is on his way to the trading post, which waits for the answer.
start level 9
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
leave

player tablet
start level 25
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap AccountChooser/Confirm briefly
server late 3s
wait for window RewardChestWindow within 20s
leave
tap Hud/Places/TradingPost briefly
wait for window ReplaceProgressWindow within 30s
wait 15s
picture choice
expect pressable Current/Select
server back
tap Current/Select
wait for pressable Confirmation/Confirm
tap Confirmation/Confirm
wait for no window ReplaceProgressWindow
wait for window TradingPost/TradingPostWindow within 10s
picture post
leave
