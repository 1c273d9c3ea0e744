# The first login pays once. Only signing out, or the provider's word, unties the town.
start level 5
tap Hud/Settings
picture options
tap SocialNetwork/Enable
back
expect no login
expect no pressable GameService/Enable
wait 3s
tap SocialNetwork/Enable
tap AccountChooser/Ann
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
leave
expect stock bucks +10
expect named "Ann"

restart
wait for login
tap Hud/Settings
tap SocialNetwork/Disable
picture sign_out
tap Confirm/No
expect tied
tap SocialNetwork/Disable
tap Confirm/Yes
expect no tied
wait 3s
tap SocialNetwork/Enable
tap AccountChooser/Bo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
expect tied
expect named "Ann"
expect no window RewardChestWindow
expect stock bucks +10
wait 3s
tap GameService/Enable
tap AccountChooser/Dov
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
expect visible GameService/Disable
leave

# A login that is cancelled, or cannot reach its service, changes nothing.
open ConnectFacebokWindow
picture connect_network
tap ConnectFacebokWindow/Connect
tap AccountChooser/Cancel
expect no window
expect tied
server away
open ConnectFacebokWindow
tap ConnectFacebokWindow/Connect
tap AccountChooser/Bo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
server back
leave
expect tied
expect stock bucks +10

forge token
restart
wait for no tied
open ConnectFacebokWindow
tap ConnectFacebokWindow/Connect
tap AccountChooser/Bo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
expect text AccountChooser/Note key test_login:taken
tap AccountChooser/Confirm
expect stock bucks +20
open ConnectPlayServiceWindow
picture connect_service
tap ConnectPlayServiceWindow/Connect
expect no window
open DeviceConflictWindow
back
picture conflict
expect window DeviceConflictWindow
