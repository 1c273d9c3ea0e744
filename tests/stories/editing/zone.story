# A zone is bought, cleared and claimed, and its fences move. Its reward comes once, however the game ends.
start level 4
look at -21 3
tap cell -21 3
expect text DefaultFlyText key smpl_msg:zone_opens_at_level
picture too_early
expect no window

# The refusal keeps clear of the town's name, however high the land lies.
drag cell -21 3 by -440 200
wait 1s
tap cell -21 3 briefly
wait 0.4s
expect visible DefaultFlyText
expect apart DefaultFlyText Hud/TownName
picture below_the_name

player pioneer
start level 5
look at -21 15
tap cell -21 15
expect text DefaultFlyText key smpl_msg:zone_out_of_reach
picture out_of_reach
expect no window
wait for no visible DefaultFlyText

# A lesson only puts off what could be cleared after it.
tutorial
tap cell -21 15
expect text DefaultFlyText key smpl_msg:zone_out_of_reach
wait for no visible DefaultFlyText
look at -21 3
tap cell -21 3
expect text DefaultFlyText key smpl_msg:zone_after_lesson
wait for no visible DefaultFlyText
teach ends

# What lies beyond all that is ever for sale says so.
look at -57 9
tap cell -57 9
expect text DefaultFlyText key smpl_msg:zone_stays_wild
picture wild
expect no window
look at -21 3
tap cell -21 3
expect window ExpansionZone/ExpansionZoneWindow
expect no visible Ticket
picture price

# Buying the tools does not open the zone while citizens are missing.
give bucks 100
wait for no sound error
tap BuyAll
expect stock axe 1
expect sound error
expect standing zone 0
expect sprite Expand button_cream
picture short_of_citizens
tap Expand
wait for window ExpansionZone/NotEnoughCitizensWindow
leave
place h_cottage
give coins 1000
look at -21 3
mark
tap cell -21 3
expect sprite Expand button_green
expect text ExpansionZone/ExpansionZoneWindow "1 610/280"
picture ready
tap Expand briefly
kill
start
expect stock coins -280
expect stock axe -1
expect fence -4 0 ""
look at -21 3
picture clearing
tap cell -20 4
expect window BuildingSpeedUpWindow
leave

skip 1h
wait 2s
picture cleared
restart
look at -21 3
visit bot
visit home
look at -21 3
wait 1s
tap cloud zone briefly
tap cell -21 3 briefly
wait 0.6s
picture falling
kill
start
wait for standing zone 0
expect stock xp +20
expect achieved 8 1
expect fence -4 1 "south west sign"
expect fence -3 0 "west"
look at -21 3
picture opened

# A ticket pays for the next, and banknotes for its time.
give territory_ticket 2
mark
look at -21 9
tap cell -21 9
picture ticket
tap Ticket
expect stock territory_ticket -1
expect stock coins +0
wait 1s
tap cloud zone
tap BuildingSpeedUpWindow/Pay
wait 1s
tap cloud zone
wait for standing zone 0
expect fence -4 1 ""
restart unchanged

# What buys the missing tools takes no coins, and clears nothing. That is a deed of its own.
player settler
start level 24
give exactly coins 200000 bucks 900 axe 1 saw 1 shovel 1
look at -54 6
tap cell -54 6
mark
tap BuyAll twice after 0.8s
expect stock bucks -42
expect stock coins +0
picture tools_bought
tap Expand
expect stock coins <+0
expect no window
