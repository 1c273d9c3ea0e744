# "Let's go!" of the first clock tower leads to the dialog that explains it, and from there to the site, which lies in the
# middle of the screen. That of a later one leads to its window.
only bigbuildingevents
date 2027-02-01T07:00
start level 11 with triggers and events
leave
give xp 1320
wait for window LevelUpWindow
tap LevelUpWindow/Take
leave
quit
skip 26h
start
wait for window DailyBonus/DailyBonusLiteWindow
tap DailyBonus/DailyBonusLiteWindow/Close
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window BigBuilding/ActivateBuildingEventWindow
wait 1s
picture preview
tap BigBuilding/ActivateBuildingEventWindow/Go
wait for window DialogWindow
picture explained
tap DialogWindow/Skip
wait 1s
expect no window
picture site
tap at 640 360
wait for window BigBuilding/TowerMainBuildingEventWindow
leave

# Whoever taps a ripe field as the view sets out for the site stays there, with his sickle.
look at unit field
dialog 33
wait 1s
tap DialogWindow/Skip briefly
wait 0.3s
wait 0.3s
tap unit field briefly
wait 1s
expect visible unit field
drag IGroverWindows/HarvestWindow/Sickle to unit field
leave

quit
skip 28d
start
wait for window DailyBonus/DailyBonusLiteWindow
tap DailyBonus/DailyBonusLiteWindow/Close
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for window BigBuilding/ActivateBuildingEventWindow
tap BigBuilding/ActivateBuildingEventWindow/Go
wait for window BigBuilding/ObservatoryMainBuildingEventWindow
