# The player's own code can be copied. The network's finder asks for a login first.
start level 7
tap Hud/OpenFriends
tap FriendsWindow/Invite
tap InviteWindow/Copy
expect text DefaultFlyText key friends:copied
tap InviteWindow/Finder
expect pressable AccountChooser/Ann
picture finder

# A friend's code is understood in letters that only look the same: "#A" from a Russian keyboard, which also has no such
# sign, and "#10" with the letter O. Blanks are left out, as people put one behind the sign.
player asking
start level 7
guests 28
skip 1d
guests 5
tap Hud/OpenFriends
tap FriendsWindow/Invite
tap InviteWindow/Input
type "№ а "
picture typed
tap InviteWindow/Send
wait 1s
expect friends out 1
tap FriendsWindow/Invite
tap InviteWindow/Input
type "#1o"
tap InviteWindow/Send
wait 1s
expect friends out 2
