# A table for which the server takes its time comes only to who has waited for it.
only ratingevents
date 2027-01-12T09:00
start level 12 with events
guests 1
leave
give fair_ribbon 110
tap Hud/Rating
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect briefly
# The first one comes by itself.
server late 4s
wait 3.5s
tap Hud/Places/Market
wait 12s
expect window MarketWindow
expect no window FairRatingEventWindow
leave
wait 2s
tap Hud/Rating briefly
press at 640 300
move by 100 0
wait 10s
# It takes no hold of the town out of the player's hand.
expect no window
release
wait for window FairRatingEventWindow within 2s
leave

# Who has closed the friends' window has no use for the good neighbours, and who has turned to another tab stays there.
tap Hud/OpenFriends
tap GoodNeighbours
tap FriendsWindow/Close
wait 8s
expect no window
tap Hud/OpenFriends
tap GoodNeighbours
wait for window TopRatingWindow within 8s
tap TopRatingWindow/Close
tap FriendsWindow/Invite
tap InviteWindow/Input
type "#2"
tap InviteWindow/Send
tap FindTab
wait 8s
expect friends out 1
expect visible FriendsWindow/Renewal
picture tab

# Without an answer the good neighbours show what was fetched before, also to who asks twice, and the fair says what a lost
# connection says.
server late 60s
tap GoodNeighbours
wait 5s
tap GoodNeighbours
wait for window TopRatingWindow within 15s
tap TopRatingWindow/Close
leave
server late 60s
tap Hud/Rating
wait for window MessageWindow within 35s
picture no_answer
