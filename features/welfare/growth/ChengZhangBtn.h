/*
 * Binds a button with two ids and passes both to a handler when it is pressed.
 */
#pragma once

#include "ui/Widgets.h"

namespace G {

// The button of a growth task's entry.
struct ChengZhangBtn : Component {
  Ref<Button> btn;
  Ref<SceneNode> BtnBg, lasheng, redPoint;
  int id = 0, taskId = 0;
  std::function<void(int id, int taskId)> itemGotoOnClick;

  void Fields(Binder& b) override {
    b.Field(btn, "btn");
    b.Field(id, "id");
    b.Field(taskId, "taskId");
    b.Field(BtnBg, "BtnBg");
    b.Field(lasheng, "lasheng");
    b.Field(redPoint, "redPoint");
  }

  void Created() override {
    ClickEnabled(btn, [this] {
      // The handler and the ids are read at the press, so an owner may set or change them after
      // Created. Without a handler nothing happens.
      if (itemGotoOnClick) itemGotoOnClick(id, taskId);
    });
  }
};

}  // namespace G
