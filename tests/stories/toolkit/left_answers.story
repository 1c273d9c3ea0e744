# In every question the left answer keeps all as it is, and stands at one place. So a hasty hand does no harm.
start level 20
place d_fountain
look at unit d_fountain#last
hold unit d_fountain#last for 2s
tap UnitManageWindow/Sell
tap at 650 194
expect no window MessageWindow
expect standing d_fountain >0
tap UnitManageWindow/Cancel
tap Hud/OpenStorage
tap TemporaryStorageStockWindow/TakeAll
tap at 650 194
expect no window MessageWindow
expect standing field >0
tap TemporaryStorageStockWindow/Cancel
back
expect window ExitGameWindow
tap at 650 194
expect no window
expect game

tap Hud/Settings
tap OptionsWindow/Delete
tap at 650 194
wait 3s
expect registered 1
tap SocialNetwork/Enable
tap AccountChooser/Ann
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
leave
tap Hud/Settings
tap SocialNetwork/Disable
tap at 650 194
expect no visible OptionsWindow/Confirm
expect tied
