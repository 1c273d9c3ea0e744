# The season takes its offer and its help along.
only trailpass
date 2027-01-24T09:00
start level 9 with events
wait 3s
leave
tap Hud/TrailPass
tap Offer/Buy
wait for window BattlePass/Valley/BattlePassAnnounceWindow
skip 2d
wait 3s
expect no window BattlePass/Valley/BattlePassAnnounceWindow
leave
quit

player ann
date 2027-05-16T09:00
start level 9 with events
wait 3s
leave
tap Hud/TrailPass
wait 2s
tap BattlePass/Valley/BattlePassWindow/Help
expect window Help/TrailPassHelpWindow
skip 2d
wait 3s
expect no window Help/TrailPassHelpWindow

# So does the offer that lies alone over the town.
player bob
date 2027-01-24T09:00
start level 9 with events
wait 3s
leave
open BattlePass/Valley/BattlePassAnnounceWindow
skip 2d
wait 3s
expect no window BattlePass/Valley/BattlePassAnnounceWindow
quit

# A design that only the old season had is no longer on offer, and does not lead to the next one.
player cleo
date 2027-04-19T07:55
start level 16 with events
leave
look at unit c_bakery
tap unit c_bakery
tap CraftWithStorageWindow/Designs
tap ChangeDesignWindow/c_bakery_gingerbread/Picture
skip 10m
wait 3s
tap ChangeDesignWindow/Get
expect window ChangeDesignWindow
expect no window BattlePass/Valley/BattlePassWindow
expect no visible ChangeDesignWindow/c_bakery_gingerbread
expect visible ChangeDesignWindow/c_bakery_default/Chosen
