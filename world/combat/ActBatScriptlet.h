#pragma once

#include "util/OrderedMap.h"
#include "util/Singleton.h"
#include "world/combat/BattleLine.h"
#include "world/effects/IOwnedEffect.h"

namespace G {

class Bullet;
class ServerBullet;
class SkillIndicator;
struct BallisticData;
struct CharacterVo;

enum class WarningFrameType { circle, rect, fan };

// The root of all battles. It keeps what belongs to no fighter: bullets, damage areas, hate lines, warnings and the
// range indicator. Its children are the pool of effects, and behind them the models of the indicator.
class ActBatScriptlet : public ScriptletSingleton<ActBatScriptlet>, public IOwnedEffect {
 public:
  static inline int m_frame = 15;  // frames between two purges of idle lines

  Ptr<SkillIndicator> indicator;        // there with the first fighter
  std::vector<Ptr<Bullet>> allBullets;  // those of casts, which leave it by themselves

  void Init();  // once; later calls do nothing
  void updateServerBullets();

  // Bullets that the server moves like creatures. A new one's speed is in centimetres. False: there is no such bullet.
  void CreateServerBullet(const Ptr<CharacterVo>& vo, int skillId, int roleId, int subId, int speed, int rotate,
                          float dir, float rotSpeed, float radius);
  bool ServerBulletStartMove(int uid, Vector3 start, Vector3 target);
  bool ServerBulletChangeSpeed(int uid, float speed);
  bool ServerBulletOnmoveEnd(int uid, Vector3 end, float direct);
  void BroadCastOnRotate(int bulletUid, float startAngle, float radius, float speed);
  void RemoveServerBullet(int uid);

  void CreateServerDamageArea(int casterId, int skillId, int ballisticIndex, int x, int z);
  void OpenWarningFrame(WarningFrameType type, Vector3 pos, float dir, Vector3 scale);
  void ServerHateLine(int bossId, int playerId);

  void recycleAllLines();
  void HideAllEffect();
  void LeaveScene();  // the server takes back nothing of a scene that the hero leaves

  Ref<SceneNode> Transform() const override { return {}; }
  bool IsFollowPos() const override { return false; }
  bool IsFollowRot() const override { return false; }
  float PlaySpeed() const override { return 1; }
  bool ByLeader() const override { return false; }
  bool IsRidingHorse() const override { return false; }

 protected:
  void Frame() override;

 private:
  static void PlaceEffect(const Ref<EffectNode>& effect, Vector3 pos, float yaw);
  Ptr<ServerBullet> FindBullet(int uid) const;
  static Ref<CharacterWrap> DrivenSender(const ServerBullet& bullet);
  static void PullSender(ServerBullet& bullet);
  static void LendSpeed(ServerBullet& bullet, CharacterWrap& sender);
  static void RestoreSpeed(ServerBullet& bullet);
  static Vector3 OnFloor(const BallisticData& data, Vector3 start, Vector3 target);

  std::map<int, BattleLine> allLines;  // by boss
  OrderedMap<int, Ptr<ServerBullet>> serverBullets;
};

}  // namespace G
