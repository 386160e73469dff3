#pragma once

#include "ui/widgets/ExScriptlet.h"

namespace G {

class Character;
class Monster;
struct MartialArtBossVo;

// A contested boss and the player who holds it, either of whom can be taken as the target.
class MainDungeonOwnerInfoView : public Component {
 public:
  struct Line {
    Ref<SceneNode> root, select, lock;
    Ref<Image> icon;
    Ref<Text> txtName, txtNumber;  // the boss's level, the owner's power
    Ref<Slider> hp;
    Ref<Button> btnLock;

    void Bind(Binder& b, const std::string& path, std::string_view number, std::string_view button);
    void Mark(bool targeted) const;
  };

  Line bossitem, owneritem;

  void Show(const Ref<Monster>& boss);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  Ptr<MartialArtBossVo> State() const;
  Ref<Character> Owner() const;
  void Lock(const Ref<Character>& target) const;
  void MarkTarget(const Ref<Character>& target) const;

  Ref<Monster> monster;
};

// One form of the damage ranking, with as many rows as its layout has.
class MainDungeonHitInfoForm : public Component {
 public:
  struct Line : Component {
    Ref<Text> name, hit;
    void Fields(Binder& b) override;
  };

  std::vector<Ref<Line>> rows;
  Ref<Text> myHit;

 protected:
  void Fields(Binder& b) override;
};

// Who has dealt a ranked boss the most damage, expanded or collapsed.
class MainDungeonHitInfoRankView : public ExScriptlet {
 public:
  Ref<SceneNode> zhankai, shousuo;
  Ref<MainDungeonHitInfoForm> expanded, collapsed;

  void UpdatePerSecond() override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override { UpdatePerSecond(); }

 private:
  static std::string DamageText(std::int64_t damage);
  static void UpdateHitInfo(const MainDungeonHitInfoForm& hitPanel);
  void Expand(bool on) const;
};

}  // namespace G
