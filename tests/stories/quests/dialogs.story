# A dialog goes on at each tap, starts anew after a kill, and is over once it has been skipped.
start level 5
dialog 106
wait 0.3s
picture first
back
tap DialogWindow/TapArea
wait 0.2s
expect text DialogWindow/RightBubble key dialog:106:2
picture second
kill
start
wait for text DialogWindow/LeftBubble key dialog:106:1 within 5s
listen
tap DialogWindow/Skip
expect no window
expect reported 1 dialog_closed ID=106
restart unchanged
wait 2s
expect no window

dialog 5
picture alone
tap DialogWindow/TapArea
expect no window

open DialogWindow DialogId=106 NextPhraseDelay=2
wait for text DialogWindow/LeftBubble key dialog:106:3 within 5s
wait for no window within 3s

# It also comes over the market that was tapped in the same moment.
quest 6
look at unit s_market
count delivery_order_sell 2
count craft_complete butter 3
tap unit s_market briefly
wait 2s
expect window MarketWindow
tap DialogWindow/Skip
leave
dialog 5
expect window DialogWindow
tap DialogWindow/TapArea

# A speaker's name may have a colour of its own.
player painter
amend characters/mayor_odile '{"Name": "character:name:mayor_odile", "color_name": "#ffe27a"}'
start level 5
dialog 1
expect coloured DialogWindow/LeftBubble/Name "#ffe27a"
picture coloured
tap DialogWindow/TapArea
expect coloured DialogWindow/RightBubble/Name white
