#pragma once

#include "features/games/small/SmallGameUnit.h"
#include "ui/Window.h"

namespace G {

// Empty: the game becomes its child and goes with it.
struct SmallGameView : BaseUIView {
  static constexpr char kTemplate[] = "UI/SmallGameView/SmallGameViewNew";
};

// Puts the game of a quest step on the screen.
class SmallGameMediator : public WindowMediator<SmallGameView> {
 public:
  SmallGameMediator();

 private:
  static const char* TemplateOf(GameType type);  // null for a type without a game

  void Show(Row<NewTaskPo> quest);
  Routine Load(Row<NewTaskPo> quest);
  void Start(const Ref<SceneNode>& prototype, Row<NewTaskPo> quest);
  void Close();

  RoutineHandle loading_;
  Ref<SceneNode> game_;
};

}  // namespace G
