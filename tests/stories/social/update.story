# An update is paid once, with what was promised for it, also where that is drawn; a version that is too old cannot be
# played.
amend configs/rewardstemplates/data/Id=Install_1/mainItems 100-900:bucks
start level 5
publish 1.0.0
expect no window
publish 1.4
picture offered
expect text UpdateGameWindow/Rewards "697"
# A page that the publisher has not named has no button.
expect no visible UpdateGameWindow/Update
tap UpdateGameWindow/Later
expect no window

updated from 0.9
quit
settings '{ "MarketUrl": "https://example.org/game" }'
start
leave
expect stock bucks +697
restart
leave
expect stock bucks +697

publish 1.4 forced
back
tap at 20 360
expect window UpdateGameWindow
expect no visible UpdateGameWindow/Later
picture forced
close UpdateGameWindow
wait for pressable UpdateGameWindow/Update within 3s
