# Both trucks of a friend call for help. Each call has its badge until it is settled, and the bin takes all of them.
start level 12
rename "Annie"
beside start level 12
beside wait 11s
wait 11s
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
give coins 5000 delivery_ticket 5
tap unit s_delivery
tap Line1/Buy
wait 3s
tap Line0/Box0Order
tap DeliveryOrderHint/AskForHelp
tap Line1/Box0Order
tap DeliveryOrderHint/AskForHelp
beside tap HelpTab
beside expect text HelpTab/Alerts "2"
tap Line0/Box0Order
tap DeliveryOrderHint/UseTicket
beside expect visible Friend1/Help
beside expect text HelpTab/Alerts "2"
tap Line0/Box1Order
tap DeliveryOrderHint/AskForHelp
beside tap Friend1/Decline
beside expect no visible Friend1
beside expect text HelpTab/Alerts "1"

# They stay away at the next start, and the friend can still be helped by whoever comes by.
beside leave
beside restart
beside wait 2s
beside tap Hud/OpenFriends
beside expect text HelpTab/Alerts "1"
beside tap HelpTab
beside expect no visible Friend1
beside tap FriendsTab
beside tap Friend1/Visit
beside wait for town "Annie"
beside look at unit s_delivery
beside tap cloud s_delivery
beside tap Line1/Box0Order
beside expect pressable DeliveryOrderHint/Load
beside leave
beside tap Hud/GoHome
beside wait for town home

# The next call is a new one, also if it comes while the game is closed.
beside quit
tap Line0/Box1Order
tap DeliveryOrderHint/UseTicket
tap Line0/Box2Order
tap DeliveryOrderHint/AskForHelp
beside start
beside wait 2s
beside tap Hud/OpenFriends
beside expect text HelpTab/Alerts "2"
beside tap HelpTab
beside expect visible Friend1/Help
beside quit
beside ends
