# Two games run at once on one server, and each sees at once what the other does.
start level 6
rename "Appleby"
beside start level 7
beside rename "<b>Benton"
beside wait 10s
wait 10s

# Found by code. An empty field, the own code and an unknown one lead to nobody.
tap Hud/OpenFriends
picture alone
tap FriendsWindow/Invite
expect text InviteWindow/Code "#1"
tap InviteWindow/Send
picture invite
tap InviteWindow/Input
type "#1"
tap InviteWindow/Send
expect text MessageWindow/Message key friends:could_not_add
tap MessageWindow/Green
tap InviteWindow/Input
type "#yy"
tap InviteWindow/Send
wait for window MessageWindow within 2s
picture unknown-code
tap MessageWindow/Green
tap FriendsWindow/Invite
tap InviteWindow/Input
type "2"
tap InviteWindow/Send
wait for visible Friend2/RequestSent within 2s
picture asked

# Taken back, asked again, turned down, asked the other way round, and accepted.
beside expect friends in 1
tap Friend2/Remove
beside expect friends in 0
tap FindTab
picture suggestions
tap Friend2/Ask
beside tap Hud/OpenFriends
beside tap RequestsTab
beside expect text Friend1/Name "Appleby"
beside tap Friend1/Remove
expect visible Friend2/Ask
beside tap FindTab
beside tap Friend1/Ask
tap RequestsTab
picture request
tap Friend2/Accept
expect visible FriendsWindow/Empty
picture no-requests
beside expect friends 1
beside tap FriendsTab
rename "Applewood"
beside wait for text Friend1/Name "Applewood" within 2s

# A gift is sent once a day, and paid once.
beside tap Friend1/Gift
beside expect visible Friend1/GiftSent
beside expect text FriendsWindow/Gifts "4"
beside tap FriendsWindow/Close
tap FriendsWindow/Close
look at unit s_mailbox
wait 1s
expect cloud s_mailbox 1
picture gift
tap cloud s_mailbox
expect text DefaultFlyText key friends:gift_from
expect friends paid 1
expect friends gifts 0
tap unit s_mailbox
expect window FriendsWindow
tap FriendsWindow/Close

# A box is filled for the other.
beside tap unit s_delivery
beside tap Line0/Box1Order
beside tap DeliveryOrderHint/AskForHelp
beside wait 10s
give exactly wheat 10
tap Hud/OpenFriends
tap HelpTab
picture need-help
tap Friend2/Help
wait for town "<b>Benton"
look at unit s_delivery
wait 1s
picture calling
tap cloud s_delivery
wait 1s
# The owner fills that box himself, and asks for another.
tap Line0/Box1Order
expect pressable DeliveryOrderHint/Load
beside tap Line0/Box1Order
beside tap DeliveryOrderHint/Load
expect no visible DeliveryOrderHint
tap Line0/Box1Order
expect no visible DeliveryOrderHint
beside tap Line0/Box0Order
beside tap DeliveryOrderHint/AskForHelp
tap Line0/Box0Order
picture filling
expect text DeliveryOrderHint/Reward0 "16"
expect text DeliveryOrderHint/Reward1 "1"
expect text DeliveryOrderHint/Reward2 "5"
mark
tap DeliveryOrderHint/Load
expect stock wheat 6
expect stock xp +16
expect stock lucky_coin +1
expect stock thank_you_heart +5
expect achieved 10 1
expect population 51
expect visible Hud/Thanks
tap DeliveryWindow/Close
expect no visible Hud/Thanks
beside expect visible Line0/Box0Order/Offered
beside tap Line0/Box0Order
beside expect no visible Line0/Box0Order/Offered
beside expect friends asked 0
beside expect stock wheat +0

# The friendship ends, after a question.
tap Hud/OpenFriends
tap Friend2/Remove
picture removing
tap MessageWindow/Red
expect no visible Friend2
beside expect friends 0
tap FriendsWindow/Close
picture stranger
tap Hud/AddFriend
beside expect friends in 1
beside quit
beside ends
