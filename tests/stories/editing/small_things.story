# Decorations say their name, and fences join up with their neighbours as those come and go.
start
look at -38 2
tap unit d_haystack
expect shows d_haystack outline
picture name
tap cell -35 1
expect no shows d_haystack outline

place d_fence at -41 -2
place d_fence at -41 -1 turned
place d_fence at -40 -2 turned
wait 1s
picture joined
expect no shows d_fence#1 fence_x
expect shows d_fence#3 fence_x
demolish d_fence#2
wait 0.2s
expect no shows d_fence#2 fence_x

# The notice board and the laboratory can be moved once they are no ruins.
look at unit s_laboratory
hold unit s_laboratory for 2.5s
expect no unit lifted
player builder
start level 20
look at unit s_laboratory
hold unit s_laboratory for 2.5s
expect unit s_laboratory lifted
leave
look at unit s_news_board
tap unit s_news_board
expect window EventNewsWindow
tap EventNewsWindow/Close
hold unit s_news_board for 2.5s
expect unit s_news_board lifted
