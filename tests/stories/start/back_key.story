# The back key leads back step by step. On a visit it closes what is open there, and then leads home. There it asks before
# the game ends.
start level 14
visit bot
wait 1s
tap unit s_delivery
wait for window DeliveryWindow
back
expect no window
expect town bot
back
wait for town home within 10s
wait for pressable Hud/OpenShop within 10s
expect no window
back
expect window ExitGameWindow
back

# Two presses are no more than one, and those on the way there mean nothing.
tap Hud/OpenFriends
tap FriendsTab
tap FriendsWindow/Visit
back briefly
wait for pressable Hud/GoHome within 10s
expect town bot
back briefly
back briefly
wait for town home within 10s
wait for pressable Hud/OpenShop within 10s
wait 3s
expect no window

# A panel goes before its window, as by its own cross or "No".
tap Hud/Settings
tap OptionsWindow/Language
back
expect no visible OptionsWindow/Languages
tap OptionsWindow/Reminders
back
expect no visible OptionsWindow/Notifications
tap SocialNetwork/Enable
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave
tap Hud/Settings
tap SocialNetwork/Disable
expect visible Confirm/No
back
expect no visible Confirm/No
expect login
back
expect no window

# So does the wheel's note.
place lucky_shot
look at unit lucky_shot#last
tap unit lucky_shot#last
wait for pressable FortuneWheelWindow/Play
tap FortuneWheelWindow/Where
expect visible FortuneWheelWindow/Sources
back
expect window FortuneWheelWindow
expect no visible FortuneWheelWindow/Sources
back
expect no window
