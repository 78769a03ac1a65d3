"""Everything a camp is put together from: file name -> nodes of that file."""
import marks
import mine
import nature
import props
from buildings import BUILDINGS, building, building_site, tent
from shapes import Shape


def kit(look):
    tall, full, horizon = nature.PLANTS[look]
    ore = "DesertOre1" if look == "desert" else "Copper"
    parts = {name: {"site": building_site(name), "built": building(name)} for name in BUILDINGS}
    parts["mine"] = {"rock": mine.rock(1), "site": mine.unbuilt((ore,), 1), "built": mine.built((ore,), 1)}
    parts["tent"] = {"hide": tent(), "cloth": tent("cloth")}
    parts["trees"] = {"tall1": tall(1), "tall2": tall(5), "round1": full(2), "round2": full(3, "leafWarm"),
                      "far": horizon(4, far=True)}
    parts["stones"] = {"stone1": nature.stone(1), "stone2": nature.stone(2, 0.8), "crag": nature.crag(2),
                       "cliff": nature.cliff([(0, 0), (22, 0)], 9), "tuft": nature.tuft(1)}
    parts["props"] = {"crate": props.crate(), "barrel": props.barrel(), "cart": props.cart(ore),
                      "torch": props.torch(), "fence": props.fence(), "rails": props.rails(),
                      "banner": props.banner(), "planks": props.planks(), "jetty": Shape().add(props.jetty(), z=0.6),
                      "heap": props.heap(ore),
                      "skull": props.skull(), "logs": props.logs(), "crane": props.crane(),
                      "raft": props.raft(ore), "ducks": props.ducks()}
    parts["marks"] = {"ring": marks.ring(), "arrow": marks.arrow(), "orb": marks.orb()}
    return parts
