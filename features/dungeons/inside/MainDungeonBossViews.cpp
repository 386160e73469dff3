/*
 * Shows who holds a contested boss and who has dealt the most damage. Both views read
 * BossTrialPoxy: the owner view looks the boss up by its monster id whenever it needs the state,
 * and the ranking copies the damage list into its rows at each update. Show has to name the boss
 * before the owner view can mark or lock anything; from then on Frame keeps the marks in step with
 * the scene's selected character. Both forms of the ranking are filled together, so switching
 * between them needs no refresh.
 */
#include "features/dungeons/inside/MainDungeonBossViews.h"

#include "config/records/NewMonsterPo.h"
#include "engine/widgets/Slider.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "hud/headbars/TopBossBar.h"
#include "ui/Widgets.h"
#include "util/RateGate.h"
#include "world/characters/Hero.h"
#include "world/characters/Monster.h"
#include "world/scene/SceneController.h"

namespace G {

// The owner.

void MainDungeonOwnerInfoView::Line::Bind(Binder& b, const std::string& path, std::string_view number,
                                          std::string_view button) {
  // The two rows share one layout except for the number and the lock button, whose names the
  // caller gives: the boss's are found at "bossitem/lv" and "bossitem/btnLockBoss".
  b.Part(root, path);
  b.Part(select, path + "/select");
  b.Part(lock, path + "/lock");
  b.Part(icon, path + "/role/mask/icon");
  b.Part(txtName, path + "/name");
  b.Part(txtNumber, Format("{0}/{1}", path, number));
  b.Part(hp, path + "/Slider");
  b.Part(btnLock, Format("{0}/{1}", path, button));
}

void MainDungeonOwnerInfoView::Line::Mark(bool targeted) const {
  select->SetActive(targeted);
  lock->SetActive(targeted);
}

void MainDungeonOwnerInfoView::Fields(Binder& b) {
  bossitem.Bind(b, "bossitem", "lv", "btnLockBoss");
  owneritem.Bind(b, "owneritem", "fightNum", "btnLockOwner");
}

void MainDungeonOwnerInfoView::Created() {
  // Both targets are looked up at the click, so a boss shown later or a new owner is the one that
  // gets locked.
  Click(bossitem.btnLock, [this] { Lock(monster); });
  Click(owneritem.btnLock, [this] { Lock(Owner()); });
}

Ptr<MartialArtBossVo> MainDungeonOwnerInfoView::State() const {
  if (!monster) return {};
  return BossTrialPoxy::Instance().GetMartialArtBossVoByBossId(monster->monsterPo->id);
}

// The state gives the owner only by name, so the character has to be found in the scene. The
// result is null when there is no state or the owner isn't around.
Ref<Character> MainDungeonOwnerInfoView::Owner() const {
  const auto state = State();
  return state ? SceneController::Instance()->getCharacterByName(state->owner) : Ref<Character>();
}

void MainDungeonOwnerInfoView::Show(const Ref<Monster>& boss) {
  // Has to be set before State, which reads it.
  monster = boss;
  const auto state = State();
  if (!state) return;
  bossitem.txtName->SetText(boss->Node().Name());
  bossitem.txtNumber->SetText(std::to_string(boss->characterVo->lv));
  bossitem.hp->SetValue(boss->characterVo->HpShare());
  TopBossBar::ShowPortrait(bossitem.icon, *boss->monsterPo);

  // Also brings the row back after Frame has hidden it.
  owneritem.root->SetActive(!state->owner.empty());
  if (state->owner.empty()) return;
  owneritem.txtName->SetText(state->owner);
  owneritem.txtNumber->SetText(std::to_string(state->ownerPower));
  // A maximum of 0 gives an empty bar instead of a division by zero.
  owneritem.hp->SetValue(state->ownerMaxHp > 0 ? state->ownerHp / state->ownerMaxHp : 0);
  SchoolHead(owneritem.icon, state->clan);
  ShowPart(owneritem.btnLock, state->owner != MyRole().name());
}

void MainDungeonOwnerInfoView::Frame() {
  constexpr int kEveryFrames = 15;
  // At 60 frames a second this leaves about four checks a second.
  if (!EveryNth(kEveryFrames)) return;
  const auto scene = SceneController::Instance();
  if (!monster || !scene || !scene->selectCharacter) return MarkTarget({});
  if (!State()) return;
  // An owner who died or left the scene loses the row. Nothing in Frame shows it again; that takes
  // another Show.
  if (const auto owner = Owner(); !owner || owner->currentStatus() == CharacterStatusType::DIE)
    owneritem.root->SetActive(false);
  MarkTarget(scene->selectCharacter);
}

void MainDungeonOwnerInfoView::Lock(const Ref<Character>& target) const {
  // Drops a missing target, such as an owner who isn't in the scene, and the Hero.
  if (!target || target->As<Hero>()) return;
  SceneController::Instance()->setSelectTarget(target, false, false, true);
  // Marked at once, as the next check in Frame may be several frames away.
  MarkTarget(target);
}

void MainDungeonOwnerInfoView::MarkTarget(const Ref<Character>& target) const {
  bossitem.Mark(target && target->As<Monster>() == monster);
  // Without the test for null, no target would equal a missing owner and light up the row.
  owneritem.Mark(target && target == Owner());
}

// The ranking.

void MainDungeonHitInfoForm::Line::Fields(Binder& b) {
  b.Part(name, "name");
  b.Part(hit, "hit");
}

void MainDungeonHitInfoForm::Fields(Binder& b) {
  b.EachChild(rows, "content", 1);
  b.Part(myHit, "my/hit");
}

void MainDungeonHitInfoRankView::Fields(Binder& b) {
  b.Part(expanded, "1");
  b.Part(collapsed, "2");
  b.Part(zhankai, "zhankai");
  b.Part(shousuo, "shousuo");
}

void MainDungeonHitInfoRankView::Created() {
  Click(zhankai, [this] { Expand(true); });
  Click(shousuo, [this] { Expand(false); });
}

// Each button is visible only in the state that it can change: shousuo while expanded, zhankai
// while collapsed.
void MainDungeonHitInfoRankView::Expand(bool on) const {
  ShowPart(expanded, on);
  ShowPart(shousuo, on);
  ShowPart(collapsed, !on);
  ShowPart(zhankai, !on);
}

void MainDungeonHitInfoRankView::UpdatePerSecond() {
  UpdateHitInfo(*expanded);
  UpdateHitInfo(*collapsed);
}

void MainDungeonHitInfoRankView::UpdateHitInfo(const MainDungeonHitInfoForm& hitPanel) {
  const auto& trial = BossTrialPoxy::Instance();
  const auto& ranking = trial.DamageList;
  for (std::size_t i = 0; i < hitPanel.rows.size(); ++i) {
    // Rows past the end of the ranking get a default entry, which overwrites what a longer list
    // left there. With five rows and three entries, the last two are reset.
    const auto entry = i < ranking.size() ? ranking.at(i) : msg::DamageInScene();
    hitPanel.rows.at(i)->name->SetText(Str(entry.roleName).Text());
    hitPanel.rows.at(i)->hit->SetText(DamageText(entry.damage));
  }
  hitPanel.myHit->SetText(DamageText(trial.MyDamage));
}

// Up to and including 10000 the number is written out. Above that it is rounded to whole units of
// 10000, halves going to the even number: 26000 gives 3, 25000 gives 2 and 35000 gives 4, each
// followed by the localized unit.
std::string MainDungeonHitInfoRankView::DamageText(std::int64_t damage) {
  constexpr int kWan = 10000, LID_Wan = 19910031;
  if (damage <= kWan) return std::to_string(damage);
  return std::to_string(std::llrint(static_cast<float>(damage) / kWan)) + Localized(LID_Wan);
}

}  // namespace G
