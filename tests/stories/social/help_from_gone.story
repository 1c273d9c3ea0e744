# The crate that a friend has filled stays filled when the friend deletes the account, and still shows a face.
start level 6
beside start level 7
beside wait 10s
wait 10s
tap Hud/OpenFriends
tap FriendsWindow/Invite
tap InviteWindow/Input
type "2"
tap InviteWindow/Send
wait for visible Friend2/RequestSent within 2s
leave
beside tap Hud/OpenFriends
beside tap RequestsTab
beside tap Friend1/Accept
beside leave
tap unit s_delivery
tap Line0/Box1Order
tap DeliveryOrderHint/AskForHelp
leave
wait 10s
beside give wheat 100 carrot 100 corn 100 egg 100 bread 100
beside tap Hud/OpenFriends
beside tap HelpTab
beside tap Friend1/Help
beside wait for pressable Hud/GoHome
beside wait 3s
beside tap unit s_delivery
beside wait 1s
beside tap Line0/Box1Order
beside tap DeliveryOrderHint/Load
beside wait 3s
beside leave
beside tap Hud/GoHome
beside wait for town home
beside wait 3s
beside tap Hud/Settings
beside tap OptionsWindow/Delete
beside tap DeleteAccountWindow/Delete
beside wait for visible Success/Exit
beside ends
restart
tap unit s_delivery
wait 1s
picture crate
expect visible Line0/Box1Order/Friend
