#pragma once

class NodeFiles;
class NodeLanguage;

// The words of scene files (assets/env, assets/prefab) besides those of all node files (NodeFile.h):
//
//   at         [x, y, z], seen from the node above
//   turn       degrees about y, clockwise from above; or three: nose down, clockwise, tilted to the left
//   size       the scale: a number or three
//   layer      of this object and all below: "Map"
//   model      "camp/green/tent.glb#hide": a node of a model, or all of it. With bones it becomes a Figure
//   material   "ore.Copper", in place of the model's own
//   static     true: never moves nor changes while it is on, and is merged with everything else like it
//   shadow     false: casts none
//   bone       "axeEdge": follows a node of the figure directly above
//   camera, light, collider, particles, animator, glow
//              the fields of Camera, Light, Collider, ParticleSystem, Animator, Glow
//   canvas     [240, 80]: a piece of interface that stands in the scene, in units of its own; "size" makes
//              it fit; or "screen": one that lies before it. What stands below is written as in views
//   walk       true: porters may walk here; ways are baked from such models
//
// The game may add words of its own to what this returns.
NodeLanguage& AddSceneLanguage(NodeFiles& files);
