# Deeds count, the town hall tells of a stage, and each stage is paid once.
start level 6
achieve 1 99
expect no cloud s_city_hall
count field_gathered wheat 1
achieve 2 250
achieve 3 12
look at unit s_city_hall
wait 20s
picture hall
tap cloud s_city_hall
expect text Achievement1/Points "100/100"
picture ready
tap Achievement1/Collect briefly
kill

start
expect stock bucks +2
open ProfileWindow TabIndex=1
expect no visible Achievement1/Collect
tap Achievement2/Collect
tap Achievement2/Collect
expect no visible Achievement2/Collect
expect stock bucks +9
expect no visible AchievementsTab/Ready
expect text ProfileWindow/Collected "3/33"
leave
wait for no cloud s_city_hall within 2s

achieve 2 5000
open ProfileWindow TabIndex=1
tap Achievement2/Collect
wait 3s
picture finished
expect text Achievement2/Points "1 500/1 500"
leave
wait 5s
leave

open ProfileWindow TabIndex=2
expect text Stat101/Count "1"
count field_gathered wheat 1
expect text Stat101/Count "2"
tap Visibility/Disable
tap ProfileWindow/Stat101
picture statistics
restart unchanged
leave
open ProfileWindow TabIndex=2
expect visible Visibility/Enable
