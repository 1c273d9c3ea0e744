# A deleted account is gone from the server and from the device, and its friend sees it go.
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
beside expect friends 1
remind 1 in 2d
tap Hud/Settings
tap OptionsWindow/Delete
picture question
tap DeleteAccountWindow/Keep
expect registered 1
tap OptionsWindow/Delete
tap DeleteAccountWindow/Delete
wait for visible Success/Exit
picture farewell
expect no registered 1
beside wait for friends 0 within 2s
beside ends
skip 1d
wait 30s
back
expect no game
start
expect level 1
expect account 3
expect no reminder build
expect no registered 1
