# A restart while the wheel turns takes the wheel and its prize's window away, but not the lesson's last words.
start level 12 with tutorial
leave
demolish lucky_shot
place lucky_shot
tutorial Wheel briefly
follow
wait 3s
restart unchanged
follow until taught Wheel
leave
