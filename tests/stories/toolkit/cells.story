# Cells count along with the stock, and explain what they show, unless it is money.
start
open Samples/Cells
expect text Cells/Need "0/5"
expect no visible Cells/Need/Check
expect text Cells/Reward "x1 500"
expect text Cells/Boosted "40"
expect text Cells/Line "12 345"
expect text Cells/Price "-25"
expect visible Cells/Free/Zero
expect no visible Cells/Free/Icon
give cheese 5
expect text Cells/Need "5/5"
expect visible Cells/Need/Check
picture cells

tap Cells/Reward
tap Row/Item0
expect no visible DescriptionMaterialHint
tap Cells/Need
expect visible DescriptionMaterialHint
picture item_hint
tap Row/Item2
expect visible DescriptionUnitHint
picture building_hint
tap Cells/Fixed
expect text DescriptionTextsHint_y key toolkit:page_barn

expect text Cells/Smart "3/10"
tap Cells/Smart
expect text Cells/Smart "10/10"
hold Cells/Smart for 1s
expect visible DescriptionMaterialHint
tap Cells/Done
expect no window

# In the warehouse a long press explains, and does not sell.
open StockWindow
hold StockWindow/cheese for 1s
expect visible DescriptionMaterialHint
expect no window SellWindow
picture warehouse
