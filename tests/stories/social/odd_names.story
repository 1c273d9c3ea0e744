# Who has only blanks for a name, or letters that no font has, is shown by the friend code. A name of twenty wide letters
# shrinks in its place, and one that is read leftwards stands where the others do.
start level 12
beside start level 12
beside rename "   "
beside give thank_you_heart 200
beside wait 8s
tap Hud/OpenFriends
tap FriendsWindow/Invite
tap InviteWindow/Input
type "2"
tap InviteWindow/Send
wait for visible Friend2/RequestSent within 2s
expect text Friend2 "#2"
tap GoodNeighbours
wait for window TopRatingWindow
expect text FirstPlace "#2"
picture blank
tap TopRatingWindow/Close

beside rename "𒀭𒈾𒋗"
beside wait 8s
wait 2s
expect text Friend2 "#2"
beside rename "שרה לוי"
beside wait 8s
wait 2s
expect text Friend2 "שרה לוי"
picture leftwards

beside rename "WWWWWWWWWWWWWWWWWWWW"
beside wait 8s
wait 2s
expect text Friend2 "WWWWWWWWWWWWWWWWWWWW"
picture friends
tap GoodNeighbours
wait for window TopRatingWindow
flick TopRatingWindow/Table by 0 -2000
wait 2s
picture table
beside quit
beside ends
