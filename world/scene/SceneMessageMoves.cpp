// The commands of SceneMessage that relay walks and jumps. An id that is no character's may be a projectile's.
#include "util/Format.h"
#include "world/Ground.h"
#include "world/characters/Horse.h"
#include "world/characters/MovableComp.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneCommand.h"
#include "world/scene/SceneMessage.h"

namespace Message {

using G::ActBatScriptlet;
using G::CharacterStatusType;

// What every report of a move begins with.
struct MoveReport {
  // Members are initialised in the order of their declaration, so this order is also the order in
  // which the command is read. Moving one of them would shift every value that follows.
  int id;
  WirePlace place;
  float direction;

  explicit MoveReport(ByteArray& command)
      : id(command.ReadVarint32()), place(WirePlace::Read(command)), direction(command.ReadFloat()) {}

  // Into the record of the character that it names, which is the answer.
  Ref<Character> Store(std::string_view handler) const {
    // Answers an empty reference when the id names nobody, so callers test the result before they
    // touch the body. Only the data changes here; moving or turning the figure is left to the
    // caller.
    const auto character = NamedCharacter(handler, id);
    if (!character) return {};
    character->characterVo->pos = place.InScene();
    character->characterVo->direct = direction;
    return character;
  }
};

// A mount walks for its rider.
static Ref<Character> WalkerOf(const Ref<Character>& character) {
  // An empty reference passes through as it came, and whoever is no Player walks for itself.
  const auto player = character ? character->As<Player>() : nullptr;
  return player ? player->Body() : character;
}

// Only the height of players can be trusted.
static void SetWalkerPlace(Character& walker, WirePlace place) {
  if (walker.characterVo->type == RoleType::PLAYER) {
    walker.characterVo->pos = place.InScene();
  } else {
    // The ray gets the numbers as they came over the wire, not the converted ones of InScene().
    walker.SetTargetPosByRay(static_cast<float>(place.x), static_cast<float>(place.y), static_cast<float>(place.z));
  }
}

// Other states are left alone, so a report that comes late cannot raise one who is marked
// STATE_DIE.
static void EndAnnouncedWalk(CharacterVo& vo) {
  if (vo.state == RoleType::STATE_MOVE) vo.state = RoleType::STATE_STAND;
}

// The hero's own walk is not replayed, since his client has already begun it. The starting place
// matters only to projectiles; a character runs to the goal from wherever it stands now.
void SceneMessage::mapMoveStart(ByteArray& command) {
  const auto [id, from, direction] = MoveReport(command);
  const auto to = WirePlace::Read(command);
  const auto scene = SceneController::Instance();
  if (!scene || id == SceneController::curUid) return;
  const auto character = scene->getCharacter(id);
  // The projectiles are asked only if no character has the id, and the log is written only if they
  // refuse it too. Either way there is no walker, and the method ends below.
  if (!character && !ActBatScriptlet::Instance()->ServerBulletStartMove(id, from.InScene(), to.InScene())) {
    LogUnknownCharacter("mapMoveStart", id);
  }
  const auto walker = WalkerOf(character);
  if (!walker) return;
  CharacterVo& vo = *walker->characterVo;
  SetWalkerPlace(*walker, to);
  vo.direct = direction;
  // For its first frame, and for its model, which may come later.
  vo.state = RoleType::STATE_MOVE;
  // Must follow SetWalkerPlace, so that the goal is the new place and not the last one.
  vo.targetPos = vo.pos;
  if (!walker->isInit) return;
  walker->RunToPoint(vo.pos);
  DebugUtil::log(G::Format("<color=#666666FF>移动{0} {1}</color>", id, G::PlaceText(vo.pos)), DebugUtil::INFO);
}

// Settles a walk at its reported end: one who is still far off runs the rest, one who is close
// glides into place.
void SceneMessage::mapMoveEnd(ByteArray& command) {
  constexpr float kNear = 1, kGlideTime = 0.3f;
  const auto [id, end, direction] = MoveReport(command);
  const auto scene = SceneController::Instance();
  if (!scene || id == SceneController::curUid) return;
  const auto character = scene->getCharacter(id);
  if (!character && !ActBatScriptlet::Instance()->ServerBulletOnmoveEnd(id, end.InScene(), direction)) {
    LogUnknownCharacter("mapMoveEnd", id);
  }
  const auto walker = WalkerOf(character);
  if (!walker) return;
  CharacterVo& vo = *walker->characterVo;
  SetWalkerPlace(*walker, end);
  // One who is no player keeps the yaw that its body has now, and the reported direction is
  // dropped.
  vo.direct = vo.type == RoleType::PLAYER ? direction : walker->Node().Transform().Euler().y;
  EndAnnouncedWalk(vo);
  // At a distance of 0.4 the walker stops and glides; at exactly 1 it still runs. The announced
  // walk has been ended in the data before this, even if the body has some way to go.
  if (G::GroundDistance(walker->Position(), vo.pos) >= kNear) return walker->RunToPoint(vo.pos);
  walker->RunStop(false);
  if (walker->movableComp) walker->movableComp->moveTo(vo.pos, walker->moveSpeed, vo.direct, {}, false, kGlideTime);
}

// The only report that may move the hero, too.
void SceneMessage::mapMovePos(ByteArray& command) {
  const auto [id, place, direction] = MoveReport(command);
  const auto walker = WalkerOf(NamedCharacter("mapMovePos", id));
  if (!walker) return;
  const auto player = walker->As<Player>();
  // A path that the hero is following, or a jump of his, goes before the report, which is then
  // dropped whole, before any data changes.
  if (walker->IsLocal() && (walker->FindPath || (player && player->IsJump()))) return;
  CharacterVo& vo = *walker->characterVo;
  walker->RunStop(false);
  EndAnnouncedWalk(vo);
  SetWalkerPlace(*walker, place);
  if (vo.type == RoleType::PLAYER) {
    // Without ground below, the reported x and z are kept with the height at which the walker
    // stands: a report of (10, 5, 20) for one at height 3 gives (10, 3, 20).
    vo.pos = G::GroundBelow(vo.pos, 1).value_or(Vector3{vo.pos.x, walker->Position().y, vo.pos.z});
  }
  vo.direct = direction;
  walker->SetPosition(vo.pos);
  if (walker->characterWrap) walker->characterWrap->ClearSrvActQueue();
}

// Its goal would outlast the jump.
static void EndWalk(Player& player) {
  // The body to be stopped may be the mount, while the goal and the announced state belong to the
  // rider.
  const auto walker = player.Body();
  if (walker->currentStatus() == CharacterStatusType::MOVE) walker->RunStop(false);
  player.targetPoint = {};
  EndAnnouncedWalk(*player.characterVo);
}

void SceneMessage::mapJump(ByteArray& command) {
  const int stage = command.ReadByte();
  const MoveReport report(command);
  const auto character = report.Store("mapJump");
  if (!character) return;
  // The yaw comes first, since moveDirect is read from the turned body.
  character->SetYaw(report.direction);
  character->moveDirect = character->Node().Transform().Forward();
  const auto player = character->As<Player>();
  // The stage is stored even if nothing else happens. From jumpNum 1, stage 2 starts a new leap; a
  // second report of stage 2 finds 2 >= 2 and stops here, so the leap is not begun twice.
  if (!player || std::exchange(player->jumpNum, stage) >= stage) return;
  EndWalk(*player);
  player->SetPosition(report.place.InScene());
  player->ChangeStatus(CharacterStatusType::JUMP_UP, true);
}

// Updates the record alone; neither the status nor the body changes here.
void SceneMessage::mapJumpDown(ByteArray& command) { MoveReport(command).Store("mapJumpDown"); }

void SceneMessage::mapJumpEnd(ByteArray& command) {
  const MoveReport report(command);
  const auto character = report.Store("mapJumpEnd");
  const auto player = character ? character->As<Player>() : nullptr;
  if (!player) return;
  // Back to 0, or the first stage of the next jump would count as one already seen.
  player->jumpNum = 0;
  if (player->horse) return;  // which has ended the jump
  player->SetPosition(report.place.InScene());
  player->SetYaw(report.direction);
  if (player->navMeshAgent) player->ResetRealPoint();
  player->ChangeStatus(CharacterStatusType::JUMP_CUSION);
}

// The speed comes in hundredths, so 350 means 3.5. A rider and his mount both get it, since the
// mount is what walks. An id without a character is offered to the projectiles before it is
// logged.
void SceneMessage::creatureMoveSpeed(ByteArray& command) {
  const int id = command.ReadVarint32();
  const float speed = FromHundredths(command.ReadVarint32());
  const auto scene = SceneController::Instance();
  if (!scene) return;
  if (const auto character = scene->getCharacter(id)) {
    character->SetSpeed(speed);
    const auto player = character->As<Player>();
    if (player && player->horse) player->horse->SetSpeed(speed);
    return;
  }
  if (!ActBatScriptlet::Instance()->ServerBulletChangeSpeed(id, speed)) LogUnknownCharacter("creatureMoveSpeed", id);
}

}  // namespace Message
