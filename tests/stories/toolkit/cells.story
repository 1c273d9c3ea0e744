# Cells count along with the stock, and explain what they show, unless it is money.
start
open Samples/Cells
expect text GUI/Need "0/5"
expect no visible GUI/Need/Check
expect text GUI/Reward "x1 500"
expect text GUI/Boosted "40"
expect text GUI/Line "12 345"
expect text GUI/Price "-25"
expect visible GUI/Free/Zero
expect no visible GUI/Free/Icon
give cheese 5
expect text GUI/Need "5/5"
expect visible GUI/Need/Check
picture cells

tap GUI/Reward
tap Row/Item0
expect no visible DescriptionMaterialHint
tap GUI/Need
expect visible DescriptionMaterialHint
picture item_hint
tap Row/Item2
expect visible DescriptionUnitHint
picture building_hint
tap GUI/Fixed
expect text DescriptionTextsHint_y key toolkit:page_barn

expect text GUI/Smart "3/10"
tap GUI/Smart
expect text GUI/Smart "10/10"
hold GUI/Smart for 1s
expect visible DescriptionMaterialHint
tap GUI/Done
expect no window

# In the warehouse a long press explains, and does not sell.
open StockWindow
hold StockWindow/cheese for 1s
expect visible DescriptionMaterialHint
expect no window SellWindow
picture warehouse
