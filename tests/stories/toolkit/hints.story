# A tap on a thing explains it. A second tap, another thing, a tap elsewhere or a window takes the hint away.
start
open Samples/Widgets
tap Hints/Bread
expect text DescriptionMaterialHint key in_the_barn
expect text DescriptionMaterialHint contains "250"
picture good
tap Hints/Bread
expect no visible DescriptionMaterialHint

tap Hints/Bakery
expect text DescriptionUnitHint key ut:dsc:c_bakery
picture building
tap Hints/Reward
expect no visible DescriptionUnitHint
expect text BattlePassRewardHint/RewardLock "14"
expect no visible GoldLock
picture reward

tap Hints/Texts
expect visible DescriptionTextsHint/Text3
expect no visible DescriptionTextsHint/Text2
tap Hints/Plain
expect text TitleAndDescriptionHint key item:ttl:bread
tap Hints/Only
expect text DescriptionOnlyTextHint key item:from:c_bakery
tap Hints/Pass
expect text BattlePassOneTextHint key item:from:c_bakery
tap Hints/Scroll
expect text VerticalScrollHint key sample:drag
picture scroll
tap Hints/Line
expect text HorizontalTextHint contains "3"
open ExitGameWindow popup
wait for no visible HorizontalTextHint within 1s
back

# A tap elsewhere closes it, also after a quick double click. It does its own work as well, unless that is a deed: who
# wants that taps again.
tap Hints/Bread 2 times every 0.13s
expect visible DescriptionMaterialHint
tap Boost/Enable
expect no visible DescriptionMaterialHint
expect no visible Boost/Disable
tap Boost/Enable
expect visible Boost/Disable

# So does the mouse wheel, which may move away what it explains.
tap Hints/Bread
wheel -1 on Hints/Bakery
expect no visible DescriptionMaterialHint

# It goes with its window, though the back key is no touch.
tap Hints/Bread
back
expect no window
wait for no visible DescriptionMaterialHint within 0.3s
