# The prize of the week is taken on a date that is ahead, and the week ends later. The next week has a prize of its own.
date 2027-01-05T12:00
start level 12
give thank_you_heart 500
wait 9s
mark
kill
date 2027-01-13T12:00
start
wait for window GiftFromAdminWindow
leave
expect stock bucks +10
kill
date 2027-01-05T12:00
start
wait 3s
expect no window
kill
date 2027-01-13T12:00
start
wait 3s
expect no window
give thank_you_heart 500
wait 9s
kill
skip 7d
start
wait for window GiftFromAdminWindow
expect text GiftFromAdminWindow key top:prize:thanks
leave
expect stock bucks +20

# The clock falls back for one start. The gifts that were taken before that are not given again, and a new one comes.
player second
date 2027-01-20T12:00
start level 12
handout '[{"id": 2027011550, "gift": "2:bucks"}, {"id": 2027011850, "gift": "3:bucks"}]'
restart
mark
wait for window GiftFromAdminWindow
leave
expect stock bucks +5
quit
date 2027-01-10T12:00
start
wait 3s
expect no window
quit
date 2027-01-20T13:00
start
wait 3s
expect no window
handout '[{"id": 2027012050, "gift": "1:bucks"}]'
restart
wait for window GiftFromAdminWindow
leave
expect stock bucks +6

# The date is ahead for one start, and brings all gifts that were planned for later. None of them comes again on its day.
# One does that was published for these days meanwhile.
player third
date 2027-01-05T12:00
start level 12
handout '[{"id": 2027011550, "gift": "2:bucks"}, {"id": 2027012850, "gift": "3:bucks"}]'
quit
date 2027-02-20T12:00
start
mark
wait for window GiftFromAdminWindow
leave
expect stock bucks +9
quit
date 2027-01-05T12:00
start
wait 3s
expect no window
quit
handout '[{"id": 2027011550, "gift": "2:bucks"}, {"id": 2027011650, "gift": "1:bucks"}, {"id": 2027012850, "gift": "3:bucks"}]'
date 2027-01-17T12:00
start
wait for window GiftFromAdminWindow
leave
expect stock bucks +10
quit
date 2027-01-29T12:00
start
wait 3s
expect no window
