"""The atlas "loading": copies of what the loading screen shows.

A page goes to the graphics card whole, so with the originals the first frame would wait for most of the town's pages.
"""

COPIED = {
    "crops": ["carrot_st4", "corn_st4", "field", "strawberry_st4", "sunflower_st4", "wheat_st4"],
    "tiles": ["dirt_road_10", "dirt_road_2", "dirt_road_8"],
    "units": ["barn", "barn_shadow", "bush", "c_bakery", "c_bakery_shadow", "cow", "d_apple_tree", "d_haystack",
              "h_cottage", "h_cottage_shadow", "hen", "mill_sails_1", "mill_tower", "mill_tower_shadow",
              "person_farmer", "pine", "sheep", "tree", "tree_blossom", "truck_se"],
    "ui_icons": ["chicken"],
}


def recipes(atlases):
    originals = {atlas: atlases[atlas]() for atlas in COPIED}
    return {name: originals[atlas][name] for atlas, names in COPIED.items() for name in names}
