# What an action lacks is bought, and the action goes on once.
start level 12
give bucks 200
mark
need BuyItemDialog taking searching planks 7 nails 8 bread 2
expect text BuyItemDialog/planks/Count 5/7
expect visible BuyItemDialog/bread/Check
expect text BuyItemDialog/BuyAll key buy_all
picture missing
tap BuyItemDialog/planks/Search
expect searches 1
tap BuyItemDialog/planks/Cell
picture hint
tap BuyItemDialog/planks/Cell
tap BuyItemDialog/planks/Buy
expect stock planks 7
expect deeds 0
tap BuyItemDialog/nails/Buy
expect no window
expect deeds 1
expect stock planks 0
expect stock bread 3

# With everything there, nobody is asked.
need BuyItemDialog taking bread 1 bread 1
wait 1s
expect no window
expect deeds 2
expect stock bread 1

# What is still flying, or lands while the dialog is open, is not sold a second time.
mark
reward planks 4
need BuyItemDialog taking planks 6 nails 2
expect text BuyItemDialog/planks/Count 4/6
wait for pending 0
expect text BuyItemDialog/planks/Count 4/6
reward planks 2 nails 2
wait for no window
expect deeds 3
expect stock planks 0
expect stock bucks +0

# Neither is what is won meanwhile, and waits until the dialog is closed.
need BuyItemDialog taking planks 6 nails 9
reward titled event:over planks 4
wait for text BuyItemDialog/planks/Count 4/6 within 1s
tap BuyItemDialog/planks/Buy
expect stock planks 6
tap BuyItemDialog/Close
leave
wait for pending 0
give exactly planks 0

# Too dear: nothing changes.
mark
need BuyItemDialog taking gold 900 wheat 9 corn 9 egg 9 milk 9 planks 3
picture six
tap BuyItemDialog/BuyAll
expect text NotEnoughMoneyWindow key notenoughmoney_window:description:bucks
picture too_dear
tap NotEnoughMoneyWindow/Ok
tap BuyItemDialog/gold/Buy
expect window NotEnoughMoneyWindow
picture no_money
back
tap BuyItemDialog/Close
expect stock bucks +0
expect deeds 3

need BuyNotEnoughItemsWindow planks 2 bricks 1 wheat 3
expect text BuyNotEnoughItemsWindow/Title key buying:materials:title
picture materials
tap BuyNotEnoughItemsWindow/BuyAll
expect stock wheat +3
expect stock bucks <+0
expect deeds 4

need CompleteBuildingWindow taking homes 5 planks 2 bricks 9
expect text CompleteBuildingWindow/BuyAll key buy_all
picture building
tap CompleteBuildingWindow/bricks/Buy
expect text CompleteBuildingWindow/GoOn +5
expect sprite CompleteBuildingWindow/GoOn icon_citizen_max
picture building_ready
tap CompleteBuildingWindow/GoOn
expect stock bricks 0
expect deeds 5

mark
open BuyItemPackWindow ItemId=lucky_coin
picture packs
tap BuyItemPackWindow/Pack#2/Buy
tap BuyItemPackWindow/Pack#2/Buy
expect stock bucks -44
expect stock lucky_coin +10
expect window BuyItemPackWindow
wait 3s
restart unchanged
