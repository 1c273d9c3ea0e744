# In the feeding window one stroke feeds the hens that it passes, and one collects their eggs.
start level 3
give exactly chicken_feed 2 bucks 50 coins 900
invent hen_house like p_coop with StoryStalls for FeedAnimals
place hen_house
look at unit hen_house
tap unit hen_house
press Feeding/AnimalFeedingWindow/Feed
expect text Feeding/AnimalFeedingWindow/Tip key item:ttl:egg
picture hungry
move to FeedingSlot_0
move to FeedingSlot_1
expect stock chicken_feed 0
move to FeedingSlot_2
release
expect window BuyItemDialog
tap BuyItemDialog/BuyAll
wait for count Feeding/AnimalFeedingWindow/SpeedUp 3
expect stock chicken_feed 0
tap FeedingSlot_3/Buy
expect visible FeedingSlot_4/Buy
mark
tap FeedingSlot_0/SpeedUp
expect stock bucks <+0
picture eating
kill
skip 1h
start

# A full warehouse says so twice, and then opens its window.
give wheat 200
look at unit hen_house
tap unit hen_house
tap SlotButton_0
tap SlotButton_0
expect no window StockFullWindow
tap SlotButton_0
expect window StockFullWindow
leave
give wheat -200
tap unit hen_house
drag SlotButton_0 to SlotButton_1 to SlotButton_2 to SlotButton_3
expect stock egg +3
leave

# The tutorial keeps the window open, and speeds up for nothing.
give chicken_feed 1
mark
script '[{"command": "OpenFeedingWindowTutorialCommand", "config": {"unitId": "hen_house"}},
  {"command": "AwaitEventTutorialCommand", "config": {"name": "never", "toogleClickBlocker": false, "timeout": 1000}}]'
expect no visible Feeding/AnimalFeedingWindow/Close
drag Feeding/AnimalFeedingWindow/Feed to FeedingSlot_2
tap FeedingSlot_2/SpeedUp
expect stock bucks +0
expect visible FeedingSlot_2/Ready
teach ends
tap Feeding/AnimalFeedingWindow/Close
