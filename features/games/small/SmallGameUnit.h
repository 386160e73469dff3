#pragma once

#include "config/records/NewTaskPo.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// As quests name a game in their second parameter. Only four of them can be played.
enum class GameType {
  Default,
  JigsawPuzzle,
  UnLockGame,
  RapPanel,
  Eraser,
  Divination,
  NeiGong,
  Eatchicken,
  Poetry,
  MedicationGame,
  ShowEffect,
};

// Base of the games that a quest step asks for; sits at the root of the game's template.
class SmallGameUnit : public Component {
 public:
  std::function<void()> OnClose;

  void SetData(Row<NewTaskPo> po) { m_NewTaskPo = po; }
  Row<NewTaskPo> GetData() const { return m_NewTaskPo; }

  virtual void Init() {}  // once it has its quest
  void CompleteGame();    // moves the quest on, at most once
  virtual void CloseGame();

  static void PlayEffect(std::string_view name, const Ref<SceneNode>& root);
  // Keeps its depth: off the plane of the canvas it could not be touched again.
  static void MoveToPointer(SceneNode& node, const Camera& camera, Vector2 pointer);

 protected:
  void Destroyed() override { ReportWin(); }
  // The player's part is done: the quest moves on even if the game is closed before its closing show is over.
  void Win() { won_ = true; }
  void CloseAfter(float seconds);

 private:
  void ReportWin();

  Row<NewTaskPo> m_NewTaskPo;
  bool won_ = false, reported_ = false;
};

// No game at all: an effect is shown for a while.
class ShowEffect : public SmallGameUnit {
 public:
  static constexpr char kTemplate[] = "UI/SmallGameView/ShowEffect";

  Ref<SceneNode> EffectContainer;

  void Init() override;

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
