# The friends' window offers the login, and then the network's own search for friends.
start level 6
wait 10s
tap Hud/OpenFriends
picture offer
tap FriendsWindow/Connect
tap AccountChooser/Word
type "clover" enter
tap AccountChooser/Confirm
leave
expect stock bucks +10
tap Hud/OpenFriends
expect no visible FriendsWindow/Connect
# A free plot in the street leads there, too.
tap FriendsWindow/Plot3
expect window InviteWindow
tap InviteWindow/Close
tap FriendsWindow/Invite
picture invite
tap InviteWindow/Finder
picture finder
tap FriendFinder/Ok
expect window InviteWindow
