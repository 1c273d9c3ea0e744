# A place that is not open yet is a ruin, a workshop shows whether it works, and a chosen design outlives a kill.
start
expect shows s_delivery s_delivery_ruin
look at unit s_delivery
picture ruins

look at unit c_bakery
animate c_bakery work
wait 2s
expect shows c_bakery Smoke
expect no shows c_bakery Sleep
point at c_bakery
picture at_work
animate c_bakery idle
wait 2s
expect no shows c_bakery Smoke
expect shows c_bakery Sleep
picture asleep

# An outline goes with a tap elsewhere.
highlight c_bakery
expect shows c_bakery outline
picture outlined
tap cell -35 1
expect no shows c_bakery outline

look at unit s_nameplate
design s_nameplate s_nameplate_painted
expect shows s_nameplate s_nameplate_painted
kill
start
expect shows s_nameplate s_nameplate_painted
look at unit s_nameplate
point finger at s_nameplate
picture painted_sign

# A design that this version lacks stays saved, and the sign stands in its own.
allow "s_nameplate_golden"
design s_nameplate s_nameplate_golden
kill
start
expect shows s_nameplate s_nameplate
restart unchanged
