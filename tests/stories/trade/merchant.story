# The merchant's window shows the same offers in a row. He takes no tickets, and asks before he sells a slot.
start level 12
give exactly coins 100 bucks 100 mall_ticket 3 wheat 0 corn 0
offers wheat 5 egg 2 video corn 4 bread 1
merchant
expect no visible CommerceWindow/Previous
tap Boxes/Cell0 briefly
tap at 525 326 briefly
wait 1s
expect stock wheat 5
expect stock coins 85
expect stock mall_ticket 3
picture row
tap Boxes/Cell2
wait 8s
tap Advert/Collect
expect stock corn 4

tap CommerceWindow/Next
expect no visible CommerceWindow/Next
tap Boxes/Cell4/SlotPrice
picture question
tap UniversalInformationWindow/Action
wait 1s
expect stock bucks 90
expect text Boxes/Cell5 "15"
picture slot
tap CommerceWindow/Previous
expect pressable Boxes/Cell1

give exactly bucks 0
tap CommerceWindow/Refresh
back
expect offers sold 2
give bucks 50
tap CommerceWindow/Refresh briefly
wait 0.25s
picture dropping
expect offers 5
wait 1s
flick Boxes/Cell3 by -400 0
wait 1s
expect visible CommerceWindow/Previous
tap CommerceWindow/Close
restart unchanged
