# Characters hand their rewards over in turn, after the tutorial, again after a kill, and each once.
start level 12
quest 8 9
tutorial
count unit_built m_cafe 1
count craft_complete cookie 2
count craft_complete cookie 1
count stock_upgraded 1
count craft_complete popcorn 6
count craft_complete cookie 1
wait 1s
expect no window
tutorial over
wait for window ItemDemonstrateDialogWindow within 2s
kill
start
wait for text ItemDemonstrateDialogWindow/Message key dialog:108:1 within 5s
wait 0.5s
expect no visible ItemDemonstrateDialogWindow/Take
tap ItemDemonstrateDialogWindow/TapArea
wait 0.3s
picture reward
tap ItemDemonstrateDialogWindow/Take briefly
expect stock lucky_coin +2
expect quest 8 closed
wait for text ItemDemonstrateDialogWindow/Message key dialog:109:1 within 5s
tap ItemDemonstrateDialogWindow/Take
wait 3s
expect no window
restart unchanged
wait 2s
expect no window
expect stock lucky_coin +2
expect stock shell_key +1
expect stock coins +420

# Without a reward the card only shows its item.
demonstrate 5 old_violin 1
wait 0.3s
picture demonstration
tap ItemDemonstrateDialogWindow/TapArea
expect no window
expect stock old_violin 0
demonstrate 3 paying bucks 12345 wheat 2
wait 0.3s
expect text ItemDemonstrateDialogWindow/Count "12 345"
tap ItemDemonstrateDialogWindow/Take
expect stock wheat +2

# The market that was tapped in the same moment takes a dialog's place, and the next character still comes.
player hasty
start level 12
quest 8 9
look at unit s_market
count unit_built m_cafe 1
count craft_complete cookie 2
tap unit s_market briefly
wait 2s
expect no window ItemDemonstrateDialogWindow
leave
count stock_upgraded 1
count craft_complete popcorn 6
wait for text ItemDemonstrateDialogWindow/Message key dialog:109:1 within 5s
