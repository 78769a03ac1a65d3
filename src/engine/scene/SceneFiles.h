#pragma once

class NodeFiles;

// The words of scene files (assets/env, assets/prefab) besides those of all node files (NodeFile.h):
//
//   at [x, y, z]     the place, seen from the node above
//   turn 40          degrees about y, clockwise from above; or three: nose down, clockwise, tilted to the
//   left size 1.35        the scale; or three layer "Map"      of this object and all below model
//   "camp/green/tent.glb#hide"      a node of a model, or all of it. With bones it becomes a Figure material
//   "ore.Copper"                 in place of the model's own static true      never moves nor changes while
//   it is on: merged with everything else like it shadow false     casts none bone "axeEdge"   follows a node
//   of the figure directly above camera, light, collider, particles, animator     the fields of Camera,
//   Light, Collider, ParticleSystem, Animator canvas           the fields of Canvas; what stands below is an
//   interface in the scene, written as in views walk true        porters may walk here: ways are baked from
//   such models
void AddSceneLanguage(NodeFiles& files);
