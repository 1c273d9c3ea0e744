# The clock tower's deeds are meant: a hasty second tap does not give away the next order's goods.
only bigbuildingevents
date 2027-02-02T09:00
start level 14 with events
wait for window BigBuilding/ActivateBuildingEventWindow
tap BigBuilding/ActivateBuildingEventWindow/Go
wait for window BigBuilding/TowerMainBuildingEventWindow
give wheat 100 egg 100 bread 100 milk 100 corn 100 carrot 100 planks 50 nails 50 bricks 50
tap BigBuilding/TowerMainBuildingEventWindow/Order2/Give twice
wait 3s
expect text BigBuilding/TowerMainBuildingEventWindow/Points "22/155"

# What shortens a wait is booked under the window's name.
give bucks 50
tap BigBuilding/TowerMainBuildingEventWindow/Order3/Skip
listen
tap BigBuilding/TowerMainBuildingEventWindow/Order3/SpeedUp
expect reported 1 item_spent ID=bucks Mechanick=BigBuilding/TowerMainBuildingEventWindow

# Once the event is over, nothing is sold for it, though the player comes back from the bank to its window.
skip 5d22h55m
tap BigBuilding/TowerMainBuildingEventWindow/Order1/Skip
wait 1s
expect visible Hud/Bucks
picture counters
give exactly bucks 0
tap BigBuilding/TowerMainBuildingEventWindow/Order1/SpeedUp
tap NotEnoughMoneyWindow/Bank
wait 1s
skip 6m
wait 1s
give bucks 50
mark
back
wait 1s
tap at 542 125
expect stock bucks +0
