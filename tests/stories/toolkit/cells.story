# Cells count along with the stock, and explain what they show, unless it is money.
start
open Samples/Cells
expect text Samples/Cells/Need "0/5"
expect no visible Samples/Cells/Need/Check
expect text Samples/Cells/Reward "x1 500"
expect text Samples/Cells/Boosted "40"
expect text Samples/Cells/Line "12 345"
expect text Samples/Cells/Price "-25"
expect visible Samples/Cells/Free/Zero
expect no visible Samples/Cells/Free/Icon
give cheese 5
expect text Samples/Cells/Need "5/5"
expect visible Samples/Cells/Need/Check
picture cells

tap Samples/Cells/Reward
tap Row/Item0
expect no visible DescriptionMaterialHint
tap Samples/Cells/Need
expect visible DescriptionMaterialHint
picture item_hint
tap Row/Item2
expect visible DescriptionUnitHint
picture building_hint
tap Samples/Cells/Fixed
expect text DescriptionTextsHint_y key toolkit:page_barn
tap DescriptionTextsHint_y/Body
expect no visible DescriptionTextsHint_y

expect text Samples/Cells/Smart "3/10"
tap Samples/Cells/Smart
expect text Samples/Cells/Smart "10/10"
press Samples/Cells/Smart
wait for visible DescriptionMaterialHint within 1s
wait 0.5s
release
expect no visible DescriptionMaterialHint
tap Samples/Cells/Done
expect no window

# In the warehouse a long press explains, and does not sell.
open StockWindow
press StockWindow/cheese
wait for visible DescriptionMaterialHint within 1s
wait 0.3s
picture warehouse
release
expect no window SellWindow
