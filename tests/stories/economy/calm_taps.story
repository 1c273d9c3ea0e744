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
leave

# So does what only leads to an offer or to a question, whatever its colour.
tap Hud/Settings briefly
wait 0.4s
tap OptionsWindow/Delete briefly
wait for window DeleteAccountWindow within 1s
