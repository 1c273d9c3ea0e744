# A friend's crate is as he sees it: for whoever comes the moment he calls, and for whoever stays while he goes on.
start level 12
beside start level 12
beside rename "Ben"
beside wait 11s
wait 11s
tap Hud/OpenFriends
tap FriendsWindow/Invite
tap InviteWindow/Input
type "2"
tap InviteWindow/Send
wait for visible Friend2/RequestSent within 2s
tap HelpTab
beside tap Hud/OpenFriends
beside tap RequestsTab
beside tap Friend1/Accept
beside leave
beside give coins 5000 delivery_ticket 3
give delivery_ticket 5
beside tap unit s_delivery
beside tap Line0/Box0Order
beside tap DeliveryOrderHint/UseTicket
beside tap Line0/Box1Order
beside tap DeliveryOrderHint/UseTicket
beside tap Line0/Box2Order
beside tap DeliveryOrderHint/UseTicket
beside wait 5s
beside skip 5m
beside wait 15s
beside tap Line0/Box0Reward
beside tap Line0/Box1Reward
beside tap Line0/Box2Reward
beside wait 1s
beside tap Line0/Box1Order
beside tap DeliveryOrderHint/AskForHelp

# His town reaches the server seconds after his call.
tap Friend2/Help
wait for town "Ben"
look at unit s_delivery
tap unit s_delivery
wait 1s
expect no visible Line0/Box1Order
beside wait 8s
wait for visible Line0/Box1Order within 10s
tap Line0/Box1Order
picture next-order
tap DeliveryOrderHint/UseTicket
beside expect visible Line0/Box1Order/Offered

# He buys a truck.
beside tap Line1/Buy
beside wait 3s
beside tap Line1/Box0Order
beside tap DeliveryOrderHint/AskForHelp
expect no visible Line1/Box0Order
beside wait 8s
wait for visible Line1/Box0Order within 10s
tap Line1/Box0Order
picture next-truck
tap DeliveryOrderHint/UseTicket
beside expect visible Line1/Box0Order/Offered
expect visible Line0/Box1Order/Friend
beside quit
beside ends
