# Each deed is carried out by the server, whose answer is lost with the connection. Nothing is lost or doubled, whether
# the connection comes back or the game is ended first.
player ann
start level 6
rename ann
player first
start level 6
tap Hud/OpenFriends
tap FriendsWindow/Invite
tap InviteWindow/Input
type "#1"
lose Friends/AddByHash
tap InviteWindow/Send
server away
server back
wait for friends out 1

player ann
start
expect friends in 1
tap Hud/OpenFriends
tap RequestsTab
lose Friends/AcceptRequest
tap Friend2/Accept
server away
kill
server back
start
expect friends 1
expect friends in 0

# Two gifts, on two days.
tap Hud/OpenFriends
lose Friends/SendGift
tap Friend2/Gift
server away
server back
wait for visible Friend2/GiftSent
wait 1s
expect text FriendsWindow/Gifts "4"
skip 1d
tap Friend2/Gift
tap FriendsWindow/Close

# A box is asked for.
tap unit s_delivery
tap Line0/Box0Order
lose Friends/RequestHelp
tap DeliveryOrderHint/AskForHelp
server away
server back
wait 5s
expect friends asked 1
expect visible Line0/Box0Order/Asked

player first
start
expect friends gifts 2
look at unit s_mailbox
lose Friends/TakeGift
tap unit s_mailbox
server away
tap unit s_mailbox
expect friends paid 0
server back
wait 5s
expect friends paid 1
expect friends gifts 1
wait 10s
lose Friends/TakeGift
tap unit s_mailbox
server away
kill
server back
start
expect friends paid 2
expect friends gifts 0
restart
expect friends paid 2

# The helper pays and is paid, though the answer came too late for the window.
give exactly wheat 10 lucky_coin 0
tap Hud/OpenFriends
tap HelpTab
tap Friend1/Help
wait for town ann
tap Hud/Delivery
tap Line0/Box0Order
lose Friends/SendHelp
tap DeliveryOrderHint/Load
expect stock wheat 10
pause 1s
server away
server back
kill
start
wait 5s
expect stock wheat 6
expect stock lucky_coin 1
expect achieved 10 1
restart
expect stock wheat 6
expect achieved 10 1

player ann
start
tap unit s_delivery
expect visible Line0/Box0Order/Offered
lose Friends/ReceiveHelp
tap Line0/Box0Order
server away
kill
server back
start
tap unit s_delivery
expect visible Line0/Box0Order/Friend
expect no visible Line0/Box0Order/Offered
expect friends asked 0
