# The goods for a crate are no longer sold once its owner has filled it.
start level 7
beside start level 7
wait 11s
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
beside wait 10s
tap HelpTab
give exactly wheat 0 egg 0 bread 0 corn 0 carrot 0 milk 0 bucks 100
tap Friend2/Help
wait for pressable Hud/GoHome
wait 3s
tap unit s_delivery
wait 1s
tap Line0/Box1Order
tap DeliveryOrderHint/Load
expect window BuyItemDialog
beside tap Line0/Box1Order
beside tap DeliveryOrderHint/Load
wait 2s
expect no window BuyItemDialog
expect stock bucks 100
