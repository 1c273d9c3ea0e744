# Only those who have a mailbox are suggested as friends.
start level 6
beside start level 4
beside quit
player cleo
start level 3
player first
start
wait 10s
tap Hud/OpenFriends
tap FindTab
picture suggested
expect visible Friend2
expect no visible Friend3
tap FriendsWindow/Close

# Whoever is asked reads the name that the other has chosen a moment ago.
beside start
beside wait 10s
look at unit s_city_hall
tap unit s_city_hall
wait 10s
tap ProfileWindow/NameField
type "Appleby" enter
tap ProfileWindow/Close
tap Hud/OpenFriends
tap FindTab
tap Friend2/Ask
beside tap Hud/OpenFriends
beside tap RequestsTab
beside expect text Friend1/Name "Appleby"
beside picture asked

# A new friend is marked until he has been seen, and never as he leaves. The other call is for help.
tap FriendsWindow/Close
beside tap Friend1/Accept
wait for friends 1
expect text Hud/OpenFriends/Alert "2"
tap Hud/OpenFriends
tap FriendsWindow/Close
expect text Hud/OpenFriends/Alert "1"
beside tap FriendsTab
beside tap Friend1/Remove
beside tap MessageWindow/Red
wait for friends 0
picture left
expect text Hud/OpenFriends/Alert "1"
beside quit
beside ends
