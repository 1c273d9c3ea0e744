# The store sells for coins, tickets and videos, each offer once.
start level 16
give exactly coins 0 bucks 300 mall_ticket 0 wheat 0 egg 0 bread 0 corn 0
look at unit s_mall
tap unit s_mall
expect offers 4
expect count Shelves/Ads 1
picture shelves
tap ShoppingCenterWindow/Close
offers wheat 5 egg 2 bread 1 video corn 4
tap unit s_mall
tap Shelves/Cell0
expect window NotEnoughMoneyWindow
back

# Two refusals for room are said, the third opens a window, and then they are said again.
give coins 100 milk 999
tap Shelves/Cell0
tap Shelves/Cell0
picture full
tap Shelves/Cell0
expect window StockFullWindow
back
tap Shelves/Cell0
expect no window StockFullWindow
give milk -999

# Whoever holds goods learns what they are, and buys nothing.
mark
press Shelves/Cell0
wait 1s
expect visible DescriptionMaterialHint
picture held
release
expect stock coins +0
expect offers 4

tap Shelves/Cell0 briefly
tap at 485 460 briefly
kill
start
expect stock wheat 5
expect stock coins -15
expect offers sold 1

# A ticket needs no coins, and is not lost to a refusal.
give exactly coins 0 mall_ticket 1 milk 999
look at unit s_mall
tap unit s_mall
picture tickets
expect text Shelves/Cell1 contains "1/1"
tap Shelves/Cell1
give milk -999
tap Shelves/Cell1
expect stock egg 2
expect stock mall_ticket 0
expect count Shelves/Ticket 0
expect visible Cell2/Sell

adverts missing
tap Shelves/Cell3
expect offers sold 2
adverts work
tap Shelves/Cell3
wait 8s
tap Advert/Collect
expect stock corn 4
expect offers sold 3

# Only its price sells a slot, not its picture. Slots cost 10, 15, 22, 33, 50 and 75; the eighth is for a video, and the ninth opens a page.
tap Shelves/Cell4/Plus
expect stock bucks 300
tap Shelves/Cell4/SlotPrice twice
expect no window NotEnoughMoneyWindow
tap Shelves/Cell5/SlotPrice
tap Shelves/Cell6/SlotPrice
expect stock bucks 253
expect no visible Shelves/Next
tap Shelves/Cell7/SlotPrice
expect visible Cell7/Ads
picture eight
tap Shelves/Next
tap Shelves/Cell0/SlotPrice
tap Shelves/Cell1/SlotPrice
expect stock bucks 95
expect count Shelves/NewSlot 0
picture second_page
tap ShoppingCenterWindow/Close
restart unchanged
expect offers 7

# In a tutorial all costs one coin, and nothing else can be done.
give exactly coins 1
look at unit s_mall
tap unit s_mall
tutorial
expect no pressable ShoppingCenterWindow/Close
wait 1s
picture lesson
expect no pressable ShoppingCenterWindow/Refresh
tap Shelves/Cell2
expect stock bread 1
expect stock coins 0
tutorial over
tap ShoppingCenterWindow/Close
