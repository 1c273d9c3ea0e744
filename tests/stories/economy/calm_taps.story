# What takes nothing answers as soon as it can be seen, also to those who tap on without a pause.
start level 12
tap Hud/OpenFriends briefly
wait 0.55s
tap FriendsWindow/Invite briefly
wait for window InviteWindow within 1s
leave
tap Hud/Portrait briefly
wait 0.55s
tap AvatarWindow/SocialAvatar briefly
tap AvatarWindow/Connect briefly
wait for visible AccountChooser within 1s
