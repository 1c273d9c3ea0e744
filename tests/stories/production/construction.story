# A site counts down, also while the game is closed, and becomes a gift box. A tap on the box brings the building.
start level 7
place h_cottage state 0
look at unit h_cottage#last
picture site
expect reminder build
kill
skip 1d
start
look at unit h_cottage#last
wait 1s
expect unit h_cottage#last state 0
expect sprite Wrapping gift_home_2x2
picture box
# A full warehouse does not keep it shut.
give corn 999
mark
tap unit h_cottage#last briefly
wait 0.55s
picture opening
kill
start
expect unit h_cottage#last state 1 level 1
expect stock xp >+0
give corn -999

# Bucks end the wait, and a building that needs materials asks for them.
place m_cafe state 0
look at unit m_cafe#last
wait 2m
give bucks 10 planks 2 bricks 2
mark
listen
tap unit m_cafe#last
picture hurry
expect text BuildingSpeedUpWindow/Pay key speed_up:skip_wait
expect text BuildingSpeedUpWindow/Materials contains "2"
tap BuildingSpeedUpWindow/Pay
expect stock bucks -3
expect no reminder build
expect reported 1 unit_build_speedUp ID=m_cafe CurrencyISO=bucks Price=3
expect reported 1 unit_buildtime_complete ID=m_cafe Type=City
restart unchanged
listen
look at unit m_cafe#last
wait 1s
expect sprite Wrapping gift_public_2x2
picture materials_wanted
tap cloud m_cafe#last
wait for window CompleteBuildingWindow within 2s
picture materials
back
expect unit m_cafe#last state 0
tap unit m_cafe#last
tap CompleteBuildingWindow/complete briefly
expect sound done
expect reported 1 unit_built ID=m_cafe Amount=1 Type=City
expect unit m_cafe#last state 1 level 1
expect stock planks -2
wait 2s
picture built
leave
restart unchanged

# What a site will ask for can be read, also where its bubble just fits below the screen's edge.
place m_library state 0
look at unit m_library#last
drag at 640 360 by 0 48
tap cloud m_library#last
wait 1s
expect visible BuildingSpeedUpWindow/Materials
leave

# A site turns with its unit.
place c_foundry state 0 turned
look at unit c_foundry#last
picture turned
hold unit c_foundry#last for 2s
expect unit c_foundry#last lifted
tap UnitManageWindow/Turn
picture lifted
tap UnitManageWindow/Cancel

# The shop's card names the materials before anybody builds.
player builder
start level 21
reach level 22
wait 1s
leave
find first m_fire_station
picture card
expect text ShopContentWindow/m_fire_station/Materials contains "6"
