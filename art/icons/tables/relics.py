"""All relics, by id. What each is called stands beside it; the texts call it the same."""
from icon import icons
from things import digging, fireside, keepsakes, loud_things, plans, small_tools, vessels

ICONS = icons("tex.achievements.bdg_", [
    # common
    ("10000", digging.pick, ("copper", "wood", "ribbon")),                    # Chief's First Pick
    ("10001", vessels.mug, ("clay", "green")),                                # Lucky Mug
    ("10002", fireside.poker, ("iron", "crooked")),                           # Crooked Poker
    ("10003", small_tools.table_leg, ("wood", "brass")),                      # Workbench Leg
    ("10004", keepsakes.folded_plan, ("linen", "night")),                     # Folded Plan
    ("10005", loud_things.whistle, ("brass", "leather")),                     # Mine Whistle
    ("10006", digging.orb_hook, ("wood", "iron", "portal")),                  # Orb Hook
    ("10007", small_tools.spare_keys, ("iron", "copper", "brass")),           # Ring of Spare Keys
    ("10008", small_tools.file, ("steel", "wood")),                           # Borrowed File
    ("10009", loud_things.frost_horn, ("bone", "frost")),                     # Frost Horn
    ("10010", digging.shovel, ("iron", "wood", "mud")),                       # Muddy Shovel
    ("10011", fireside.poker, ("black_iron", "goat foot")),                   # Goat-Foot Poker
    ("10012", keepsakes.booklet, ("yellow", "white")),                        # Fair Program
    ("10013", vessels.bucket, ("wood", "iron", 1, True)),                     # Leaky Bucket
    ("10014", small_tools.thimble, ("steel",)),                               # Dented Thimble
    ("10015", fireside.ember_bowl, ("clay", "ember")),                        # Last Ember
    ("10016", digging.pick, ("rust", "dark_wood", "broken", 68)),                 # Worn Pick
    ("10017", keepsakes.half_story, ("linen", "wood")),                       # Half a Story
    ("10018", keepsakes.sash, ("turquoise", "linen")),                        # Third-Place Sash
    ("10019", fireside.patched_bellows, ("leather", "wood", "green")),        # Patched Bellows
    ("10020", plans.sieve, ("rock", "iron", "pale_rock")),                    # Stone Sieve
    ("10021", keepsakes.cork_medal, ("rope", "blue")),                        # Cork Medal
    ("10022", digging.peg, ("wood", "red")),                                  # Prospecting Peg
    ("10023", keepsakes.spyglass, ("brass", "leather", "white")),             # Fogged Spyglass
    ("10024", vessels.glow_jar, ("night", "spark")),                          # Lantern Jar
    ("10025", fireside.tongs, ("black_iron", "leather")),                     # Long Tongs
    ("10026", vessels.ladle, ("copper", "amber")),                            # Soup Ladle
    ("10027", digging.shovel, ("wood", "dark_wood", "snow", 1.4)),            # Snow Shovel
    ("10028", keepsakes.paper_crown, ("yellow", ("red", "blue", "green"))),   # Paper Crown
    ("10029", digging.pebble, ("dice", "pale_rock")),                         # Red Pebble
    ("10030", digging.piton, ("rust", "iron")),                               # Rusty Piton
    ("10031", small_tools.scissors, ("steel", "red")),                        # Left-Handed Scissors
    # rare
    ("20000", keepsakes.long_roll, ("linen", "dark_wood")),                   # Roll of Names
    ("20001", loud_things.lid_gong, ("copper", "wood")),                      # Lid Gong
    ("20002", small_tools.grease_tin, ("steel", "amber")),                    # Tin of Wheel Grease
    ("20003", small_tools.chisel, ("steel", "wood", "portal")),               # Rune Chisel
    ("20004", digging.pick, ("black_iron", "dark_wood", "heat")),             # Furnace Pick
    ("20005", small_tools.glue_pot, ("iron", "amber")),                       # Old Glue Pot
    ("20006", keepsakes.letter, ("linen", "cloth")),                          # Unsent Letter
    ("20007", fireside.tongs, ("copper", "bone", "fire")),                    # Carved Tongs
    ("20008", small_tools.folding_ruler, ("yellow", "brass")),                # Folding Ruler
    ("20009", digging.pick, ("steel", "blue", "frost", -34)),                 # Ice Pick
    ("20010", keepsakes.rosette, ("leather", "wood")),                        # Mud-Race Ribbon
    ("20011", keepsakes.census, ("clay", "dark_wood")),                       # Goat Census
    ("20012", fireside.skillet, ("black_iron", "wood")),                      # Fair Skillet
    ("20013", vessels.rain_barrel, ("wood", "iron", "portal")),               # Rain Barrel
    ("20014", small_tools.rivet_box, ("wood", "copper")),                     # Box of Spare Rivets
    ("20015", keepsakes.book, ("leather", "linen", "brass", "", True)),       # Singed Diary
    ("20016", digging.fork_pick, ("steel", "wood")),                          # Two-Toothed Pick
    ("20017", loud_things.story_drum, ("wood", "linen")),                     # Story Drum
    ("20018", small_tools.cart_wheel, ("wood", "iron")),                      # Racing Cart Wheel
    ("20019", fireside.twin_bellows, ("cloth", "wood")),                      # Double Bellows
    ("20020", small_tools.sickle, ("pale_rock", "wood")),                     # Stone Sickle
    ("20021", vessels.keg, ("wood", "copper")),                               # Cider Keg
    ("20022", keepsakes.foreign_map, ("linen", "turquoise", "sand")),         # Map of Elsewhere
    ("20023", loud_things.bell, ("bronze", "wood")),                          # Fog Bell
    ("20024", fireside.everlasting_lamp, ("clay",)),                          # Everlasting Wick
    ("20025", small_tools.needle, ("bone", "cloth")),                         # Bone Needle
    ("20026", vessels.soup_pot, ("copper", "amber")),                         # Big Soup Pot
    ("20027", small_tools.plow, ("wood", "steel")),                           # Sled Plow
    ("20028", keepsakes.good_intentions, ("linen", "dark_wood", "green")),    # List of Good Intentions
    ("20029", fireside.chimney, ("red_rock", "rock")),                        # Cliff Chimney
    ("20030", fireside.clay_mold, ("clay", "ink", "fire")),                   # Red Clay Mold
    ("20031", vessels.bucket, ("blue", "brass", 2)),                          # Bucket with Two Handles
    ("20032", digging.mattock, ("iron", "wood", "linen")),                    # Quiet Mattock
    ("20033", keepsakes.goat_portrait, ("gold", "green")),                    # Portrait of a Goat
    ("20034", loud_things.clapper, ("bronze", "leather")),                    # Spare Clapper
    ("25000", keepsakes.candles, ("yellow", "leather", 1)),                   # First-Year Candle
    ("25001", keepsakes.candles, ("yellow", "leather", 2)),                   # Second-Year Candle
    ("25002", keepsakes.candles, ("yellow", "leather", 3)),                   # Third-Year Candle
    # epic
    ("30000", digging.pick, ("titanium", "dark_wood", "silver", -38)),             # Silver-Tipped Pick
    ("30001", vessels.drinking_horn, ("bone", "gold")),                       # Bottomless Horn
    ("30002", fireside.furnace_heart, ("black_iron", "ember")),               # Heart of the Furnace
    ("30003", small_tools.thimble, ("gold", False)),                          # Golden Thimble
    ("30004", loud_things.victory_gong, ("gold", "dark_wood")),               # Victory Gong
    ("30005", digging.pick, ("bronze", "linen", "flowers")),                  # Grandmother's Pick
    ("30006", keepsakes.whole_plan, ("white", "night", "rock")),              # The Whole Plan
    ("30007", fireside.giant_bellows, ("cloth", "dark_wood", "gold")),        # Giant's Bellows
    ("30008", vessels.well, ("rock", "wood")),                                # Well Without a Floor
    ("30009", small_tools.vise, ("blue", "wood")),                            # Vise of Certainty
    ("30010", digging.shovel, ("gold", "dark_wood", "laurel")),               # Shovel of Record
    ("30011", loud_things.cliff_banner, ("rock", "cloth", "wood")),           # Banner on the Edge
    ("30012", keepsakes.book, ("red_rock", "linen", "gold", "rocks")),        # Red Rock Chronicle
    ("30013", fireside.bottled_sun, ("night", "spark")),                      # Bottled Sunrise
    ("30014", small_tools.named_hammer, ("steel", "dark_wood", "gold")),      # Hammer with a Name
    ("30015", small_tools.master_key, ("gold", "ruby")),                      # Master Key
    ("30016", loud_things.shell_horn, ("frost", "iridium")),                  # Horn of the Far Shore
    ("30017", vessels.tankard, ("wood", "copper")),                           # Tankard of the Tribe
    ("30018", digging.hand_drill, ("steel", "wood")),                         # Drill Nobody Invented
    ("30019", keepsakes.open_book, ("purple", "linen", "cloth")),             # Book of Every Camp
    ("30020", fireside.old_fire, ("rock", "portal", "white")),                # Fire from Before
    ("30021", small_tools.wire_loom, ("wood", "copper")),                     # Loom for Wire
    ("30022", loud_things.great_drum, ("cloth", "linen", "gold")),            # Drum You Feel
    ("30023", vessels.cistern, ("rock", "portal")),                           # Cistern Stone
    ("30024", digging.upright_pick, ("steel", "wood", "rock")),               # Pick That Points Down
    ("30025", fireside.coal, ("dark_rock", "ember")),                         # Coal That Never Cools
    ("30026", keepsakes.home_compass, ("gold", "red")),                       # Compass to Home
    ("30027", small_tools.small_anvil, ("black_iron", "purple")),             # Anvil for Small Things
    ("30028", loud_things.standard, ("cloth", "copper", "wood")),             # Standard of Copperfang
    ("30029", digging.hill_tooth, ("bone", "copper")),                        # Tooth of the Hill
    ("30030", keepsakes.footprint, ("clay", "rust")),                         # First Footprint in Clay
    ("30031", vessels.barrel_in_barrel, ("dark_wood", "wood", "brass")),      # Barrel Inside a Barrel
    ("30032", small_tools.glove, ("leather", "linen")),                       # Third Glove
    ("30033", loud_things.music_box, ("dark_wood", "brass")),                 # Song in a Box
    ("30034", digging.planted_shovel, ("steel", "wood", "rock")),             # Shovel That Was Right
])
