# The owner of the town on the screen deletes the account: "Add friend" tells so, and leads home.
start level 6
beside start level 7
beside wait 10s
beside rename "Benton"
beside wait 10s
server drops
wait 10s
tap Hud/OpenFriends
tap FindTab
tap Friend2/Visit
wait for pressable Hud/AddFriend
wait 3s
beside tap Hud/Settings
beside tap OptionsWindow/Delete
beside tap DeleteAccountWindow/Delete
beside wait for visible Success/Exit
tap Hud/AddFriend
wait for window MessageWindow within 3s
picture gone
tap MessageWindow/Green
wait for town home
beside ends
