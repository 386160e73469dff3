#pragma once

#include "features/games/small/SmallGameUnit.h"

namespace G {

// A piece of the jigsaw. It follows the finger until it comes near its place, and snaps in there.
class JigsawPuzzleFrag : public Component {
 public:
  Ref<SceneNode> m_target;  // its place, marked while it is dragged
  std::function<void()> m_actDone;

  void ResetValue();
  bool CheckIfCollision() const;  // whether it touches its place

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  static constexpr float StartScale = 0.5f, TargetScale = 1;
  static constexpr float ScaleTime = 0.5f, MoveTime = 0.5f;
  static constexpr float kSnapDistance = 100;

  void OnDrag(Vector2 pointer);
  void OnEndDrag();
  void Snap();
  float DistanceToPlace() const;

  bool m_done = false;
  Ref<SceneNode> m_particle;  // its trail
  Ref<Camera> m_camera;
  Ref<SceneNode> m_startParent;
  Vector3 m_startPos;  // in the tray, as a point of the world
};

// Six pieces are dragged onto their places; then the whole picture is shown.
class JigsawPuzzle : public SmallGameUnit {
 public:
  static constexpr char kTemplate[] = "UI/SmallGameView/JigsawPuzzle";

  Ref<SceneNode> m_node, m_all, m_fragsNode, m_closeBtn;  // the board, the finished picture, the tray
  Ref<SceneNode> m_particle1, m_particle2;
  std::vector<Ref<JigsawPuzzleFrag>> m_frags;

  void Init() override;
  void CloseGame() override;

  // An effect is named after the node that holds it.
  static void PlayParticleEffect(const Ref<SceneNode>& effect);
  static void StopEffect(const Ref<SceneNode>& effect);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static constexpr int TargetCount = 6;

  void ActionDone();
  void Complete();
  void ShowPicture();

  int m_count = 0;
};

}  // namespace G
