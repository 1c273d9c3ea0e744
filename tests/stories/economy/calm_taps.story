# What takes nothing answers as soon as it can be seen, also to those who tap on without a pause.
start level 12
tap Hud/OpenFriends briefly
wait 0.3s
wait 0.25s
tap FriendsWindow/Invite briefly
wait for window InviteWindow within 1s
leave
tap Hud/Portrait briefly
wait 0.3s
wait 0.25s
tap AvatarWindow/SocialAvatar briefly
tap AvatarWindow/Connect briefly
wait for visible AccountChooser within 1s
leave

# So does what only leads to an offer or to a question, whatever its colour.
tap Hud/Settings briefly
wait 0.4s
tap OptionsWindow/Delete briefly
wait for window DeleteAccountWindow within 1s
leave
tap Hud/OpenStorage briefly
wait 0.4s
tap TemporaryStorageStockWindow/Cancel briefly
wait for no window within 1s

# So does a video, though the same place may sell goods a moment later.
offers wheat 1 video corn 4
look at unit s_mall
tap unit s_mall briefly
wait 0.4s
tap Shelves/Cell1 briefly
wait for visible Advert within 1s
