# Some pictures are for an achievement, once all its rewards are taken: the eagle is for twelve pieces of land.
amend configs/mysterychest/data/MaxVisiblyCount 0
start level 5
reach level 20
leave
give territory_ticket 12
look at -33 6 size 30
tap cell -21 3
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 1
tap cell -45 9
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 2
tap cell -21 -3
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 3
tap cell -39 15
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 4
tap cell -21 9
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 5
tap cell -33 15
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 6
tap cell -45 -3
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 7
tap cell -27 15
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 8
tap cell -21 15
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 9
tap cell -45 15
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 10
tap cell -27 21
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 11

# One piece is missing.
tap Hud/TownName
drag AvatarWindow/avatar_fox by 0 250
tap AvatarWindow/avatar_eagle
expect text Condition key available_after_achievement
expect no visible AvatarWindow/Select
picture locked
leave
look at -33 6 size 30

tap cell -33 21
tap Ticket
skip 6h
leave
tap cloud zone
wait for achieved 8 12
leave

tap Hud/TownName
drag AvatarWindow/avatar_fox by 0 250
tap AvatarWindow/avatar_eagle
expect no visible AvatarWindow/Select
leave
look at unit s_city_hall
tap unit s_city_hall
tap AchievementsTab
picture earned
tap Achievement8/Collect
tap Achievement8/Collect
tap Achievement8/Collect
wait 2s
leave
tap Hud/TownName
tap AvatarWindow/avatar_eagle
tap AvatarWindow/Select
expect sprite Hud/Portrait avatar_eagle
