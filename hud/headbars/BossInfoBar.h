#pragma once

#include "engine/motion/Tween.h"
#include "util/Names.h"

namespace G {

class BossHealthBar;
class Monster;

// The main screen's panel of the boss in the fight: who it is, its hit points and what it is casting.
// In one scene two bosses share it.
class BossInfoBar : public Component {
 public:
  enum class SkillState { Chant = 1, Channel, Interrupted, Completed };

  Ref<Text> txtLv, txtName, txtDes, txtMaxDamage, txtBossCD;
  Ref<BossHealthBar> bossHealthBar;
  Ref<SceneNode> bossCDBar;
  Ref<Image> bossCDBarBg, bossCDFast;

  bool Shows(int uid) const { return uid == uid_; }
  bool IsLeftBehind() const;
  void setBossInfo(int uid);  // nothing happens unless it is a monster
  void setTxtName(const std::string& nameStr, const std::string& speciality);
  void showMaxDamagePlayer(const std::string& playerName);
  void setHpValue(int uid);  // its hit points have changed; of another boss only those of the pair count
  void setBossSkillState(const std::string& skillName, SkillState skillState, float cdTime);
  void HideBossInfo() { pair_ = {}; }
  void Forget() { uid_ = 0; }  // whoever comes next with that number is another one

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  static constexpr int kPairParam = 373;  // the scene, and the rows of both

  struct Boss {
    std::string name, speciality;
    std::int64_t hp = 0, maxHp = 0;
  };

  static std::vector<int> PairIds();  // empty outside of their scene
  static Boss Read(const Monster& boss);
  bool Remember(const Monster& boss);  // false unless it is of the pair
  Boss Joined(Boss boss) const;

  void Cast(const std::string& skillName, float from, float seconds, std::function<void()> done);
  void EndCast(int textId, Color colour);
  void ShowCastBar(bool show);
  void bossCdBarFade();
  void EndFade();
  std::array<Ref<Graphic>, 3> CastParts() const;

  int uid_ = 0;  // of the monster, which may be gone
  Ref<Monster> monster;
  std::array<Boss, 2> pair_;  // as last seen
  Tween tween;
  RoutineHandle linger_;
  std::vector<Tween> fades_;
};

}  // namespace G
