/*
 * Runs a jigsaw in which each piece handles its own dragging and reports to the board once, when
 * it snaps in. The board counts these reports. The sixth marks the game as won, and timed steps
 * then slide the board aside, show the picture and close the game. Init must hand each piece its
 * callback and reset it before play.
 */
#include "features/games/small/JigsawPuzzle.h"

#include "engine/motion/Tween.h"
#include "engine/scene/Binder.h"
#include "engine/space/Camera.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "world/effects/EffectController.h"

namespace G {

void JigsawPuzzleFrag::Fields(Binder& b) {
  b.Field(m_target, "m_target");
  b.Field(m_camera, "m_camera");
}

void JigsawPuzzleFrag::Created() {
  if (!m_camera) m_camera = UIManager::uiCamera();
  m_particle = Node().Child(0);
}

void JigsawPuzzleFrag::ResetValue() {
  constexpr Vector3 kRaise{0, 30, 0};
  Transform& piece = Node().Transform();
  // Only the first reset notes the tray and the raised position. Later the piece may hang
  // elsewhere, and noting again would add another 30: from y 100 it starts at 130 each time.
  if (!m_startParent) {
    m_startPos = piece.Position() + kRaise;
    m_startParent = Node().Parent();
  }
  Node().SetParent(m_startParent);
  piece.SetLocalScale(Vector3::One * StartScale);
  piece.SetPosition(m_startPos);
  Node().SetActive(true);
  m_done = false;
  m_target->SetActive(false);
  JigsawPuzzle::StopEffect(m_particle);
}
bool JigsawPuzzleFrag::CheckIfCollision() const {
  // The reach is the mean of the half sums of both sizes: 200x100 and 100x100 give (150 + 100) / 2
  // = 125.
  const Vector2 reach = (m_target->Rect()->SizeDelta() + Node().Rect()->SizeDelta()) / 2;
  return DistanceToPlace() <= (reach.x + reach.y) / 2;
}

bool JigsawPuzzleFrag::PointerEvent(PointerKind kind, PointerData& data) {
  if (kind != PointerKind::Drag && kind != PointerKind::EndDrag) return false;
  // A piece in place still takes the event but ignores it, so letting go can't send it back to the
  // tray.
  if (!m_done) kind == PointerKind::Drag ? OnDrag(data.position) : OnEndDrag();
  return true;
}

void JigsawPuzzleFrag::OnDrag(Vector2 pointer) {
  m_target->SetActive(true);
  Node().ToLast();
  Tween::KillAll(&Node());  // it may be caught on its way back
  Tween::Scale(&Node(), Vector3::One * TargetScale, ScaleTime);
  // Measured before the piece moves, so it is the position from the previous drag event that
  // counts. 99 snaps, 100 doesn't. The scaling begun above runs on to full size.
  if (DistanceToPlace() < kSnapDistance) return Snap();
  SmallGameUnit::MoveToPointer(Node(), *m_camera, pointer);
  if (!m_particle->Active()) JigsawPuzzle::PlayParticleEffect(m_particle);
}

void JigsawPuzzleFrag::OnEndDrag() {
  m_target->SetActive(false);
  JigsawPuzzle::StopEffect(m_particle);
  Tween::KillAll(&Node());
  Tween::Move(&Node(), m_startPos, MoveTime);
  Tween::Scale(&Node(), Vector3::One * StartScale, ScaleTime);
}

void JigsawPuzzleFrag::Snap() {
  m_done = true;
  m_target->SetActive(false);
  // The piece changes parent only after landing, but is counted at once by m_actDone.
  Tween::Move(&Node(), m_target->Transform().Position(), MoveTime,
              {.onComplete = [this] { Node().SetParent(m_target->Parent()); }});
  JigsawPuzzle::StopEffect(m_particle);
  m_actDone();
}

float JigsawPuzzleFrag::DistanceToPlace() const {
  return Distance(Vector2(m_target->Transform().Position()), Vector2(Node().Transform().Position()));
}

void JigsawPuzzle::Fields(Binder& b) {
  b.Part(m_node, "Node");
  b.Part(m_closeBtn, "Node/Close");
  b.PartIfAny(m_particle1, "Node/Content/pintu7");
  b.PartIfAny(m_particle2, "Node/Content/pintu8");
  b.Field(m_all, "m_all");
  b.Field(m_fragsNode, "m_fragsNode");
  b.Field(m_frags, "m_frags");
  b.Op("Complete", &JigsawPuzzle::Complete);
}

void JigsawPuzzle::Created() {
  Click(m_closeBtn, [this] { CloseGame(); });
}

void JigsawPuzzle::Init() {
  StopEffect(m_particle1);
  StopEffect(m_particle2);
  m_fragsNode->SetActive(true);
  m_all->SetActive(false);
  // The board goes back first, because the first ResetValue notes world positions.
  m_node->Transform().SetLocalPosition({});
  for (const auto& piece : m_frags) {
    piece->m_actDone = [this] { ActionDone(); };
    piece->ResetValue();
  }
  m_count = 0;
}

void JigsawPuzzle::CloseGame() {
  Destroy(m_particle2);
  Destroy(m_particle1);
  SmallGameUnit::CloseGame();
}

void JigsawPuzzle::PlayParticleEffect(const Ref<SceneNode>& effect) {
  if (!effect) return;
  effect->SetActive(true);
  PlayEffect(effect->Name(), effect);
}

void JigsawPuzzle::StopEffect(const Ref<SceneNode>& effect) {
  if (!effect) return;
  EffectController::stopEffectNow(effect);
  effect->SetActive(false);
}

void JigsawPuzzle::ActionDone() {
  if (++m_count < TargetCount) return PlayParticleEffect(m_particle1);
  // Win comes before the delay, so closing the game during the show still moves the quest on.
  Win();
  // The name must match the one given to b.Op in Fields.
  CallLater("Complete", 2);
}

void JigsawPuzzle::Complete() {
  constexpr Vector3 kAside{140, 0, 0};
  Tween::MoveLocal(m_node, kAside, 1, {.onComplete = [this] { ShowPicture(); }});
}

void JigsawPuzzle::ShowPicture() {
  for (const auto& piece : m_frags) ShowPart(piece, false);
  Tip(21801783);
  m_all->SetActive(true);
  // Closing reports the win. Undisturbed, that is five seconds after the last snap: 2 of waiting,
  // 1 of sliding, 2 of picture.
  CloseAfter(2);
}

}  // namespace G
