#pragma once

#include "ui/images/SceneNodeRenderTexture.h"

namespace G {

struct NewLinesPo;

// Who speaks a line of a dialog, for both windows that show one.
struct Speaker {
  static constexpr CameraSettingParams kCamera{.FieldOfView = 28, .LocalPosition = {0, 1, 5}};

  static bool IsPlayer(const NewLinesPo& line);
  static bool ShowsPlayer(const NewLinesPo& line);  // a line of the player may have the portrait of an NPC
  static std::string Name(const NewLinesPo& line);
  static ModelObjectSettingParams Placement(const NewLinesPo& line);
  // Raises when the line names no NPC.
  static void ShowNpc(const NewLinesPo& line, Vector2 size, const Ref<TextureImage>& portrait);

 private:
  static constexpr char kPlayer[] = "none";
};

}  // namespace G
