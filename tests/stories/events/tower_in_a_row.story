# Orders of the clock tower are delivered one after the other, and none is given away unread.
only bigbuildingevents
date 2027-02-02T12:00
start level 16 with events
greetings 9
give wheat 40 corn 40 carrot 40 egg 40 milk 40 bread 40 cookie 40 butter 40 cheese 40 flour 40 cloth 40 wool 40
  strawberry 40 tortillas 40 pancake 40 popcorn 40 potato 40 tomato 40 soup 40 rye_porridge 40 thread 40 basket 40
tap Hud/BigBuilding
wait 1s
mark
tap Order3/Give twice after 0.6s
wait 2s
expect stock builder_badge +68
picture one_given

# Also while the bar fills to a new stage.
give builder_badge 180
mark
tap Order1/Give briefly
wait 0.4s
tap Order2/Give briefly
expect stock corn -5
expect stock egg -3

# One tap a second gives one with each tap.
leave
tap Hud/BigBuilding
listen
tap Order3/Give twice after 0.9s
wait 1s
expect reported 2 item_get ID=builder_badge
