#pragma once

#include "framework/Facade.h"
#include "net/wire/ByteArray.h"
#include "util/DebugUtil.h"
#include "world/Ground.h"
#include "world/OwnNotes.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

// What the sources of SceneMessage share.
namespace Message {

using G::ByteArray;
using G::Character;
using G::CharacterVo;
using G::DebugUtil;
using G::Facade;
using G::FromHundredths;
using G::Player;
using G::RoleType;
using G::SceneController;
namespace NotificationConstant = G::NotificationConstant;

// A place as it travels.
struct WirePlace {
  int x = 0, y = 0, z = 0;

  static WirePlace Read(ByteArray& command) {
    return {command.ReadVarint32(), command.ReadVarint32(), command.ReadVarint32()};
  }
  Vector3 InScene() const { return FromHundredths(x, y, z); }
};

inline void LogUnknownCharacter(std::string_view handler, int id) {
  DebugUtil::log("SceneMessage." + std::string(handler) + ":未找到角色：" + std::to_string(id), DebugUtil::INFO);
}

// The character that a command names. None outside of a scene, and with a line in the log for an unknown id.
inline Ref<Character> NamedCharacter(std::string_view handler, int id) {
  const auto scene = SceneController::Instance();
  const auto character = scene ? scene->getCharacter(id) : nullptr;
  if (scene && !character) LogUnknownCharacter(handler, id);
  return character;
}

}  // namespace Message
