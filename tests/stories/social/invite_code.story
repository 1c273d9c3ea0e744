# The player's own code can be copied. The network's finder asks for a login first.
start level 7
tap Hud/OpenFriends
tap FriendsWindow/Invite
tap InviteWindow/Copy
expect text DefaultFlyText key friends:copied
tap InviteWindow/Finder
expect pressable AccountChooser/Ann
picture finder
