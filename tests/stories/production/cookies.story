# The whole way by hand: wheat to feed to eggs, wheat to flour, and both to cookies. Each step tells the quests of it.
start level 7
give exactly wheat 0 chicken_feed 0 egg 0 flour 0 cookie 0
listen
look at unit field
tap unit field
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -38 3 to cell -37 3
expect stock wheat 3
expect reported 3 field_gathered ID=wheat Amount=1 CraftPower=field ItemsGet=1:wheat
tap unit field
press IGroverWindows/PlantWindow/wheat
move to cell -39 3
move to cell -38 3
release
expect achieved 1 3
expect reported 2 field_plant ID=wheat Amount=1 CraftPower=field
skip 1m
wait 2s
tap unit field
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -38 3
expect stock wheat 5

look at unit c_feed_mill
tap unit c_feed_mill
drag Recipes/chicken_feed to DropArea
expect reported 1 craft_started ID=chicken_feed Amount=1 CraftPower=c_feed_mill
leave
look at unit c_mill
tap unit c_mill
drag Recipes/flour to DropArea
expect stock wheat 0
wait 4s
expect sound machine
skip 1h
wait for sound done within 2s
wait 4s
tap Shelves/Product briefly
expect sound harvest
leave
look at unit c_feed_mill
tap unit c_feed_mill
tap Shelves/Product
expect reported 1 craft_complete ID=chicken_feed Amount=3 CraftPower=c_feed_mill ItemsGet=3:chicken_feed
  ItemsSpent=2:wheat Mechanick=CraftMechanic
leave
wait 3s

look at unit p_coop
tap unit p_coop
drag Feeds/chicken_feed to DropArea
drag Feeds/chicken_feed to DropArea
expect reported 2 feed_animal Amount=1 AchievementAmount=1 CraftPower=p_coop
kill
skip 1h
start
listen
look at unit p_coop
tap unit p_coop
drag Slot0 to Slot1
expect stock egg 2
expect achieved 4 2
expect reported 2 feed_complete ID=egg Amount=1 ItemsGet=1:egg
leave
wait 3s

look at unit c_bakery
tap unit c_bakery
drag Recipes/cookie to DropArea briefly
kill
skip 1h
start
expect stock egg 0
expect stock flour 0
look at unit c_bakery
tap cloud c_bakery
tap Shelves/Product
expect stock cookie 1

# Each ingredient is heard as it lands in its box.
give egg 9 flour 9
drag Recipes/cookie to DropArea briefly
wait for sound pop within 1s
wait for no sound pop within 0.4s
wait for sound pop within 0.4s
wait for no sound pop within 0.4s
