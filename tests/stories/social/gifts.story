# The operators' gifts come the oldest first, each once, and only to those for whom they are meant.
start level 5
expect no window
handout '[{"id": 9, "gift": "3:bucks", "header_title_key": "gift:header:1"},
  {"id": 5, "gift": "1000:bucks", "targets": "77"},
  {"id": 3, "gift": "5:bucks,100:coins"},
  {"id": 7, "type": 1, "header_title_key": "gift:header:1", "textkey": "gift:text:1", "text_2_key": "gift:details:1"}]'
restart
wait for window GiftFromAdminWindow
wait 1s
picture gift
tap GiftFromAdminWindow/Take briefly
expect count GiftFromAdminWindow/tuppet_baby 1
kill

start
expect stock bucks +5
wait for window DevelopersAppealPopUp
wait 1s
picture notice
tap at 20 360
wait for window GiftFromAdminWindow
leave
expect stock bucks +8
restart
wait 2s
expect no window

# However many kinds it has, the gift stays within its window.
player ann
start level 12
handout '[{"id": 11, "gift": "3:bucks,500:coins,2:planks,2:nails,1:axe,5:wheat,3:egg,1:mall_ticket"}]'
restart
wait for window GiftFromAdminWindow
wait 1s
picture eight_kinds
tap GiftFromAdminWindow/Take
leave
expect stock nails +2
