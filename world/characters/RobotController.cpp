/*
 * Puts characters of the client's own making into the scene and takes the followers out again.
 * RobotRecord fills what their records share, the caller adds the rest, and CharacterMgr places
 * them. Ids of the crowd count upwards, while a follower's id comes from its slot; only followers
 * are listed, so ClearAllRobotNpc leaves the crowd alone.
 */
#include "world/characters/RobotController.h"

#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/records/NewMonsterPo.h"
#include "util/Format.h"
#include "util/RandomUtil.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

static Ptr<CharacterVo> RobotRecord(int id, int type, Vector3 pos, float speed) {
  const auto vo = New<CharacterVo>();
  vo->id = id;
  vo->type = type;
  vo->pos = pos;
  vo->moveSpeed = speed;
  vo->batHp = vo->batHpMax = 1000;
  vo->robotId = 1;
  return vo;
}

void RobotController::AddRobot(const Character& model, int robotNum, int robotType, float range) {
  constexpr float kSpeed = 5;
  for (int i = 0; i < robotNum; ++i) {
    // The area is a square, not a circle: with a range of 10 a robot in the corner is about 14
    // away.
    const Vector3 offset{Random::Float(-range, range), 0, Random::Float(-range, range)};
    const auto vo = RobotRecord(++addRobotID, robotType, model.Position() + offset, kSpeed);
    vo->SetName(Format("{0}{1}", KLocalization::GetLocalString(21800001), i));
    vo->modelAvatar = RandomUtil::Pick(ModelList);
    CharacterMgr::getInstance().addInScene(vo);
  }
}

void RobotController::AddRobotNpc(const std::vector<int>& npcList) {
  ClearAllRobotNpc();
  const auto hero = SceneController::CurrentHero();
  if (!hero) return;
  for (int slot = 0; slot < std::ssize(npcList); ++slot) {
    if (npcList.at(slot) == 0) continue;
    // An empty entry still uses up its slot, so the third entry gets kFollowerIds + 2, which is
    // 30002, whatever stands before it.
    const int id = kFollowerIds + slot;
    if (SceneController::Instance()->getCharacter(id)) return;
    const auto row = Find<NewMonsterPo>(npcList.at(slot));
    if (!row || row->sceneId != SceneController::curScenePo->id) continue;
    const auto vo = RobotRecord(id, RoleType::NPC, hero->Position(), hero->moveSpeed);
    vo->monsterTemplateId = row->id;  // which gives it its name
    vo->treasureIndex = slot;
    CharacterMgr::getInstance().addInScene(vo);
    followNpcUidList.push_back(id);
  }
}

void RobotController::ClearAllRobotNpc() {
  // The list is emptied before the first character is deleted, so the loop runs over a list that
  // nothing else can change.
  for (const int id : std::exchange(followNpcUidList, {})) CharacterMgr::delSceneCharacter(id);
}

void RobotController::ForgetAll() {
  addRobotID = kRobotIds;
  followNpcUidList.clear();
}

}  // namespace G
