#pragma once

#include "features/friends/FriendVO.h"

namespace G {

// Portrait and name of a role in a row of a list.
struct FriendFace {
  void Fields(Binder& b, std::string_view namePath = "Info/NameInfo/Name");
  // Answers the portrait.
  Ref<SceneNode> Show(const FriendVO& fv, bool clickable = false) const;

  Ref<SceneNode> head;
  Ref<Text> name;
};

// The friendliness with a role as a row of hearts.
struct FriendHearts {
  void Fields(Binder& b, std::string_view path);
  void Show(const FriendVO& fv) const;

  std::vector<Ref<Image>> hearts;
};

}  // namespace G
