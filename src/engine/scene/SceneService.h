#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Scene.h"

#include <string>

// Registers a shared service that is a component: made at its first request, on an object of its own, so that
// it hears the frames.
template <class T>
void AddSceneService(Services& services, std::string objectName) {
    services.AddMaker<T>([objectName = std::move(objectName)](Services& services) {
        T& component = services.Get<Scene>().Make(objectName).template Add<T>();
        return std::shared_ptr<T>(&component, [](T*) {});    // dies with the scene
    });
}
