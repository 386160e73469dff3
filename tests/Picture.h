#pragma once

#include <string>

// With PICTURES=DIR, saves the screen as "name.png" there: a test has the rows that no walk comes by.
void Picture(const std::string& name);

namespace engine {
class Camera;
}
// Whether what it films into a texture is more than an empty picture.
bool SeesAnything(const engine::Camera& camera);
