# Prize roulettes: the first spin is free, the others cost bucks, and each wins the next prize of the balance, once.
start level 12 with offers
give exactly bucks 20 lucky_coin 0 planks 0 coins 1000
wait for pressable Hud/DiscoIcon
picture icon
tap Hud/DiscoIcon
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
wait for no sound music_day within 5s
expect sound music_evening
picture disco
tap ActionsPrizeRoulette/ActionsWindow/Info
picture bundle_hint
mark
# The first tap only closes the hint.
tap ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
expect sound dance
wait 1s
picture disco_dancing
expect stock coins +290
wait for window RewardChestWindow within 10s
wait for visible RewardChestWindow/Collect within 10s
tap RewardChestWindow/Collect briefly
tap ActionsPrizeRoulette/ActionsWindow/Start
expect stock coins +290
expect stock bucks +0

# Closed while the light walks.
tap ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Close
# Its music fades out, and does not break off.
expect sound dance
wait for no sound dance within 2s
wait for no sound music_evening within 5s
expect sound music_day
expect stock bucks -4
expect stock lucky_coin +1
leave
expect stock lucky_coin +1

# Killed. The board lies as it did, and the next prize is on offer.
open ActionsPrizeRoulette/ActionsWindow
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start briefly
kill
start
expect stock bucks -10
expect stock planks +2
open ActionsPrizeRoulette/ActionsWindow
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
wait 1s
picture disco_after_kill
expect text ActionsPrizeRoulette/ActionsWindow/Start/Price "8"
tap ActionsPrizeRoulette/ActionsWindow/Start
reach level 13
leave
expect stock bucks -18
expect stock saw +1

# Too little money leads to the bank, and costs nothing. A new level deals the prizes anew, also behind the bank.
open ActionsPrizeRoulette/ActionsWindow
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
tap ActionsPrizeRoulette/ActionsWindow/Start
picture disco_short
tap NotEnoughMoneyWindow/Bank
wait for window Bank/MainBankWindow
reach level 14
wait 1s
tap Bank/MainBankWindow/Close
wait 1s
expect visible ActionsPrizeRoulette/ActionsWindow/Place1/Content
leave
expect stock bucks -18

# The other roulette.
open ActionsPrizeRoulette/ActionsWindow ActionToShowOnStart='"4"'
wait for pressable ActionsPrizeRoulette/ActionsWindow/Start
wait 1s
picture cabinet
tap ActionsPrizeRoulette/ActionsWindow/Start
wait 1s
picture cabinet_lit
wait for visible RewardChestWindow/Collect within 10s
give exactly bucks 50
mark
tap RewardChestWindow/Collect briefly
tap ActionsPrizeRoulette/ActionsWindow/Start
expect stock bucks +0
wait 1s
tap ActionsPrizeRoulette/ActionsWindow/Start
expect stock bucks -5
leave

# The free spin is taken by the first tap, however quick.
player quick
start level 12 with offers
# With the music off, the dance is silent too.
tap Hud/Settings
tap OptionsWindow/MusicToggle
back
wait for pressable Hud/DiscoIcon
wait 1s
mark
tap Hud/DiscoIcon briefly
wait 0.3s
wait 0.3s
tap ActionsPrizeRoulette/ActionsWindow/Start briefly
expect stock coins +290
leave

# At their end, both are gone.
skip 7d
wait 2s
open ActionsPrizeRoulette/ActionsWindow
picture ended
