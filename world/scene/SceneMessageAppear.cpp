// The commands of SceneMessage by which characters and projectiles come into view and leave it.
#include "config/helpers/ShownName.h"
#include "engine/scene/Clock.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "hud/HudNotes.h"
#include "net/wire/ReadVarints.h"
#include "util/Format.h"
#include "world/Ground.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/scene/SceneCommand.h"
#include "world/scene/SceneMessage.h"
#include "world/story/StoryMgr.h"

namespace Message {

// One record of an announcement, with what isn't kept in the character's own.
struct Appearance {
  // Made anew for each record and handed on when the character is added. The const methods below
  // still change it, as const covers the handle and not the record behind it.
  Ptr<CharacterVo> vo = New<CharacterVo>();
  // Kept as sent because CreateServerBullet takes it unconverted; characters get it in scene
  // units, 350 as 3.5.
  int speed = 0;         // hundredths
  bool witness = false;  // a player who only watches a fight
  // Filled for a TRAJECTORY only; with other kinds it stays at zero.
  struct {
    int skillId = 0, roleId = 0, subId = 0, rotate = 0;
    float direction = 0, rotationSpeed = 0, radius = 0;
  } shot;

  // Has to read its record to the very end, whether or not it is shown afterwards, since the next
  // one starts right behind it.
  explicit Appearance(ByteArray& command);
  void Enter(SceneController& scene) const;

 private:
  void ReadCommon(ByteArray& command);
  void ReadPlayer(ByteArray& command);
  void ReadShot(ByteArray& command);
  void AddCharacter() const;
  void EnterHero(SceneController& scene) const;
  void EnterPlayer(SceneController& scene) const;
};

// The rest of a record depends on its kind; an unknown kind has none.
Appearance::Appearance(ByteArray& command) {
  // First, because it reads the type on which the rest depends.
  ReadCommon(command);
  switch (vo->type) {
    case RoleType::MONSTER:
    case RoleType::NPC:
      vo->monsterTemplateId = command.ReadVarint32();
      vo->battleStatus = command.ReadByte();
      break;
    // These kinds have a template like monsters, but no battle status; reading one would eat the
    // first byte of the next record.
    case RoleType::CHEST:
    case RoleType::COLLECTION:
    case RoleType::AIRWALL:
    case RoleType::AIRWALL_FAKE:
    case RoleType::BUFF_POINT:
      vo->monsterTemplateId = command.ReadVarint32();
      break;
    case RoleType::PLAYER:
      ReadPlayer(command);
      break;
    case RoleType::TRAJECTORY:
      ReadShot(command);
      break;
    // Knights and pets share one layout, and only the field that takes the id differs.
    case RoleType::KNIGHT:
    case RoleType::PET:
      (vo->type == RoleType::PET ? vo->petId : vo->heroId) = command.ReadVarint32();
      vo->SetName(G::ShownName(command.ReadString()));
      vo->leaderId = command.ReadVarint32();
      break;
    case RoleType::MIRROR:
      vo->SetName(G::ShownName(command.ReadString()));
      // The clan is a single byte in the stream, so it can't join the varints and is read between
      // them and the dress.
      G::ReadVarints(command, vo->modelAvatar, vo->weaponAvatar, vo->leaderId);
      vo->clanId = command.ReadByte();
      vo->bodyDressId = command.ReadVarint32();
      break;
    case RoleType::ROBOT:
      vo->robotId = command.ReadVarint32();
      vo->SetName(G::ShownName(command.ReadString()));
      vo->roleId = command.ReadLong();
      vo->leaderId = command.ReadVarint32();
      break;
    case RoleType::TYPE_CHALLENGE:
      vo->SetName(G::ShownName(command.ReadString()));
      G::ReadVarints(command, vo->modelAvatar, vo->weaponAvatar);
      vo->clanId = command.ReadByte();
      break;
  }
}

void Appearance::ReadCommon(ByteArray& command) {
  vo->id = command.ReadVarint32();
  vo->type = command.ReadByte();
  // Both start from the place sent. AddCharacter later changes the height of pos alone, so origPos
  // keeps the original one.
  vo->pos = vo->origPos = WirePlace::Read(command).InScene();
  G::ReadVarints(command, speed, vo->batHp, vo->batHpMax);
  vo->moveSpeed = FromHundredths(speed);
  vo->state = command.ReadByte();
  // One byte sets both camps for the time being; ReadPlayer overwrites joinCamp with a value of
  // its own.
  vo->camp = vo->joinCamp = command.ReadByte();
  vo->direct = static_cast<float>(command.ReadVarint32());
  for (int left = command.ReadShort(); left > 0; --left) {
    auto& buff = vo->buffs.emplace_back();
    G::ReadVarints(command, buff.buffUid, buff.bufftid, buff.stack, buff.param, buff.leftTime);
    // The moment of arrival by the local clock, kept beside the leftTime that was sent.
    buff.reportTime = engine::Clock::RealTime();
  }
  vo->lv = command.ReadShort();
  vo->isCanSelect = command.ReadByte() == 1;
  // A second place is sent only for somebody who is moving. It ends the common part, so it must be
  // read before the fields of the kind.
  if (vo->state == RoleType::STATE_MOVE) vo->targetPos = WirePlace::Read(command).InScene();
}

void Appearance::ReadPlayer(ByteArray& command) {
  vo->gendar = command.ReadByte();
  vo->clanId = command.ReadByte();
  G::ReadVarints(command, vo->horseResourceId, vo->horseSkinDressId, vo->title);
  vo->titleName = G::ShownName(command.ReadString());
  vo->titleNo = command.ReadVarint32();
  vo->SetName(G::ShownName(command.ReadString()));
  G::ReadVarints(command, vo->modelAvatar, vo->weaponAvatar, vo->wingAvatar, vo->bodyDressId, vo->horseDressId,
                 vo->horseSkinResourcesId, vo->wingDressId, vo->weaponDressId, vo->faceDressId);
  vo->guildName = G::ShownName(command.ReadString());
  vo->roleId = command.ReadLong();
  vo->grade = command.ReadByte();
  vo->pkMode = command.ReadByte();
  // Replaces the value that ReadCommon took from camp.
  vo->joinCamp = command.ReadByte();
  vo->isLeader = command.ReadByte();
  for (int left = command.ReadShort(); left > 0; --left) {
    // Read in a statement of its own: in an assignment C++17 evaluates the right side first, so
    // with both reads in one line the count would be taken for the key.
    const int templateId = command.ReadVarint32();
    vo->gatherDic[templateId] = command.ReadVarint32();
  }
  witness = command.ReadBool();
  vo->isHide = command.ReadBool();
  G::ReadVarints(command, vo->zjLv, vo->petId, vo->guildId);
  vo->petName = G::ShownName(command.ReadString());
  vo->petStar = command.ReadVarint32();
}

void Appearance::ReadShot(ByteArray& command) {
  G::ReadVarints(command, shot.skillId, shot.roleId, shot.subId, shot.rotate);
  // The record of a shot that doesn't rotate ends here; the last three fields stay at zero.
  if (shot.rotate == 0) return;
  shot.direction = command.ReadFloat();
  // Not in hundredths, unlike the radius, where 150 becomes 1.5.
  shot.rotationSpeed = static_cast<float>(command.ReadVarint32());
  shot.radius = FromHundredths(command.ReadVarint32());
}

void Appearance::Enter(SceneController& scene) const {
  switch (vo->type) {
    case RoleType::PLAYER:
      return EnterPlayer(scene);
    case RoleType::TRAJECTORY:
      return G::ActBatScriptlet::Instance()->CreateServerBullet(vo, shot.skillId, shot.roleId, shot.subId, speed,
                                                                shot.rotate, shot.direction, shot.rotationSpeed,
                                                                shot.radius);
    case RoleType::MIRROR:
      // A mirror fights for its leader's camp, but only if the leader is in the scene already;
      // otherwise it keeps the camp that was sent. After that it is added like the others.
      if (const auto leader = scene.getCharacter(vo->leaderId)) vo->camp = leader->characterVo->camp;
      [[fallthrough]];
    case RoleType::MONSTER:
    case RoleType::NPC:
    case RoleType::CHEST:
    case RoleType::COLLECTION:
    case RoleType::AIRWALL:
    case RoleType::AIRWALL_FAKE:
    case RoleType::BUFF_POINT:
    case RoleType::KNIGHT:
    case RoleType::ROBOT:
    case RoleType::PET:
    case RoleType::TYPE_CHALLENGE:
      return AddCharacter();
  }
}

// It falls from the sky to the ground, whatever height was sent.
void Appearance::AddCharacter() const {
  vo->pos.y = G::kSkyHeight;
  const auto battle = Facade::Proxy<G::NewGangBattleProxy>();
  // Only something with a template can be held back by the guild battle, and it is then not added
  // here. Players have none and go straight on.
  if (vo->monsterTemplateId != 0 && battle && battle->CheckIsLoading(vo)) return;
  G::CharacterMgr::getInstance().addInScene(vo);
}

void Appearance::EnterPlayer(SceneController& scene) const {
  // Where there is no model for the gender, the one sent stays.
  vo->modelAvatar = G::SceneNodeFactory::ModelOfGender(vo->modelAvatar, vo->gendar).value_or(vo->modelAvatar);
  // Tested before witness, as the player's own hero enters even when he only watches. Other
  // players who watch are never added, nor is an older record of theirs updated.
  if (vo->id == SceneController::curUid) {
    EnterHero(scene);
  } else if (witness) {
    return;
  } else {
    AddCharacter();
  }
  // It may have been there already, with an older record.
  const auto character = scene.getCharacter(vo->id);
  // Adding needn't have led to a character in the scene, so the steps below are left out without
  // one.
  if (!character) return;
  character->characterVo->isHide = vo->isHide;
  character->SetSpeed(FromHundredths(speed));
  const bool shown = !vo->isHide && !G::StoryMgr::isPlayingCG;  // a story shows everybody at its end
  character->visibel = !shown;                                  // or the call might find nothing to do
  character->SetVisibel(shown);
}

void Appearance::EnterHero(SceneController& scene) const {
  // The hero starts standing, whatever was sent. A record that says he is moving would otherwise
  // bring along a state and a target from before he entered.
  vo->state = RoleType::STATE_STAND;
  vo->targetPos = {};
  DebugUtil::log(G::Format("creatureMini() 添加主角 name: {0} pos: {1}", vo->name(), G::PlaceText(vo->pos)),
                 DebugUtil::INFO);
  scene.onHeroEnter(vo, vo->pos, {});
  G::MainDungeonProxy::isWitnessABattle = witness;
  // Comes after onHeroEnter, which is expected to set scene.hero; without a hero, or for a
  // witness, nothing is announced.
  if (!witness && scene.hero) Facade::SendNotification(NotificationConstant::WITNESSABATTLEENTRANCE);
}

void SceneMessage::creatureMini(ByteArray& command) {
  const auto scene = SceneController::Instance();
  if (!scene) {
    DebugUtil::log("creatureMini 场景未初始化完毕，发送玩家传送地图消息刷出玩家", DebugUtil::INFO);
    // The command is left unread, as there is no scene to put anybody in; the server is asked to
    // send the creatures again.
    return SceneController::RequestCreatures();
  }
  // Sent before the player left, or went on to another scene, at whose end all are asked for.
  if (!SceneController::curScenePo || SceneController::isLoadingScene) return;
  for (int left = command.ReadShort(); left > 0; --left) {
    // Read outside Guard, so that the next record is found at the right place whatever happens
    // while this one enters.
    const Appearance appearance(command);
    Guard("appearance", [&] { appearance.Enter(*scene); });
  }
}

void SceneMessage::creatureRemove(ByteArray& command) {
  const auto scene = SceneController::Instance();
  if (!scene) return;
  for (int left = command.ReadShort(); left > 0; --left) {
    const int id = command.ReadVarint32();
    if (!scene->hero || id == scene->hero->characterVo->id) return;
    G::CharacterMgr::delSceneCharacter(id);
    // The id doesn't tell whether it belonged to a character or to a shot, so both keepers are
    // asked to remove it.
    G::ActBatScriptlet::Instance()->RemoveServerBullet(id);
  }
}

}  // namespace Message
