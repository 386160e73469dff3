#pragma once

#include "engine/scene/SceneNode.h"
#include "features/chat/ChatVO.h"

namespace G {

// On every row of a chat list: the line that it stands for.
class ChatItemView : public Component {
 public:
  void setData(const Ptr<ChatVO>& vo) { data = vo; }
  void show(bool value) { Node().SetActive(value); }

  Ptr<ChatVO> data;
};

}  // namespace G
