"""The palette: every paint is a colour with a finish. Icons name paints, never colours."""
import bpy

from common.colours import ORES, linear

# finish: metallic, roughness, own light, spread of lightness between facets
FINISHES = {
    "dull": (0.0, 0.85, 0.0, 0.16),     # rock, clay, bone, cloth
    "satin": (0.0, 0.45, 0.0, 0.06),    # wood, leather, enamel
    "metal": (0.70, 0.36, 0.0, 0.10),
    "shiny": (0.80, 0.22, 0.0, 0.10),
    "gem": (0.0, 0.12, 0.22, 0.55),     # glass and crystals: facets do the work
    "glow": (0.0, 0.60, 1.00, 0.10),
}

PAINTS = {
    # hosts of ores
    "rock": ("#8b8074", "dull"), "dark_rock": ("#51484a", "dull"), "red_rock": ("#8c4a35", "dull"),
    "pale_rock": ("#cdbfa6", "dull"), "sand": ("#e8c684", "dull"), "moss": ("#6f8f3f", "dull"),
    # metals
    "copper": (ORES["Copper"], "metal"), "patina": ("#57b394", "dull"), "iron": ("#77747a", "metal"),
    "rust": ("#7d3a26", "dull"), "lead": ("#5d6a80", "metal"), "silicon": ("#494457", "shiny"),
    "aluminum": ("#d3dbe3", "metal"), "silver": (ORES["Silver"], "shiny"), "gold": (ORES["Gold"], "shiny"),
    "bronze": ("#a9752f", "metal"), "steel": ("#a3b4c4", "shiny"), "platinum": (ORES["Platinum"], "shiny"),
    "titanium": (ORES["Titanium"], "shiny"), "iridium": (ORES["Iridium"], "shiny"),
    "iridium_sea": ("#58cfc4", "shiny"), "iridium_sun": ("#ffe07a", "shiny"),
    "palladium": (ORES["Paladium"], "shiny"), "osmium": ("#27407e", "shiny"),
    "rhodium": ("#f2809c", "metal"), "brass": ("#d9a441", "metal"), "black_iron": ("#3b3a42", "metal"),
    # stones and crystals
    "quartz": ("#fbf0dc", "gem"), "smoky_quartz": ("#948683", "gem"), "diamond": ("#bdefff", "gem"),
    "osmium_gem": (ORES["Osmium"], "gem"),
    "pitch": ("#241c2c", "shiny"), "dice": (ORES["Quadium"], "satin"), "thorn": (ORES["Scrith"], "gem"),
    "ember": ("#ff6a1c", "glow"), "ember_crust": ("#6e2a26", "satin"), "frost": (ORES["Vibranium"], "gem"),
    "marrow": ("#fff1b0", "glow"), "violet": (ORES["Aether"], "gem"), "amber": (ORES["DesertOre1"], "gem"),
    "turquoise": (ORES["DesertOre2"], "satin"), "ruby": ("#ff2f6d", "gem"), "verdigris": ("#1fc7ab", "gem"),
    "orchid": ("#e45cff", "gem"),
    # the workshop
    "wood": ("#9a6238", "satin"), "dark_wood": ("#633a24", "satin"), "leather": ("#8a4a2b", "satin"),
    "dark_leather": ("#54301f", "satin"), "rope": ("#d8b980", "dull"), "bone": ("#f3e6c8", "satin"),
    "cloth": ("#c9382f", "dull"), "linen": ("#efdcb6", "dull"), "ink": ("#2a1d1a", "dull"),
    "clay": ("#c56b43", "dull"), "slate": ("#3f5a54", "satin"), "orc": ("#7fae3c", "satin"),
    "white": ("#ffffff", "satin"), "glass": ("#9fdcec", "gem"), "night": ("#2f4f9e", "gem"),
    "red": ("#d6362c", "satin"), "blue": ("#2f78d0", "satin"), "green": ("#58b032", "satin"),
    "yellow": ("#ffcb2e", "satin"), "purple": ("#8446c8", "satin"),
    "fire": ("#ff8a1f", "glow"), "spark": ("#ffe66b", "glow"), "plasma": ("#c86bff", "glow"),
    "acid": ("#8dff3c", "glow"), "beam": ("#ff3b4e", "glow"), "portal": ("#4fe0ff", "glow"),
    # the game's own models bring a colour for every facet
    "modelled": (None, "dull"), "modelled_glow": (None, "glow"),
}


def facet_spread(paint):
    return FINISHES[PAINTS[paint][1]][3]


def material(paint):
    """The Blender material of a paint: colour x facet x height in the picture x crevices."""
    if paint in bpy.data.materials:
        return bpy.data.materials[paint]
    colour, finish = PAINTS[paint]
    metallic, roughness, glow, _ = FINISHES[finish]
    result = bpy.data.materials.new(paint)
    result.use_nodes = True
    nodes, links = result.node_tree.nodes, result.node_tree.links
    surface = nodes["Principled BSDF"]

    def multiply(a, b):
        product = nodes.new("ShaderNodeMath")
        product.operation = "MULTIPLY"
        links.new(a, product.inputs[0])
        links.new(b, product.inputs[1])
        return product.outputs[0]

    def remap(value, low, high):
        ramp = nodes.new("ShaderNodeMapRange")
        ramp.inputs["To Min"].default_value, ramp.inputs["To Max"].default_value = low, high
        links.new(value, ramp.inputs["Value"])
        return ramp.outputs[0]

    facet = nodes.new("ShaderNodeAttribute")
    facet.attribute_name = "facet"
    window = nodes.new("ShaderNodeSeparateXYZ")
    links.new(nodes.new("ShaderNodeTexCoord").outputs["Window"], window.inputs[0])
    crevice = nodes.new("ShaderNodeAmbientOcclusion")
    crevice.inputs["Distance"].default_value = 0.35
    crevice.samples = 4
    light = multiply(facet.outputs["Fac"], remap(window.outputs["Y"], 0.72, 1.12))
    light = multiply(light, remap(crevice.outputs["AO"], 0.60 if glow == 1 else 0.25, 1.0))
    tinted = nodes.new("ShaderNodeVectorMath")
    tinted.operation = "SCALE"
    if colour:
        tinted.inputs[0].default_value = linear(colour)
    else:
        own = nodes.new("ShaderNodeAttribute")
        own.attribute_name = "colour"
        links.new(own.outputs["Color"], tinted.inputs[0])
    links.new(light, tinted.inputs["Scale"])
    links.new(tinted.outputs[0], surface.inputs["Base Color"])
    links.new(tinted.outputs[0], surface.inputs["Emission"])
    surface.inputs["Emission Strength"].default_value = glow
    surface.inputs["Metallic"].default_value = metallic
    surface.inputs["Roughness"].default_value = roughness
    return result
