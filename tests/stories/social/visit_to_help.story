# Who comes to help sees the depot at once, and only the crate that is asked for lies open.
start level 6
rename "Appleby"
wait 11s
expect text Hud/OpenFriends/Alert "1"
tap Hud/OpenFriends
expect text HelpTab/Alerts "1"
tap HelpTab
tap Friend0/Visit
wait for town bot
wait 3s
expect pressable unit s_delivery
expect visible UnitNeedHelpCloud
picture bots-depot
look at unit s_port
tap Hud/OpenFriends
tap HelpTab
tap Friend0/Visit
wait 2s
expect camera resting
expect pressable unit s_delivery
tap Hud/GoHome
wait for town home

beside start level 7
beside wait 10s
wait 10s
tap Hud/OpenFriends
tap FriendsWindow/Invite
tap InviteWindow/Input
type "2"
tap InviteWindow/Send
wait for visible Friend2/RequestSent within 2s
beside tap Hud/OpenFriends
beside tap RequestsTab
beside tap Friend1/Accept
beside tap FriendsWindow/Close
beside tap unit s_delivery
beside tap Line0/Box1Order
beside tap DeliveryOrderHint/AskForHelp
beside tap DeliveryWindow/Close
beside wait 10s
give wheat 100 carrot 100 corn 100
tap HelpTab
tap Friend2/Help
wait for pressable Hud/GoHome
wait 3s
expect pressable unit s_delivery
picture friends-depot
tap unit s_delivery
wait 1s
picture crates
tap Line0/Box0Order
expect no visible DeliveryOrderHint
tap Line0/Box1Order
tap DeliveryOrderHint/Load
beside wait for text Hud/Toast contains "Appleby" within 5s
beside quit
beside ends
