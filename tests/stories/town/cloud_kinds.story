# Every kind of bubble, above the units of the hamlet.
start
look at -32 5 size 7.5
cloud c_bakery UnitSpriteCloud bread cookie bread pie
cloud s_warehouse UnitImageCloud egg milk
cloud field UnitSpriteCloud wheat
cloud h_cottage UnitBuildCloud 2h
cloud s_market UnitBuildBarCloud 1h
cloud s_city_hall UnitDoneCloud
cloud s_delivery UnitDoneCloud citizens
cloud trading_post UnitDoneCloud bricks 500
cloud s_nameplate UnitOrderCloud farmer_bram cake 500
cloud s_news_board UnitOrderCloud tuppet_baby advert
cloud s_mailbox GiftFromFriendCloud 3
skip 40m
wait 1s
expect cloud c_bakery bread cookie pie
expect cloud s_city_hall check not citizens not bricks not confirm
expect cloud s_delivery citizens not check
expect cloud trading_post bricks not check not confirm
expect cloud s_nameplate farmer_bram shopping cloud_gold_tail not cloud_blue
expect cloud s_news_board tuppet_baby cinema cloud_blue not cloud_gold_tail
expect cloud s_mailbox "3"
picture work

# Those that ask for goods follow the warehouse.
give bricks 500 cake 500
expect cloud trading_post bricks confirm
expect cloud s_nameplate confirm not shopping
look at -36 2 size 4.5
picture near
look at -34 2 size 12
picture far

# The wide ones lie beneath the round ones, which they would hide.
tap cloud s_mailbox
tap cloud s_news_board
expect cloud s_mailbox taps 1
expect cloud s_news_board taps 1

look at -32 5 size 7.5
cloud h_cottage UnitHouseCloud 5 full
cloud c_bakery UnitHouseCloud 0
cloud d_haystack UnitDecorCloud
cloud s_market TitleUnitCloud
cloud s_city_hall UnitTextCloud tip:smart:2
cloud s_delivery UnitSmartTipCloud truck tip:smart:5
cloud s_nameplate TutorialCloud
cloud s_warehouse close
cloud s_mailbox close
cloud s_news_board close
cloud field close
wait 1s
expect cloud h_cottage "+5" citizens arrow_up
expect cloud c_bakery not citizens not warning
picture names

cloud s_warehouse UnitAmbarCloud
cloud s_delivery UnitDeliveryCloud
cloud s_city_hall UserAchievementCloud
cloud s_market UnitAdCloud
cloud trading_post TradeCloud
cloud h_cottage UnitNeedHelpCloud
cloud c_bakery UnitLuckyWheelCloud
cloud s_port UnitPortCloud
cloud s_nameplate UnitRiverStationCloud
cloud s_news_board PointOfInterestingCloudOpen
cloud d_haystack PointOfInterestingCloudClose
wait 1s
picture calls

show '{ "children": [ { "use": "Units/UnitFireworks", "at": [-37, -13] } ] }'
wait 0.5s
picture fireworks

# The room that a public building makes is no cause for a warning.
player ann
start level 10
look at unit m_post_office
tap unit m_post_office
expect cloud m_post_office arrow_up
expect no cloud m_post_office warning
