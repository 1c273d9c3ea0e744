# The first sign-in pays its banknotes at whatever door it comes, and once.
start level 7
mark
tap Hud/Portrait
tap AvatarWindow/SocialAvatar
tap AvatarWindow/Connect
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
wait for window RewardChestWindow
leave
expect stock bucks +10
restart
wait for login
expect no window
expect stock bucks +10

# The friend finder, behind which the offer of the friends' window goes as well.
player finder
start level 7
mark
tap Hud/OpenFriends
tap FriendsWindow/Invite
tap InviteWindow/Finder
tap AccountChooser/Bo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
tap FriendFinder/Ok
tap RewardChestWindow/Collect
tap InviteWindow/Close
expect no visible FriendsWindow/Connect
leave
expect stock bucks +10

# The device has signed in, though the disk was full and the town falls back to the moment before. The next crash takes
# nothing back.
player crashing
start level 7
mark
tap Hud/Settings
tap SocialNetwork/Enable
tap AccountChooser/Cleo
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm briefly
server full
wait for window RewardChestWindow
crash
server back
start
wait for window RewardChestWindow
crash
start
wait for login
expect no window
expect stock bucks +10

# A lesson is not disturbed by the chest. The first ones have a door of their own, beside the mayor's words.
player learner
start level 7
mark
tap Hud/Settings
tutorial
tap SocialNetwork/Enable
tap AccountChooser/Dov
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
wait 5s
expect no window RewardChestWindow
tutorial over
back
wait for window RewardChestWindow
leave
expect stock bucks +10

player newcomer
start with tutorial
mark
wait for pressable ReturningPlayer/SignIn within 10s
tap ReturningPlayer/SignIn
tap AccountChooser/Word
type "thistle" enter
tap AccountChooser/Confirm
wait 5s
expect tutorial
expect no window RewardChestWindow
expect stock bucks +10
kill
start
expect stock bucks +10
