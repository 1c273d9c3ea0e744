# A recipe is dragged out of a paged list onto a target; a sideways drag and a locked recipe only move the list.
start
open Samples/Kitchen
press List/bread/Handle
expect visible List/Tip
picture pressed
move by 10 120
expect no visible List/Tip
move to Samples/Kitchen/Bakery
expect visible Samples/Kitchen/Glow
picture carrying
release
expect sprite Queue/First bread
expect text Queue/First "1"

# Beside the target nothing is baked, and once a drag is a scroll, it stays one.
drag List/cake/Handle by 0 120 by -230 0
drag List/pizza/Handle by -240 10 to Samples/Kitchen/Bakery
expect no visible Queue/Second

# The last recipe is locked.
tap List/Next
wait 1s
expect no pressable List/Next
drag List/honey/Handle by 0 120 to Samples/Kitchen/Bakery
expect no visible Queue/Second
drag List/cheese/Handle by 0 120 to Samples/Kitchen/Bakery
expect sprite Queue/Second cheese
picture last_page

# A flick turns a whole screen.
flick List/jam/Handle by 130 0
wait 1s
expect pressable List/cookie/Handle
expect no pressable List/bread/Handle

close Samples/Kitchen
open Samples/Kitchen
expect no visible Queue/First
expect pressable List/cake/Handle
