#pragma once

namespace G {

// The legacy commands about what goes on in a scene. They come and go all the time, whatever the player does.
constexpr bool IsSceneCommand(int id) { return id >= 18000 && id <= 18499; }

}  // namespace G
