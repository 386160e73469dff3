/*
 * Shows one monster's name, level, hit points and current cast. setBossInfo binds the panel to a
 * monster, and setHpValue then refreshes the figures for as long as that monster exists. In the
 * pair's scene both bosses are recorded in pair_, and Joined merges the records into one name and
 * one sum. A cast runs through a fill tween, a short linger and a fade, and each new state must
 * first clear what is left of the one before.
 */
#include "hud/headbars/BossInfoBar.h"

#include "config/records/NewMonsterPo.h"
#include "config/records/SystemParamPo.h"
#include "hud/headbars/BossHealthBar.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "ui/Widgets.h"
#include "util/RateGate.h"
#include "util/Text.h"
#include "world/characters/Hero.h"
#include "world/characters/Monster.h"
#include "world/combat/BattleProxy.h"
#include "world/combat/TweenEffectController.h"
#include "world/scene/SceneController.h"

namespace G {

void BossInfoBar::Fields(Binder& b) {
  b.Part(txtLv, "TxtLv");
  b.Part(txtName, "TxtName");
  b.Part(bossHealthBar, "BossHealthBar");
  b.Part(txtDes, "TxtDes");
  b.PartIfAny(txtMaxDamage, "TxtMaxDamage");
  b.Part(bossCDBar, "BossCDBar");
  b.Part(bossCDBarBg, "BossCDBar/BossCDBarBg");
  b.Part(bossCDFast, "BossCDBar/BossCDFast");
  b.Part(txtBossCD, "BossCDBar/TxtBossCD");
}

void BossInfoBar::Frame() {
  // The checks are spread over frames: a vanished monster is looked for every 180th, the distance
  // every 30th.
  if ((EveryNth(180) && !monster) || (EveryNth(30) && IsLeftBehind())) Node().SetActive(false);
}

// The hero has passed it by.
bool BossInfoBar::IsLeftBehind() const {
  const auto hero = SceneController::CurrentHero();
  // During a battle the distance doesn't count, so the panel stays however far the hero runs.
  if (!monster || !hero || BattleProxy::inBattle()) return false;
  const auto range = static_cast<float>(SceneController::Instance()->autoSelectRange());
  return Distance(hero->Position(), monster->Position()) > range;
}

void BossInfoBar::setBossInfo(int uid) {
  const auto scene = SceneController::Instance();
  const auto character = scene ? scene->getCharacter(uid) : nullptr;
  // Leaving before uid_ is touched is what tells the mediator that the panel did not take this
  // character.
  if (!character || !character->As<Monster>()) return;
  monster = character->As<Monster>();
  // A new number means another boss, so the old one's cast must not run on under the new name.
  // After Forget even the same number counts as new.
  if (std::exchange(uid_, uid) != uid) {
    tween.Kill();
    EndFade();
    ShowCastBar(false);
  }
  // Remember also records the boss, so it has to run before Joined reads pair_. Two bosses in one
  // bar are drawn as a single layer.
  const int layers = Remember(*monster) ? 1 : monster->monsterPo->bloodBarNum;
  const Boss shown = Joined(Read(*monster));
  setTxtName(shown.name, shown.speciality);
  bossHealthBar->initData(shown.hp, shown.maxHp, layers);
  showMaxDamagePlayer(scene->maxDamagePlayer);
}

void BossInfoBar::setHpValue(int uid) {
  // The monster can be gone while uid_ still holds its number; news about that number then closes
  // the panel.
  if (!monster) {
    if (Shows(uid)) Node().SetActive(false);
    return;
  }
  const auto character = SceneController::Instance()->getCharacter(uid);
  const auto hurt = character ? character->As<Monster>() : nullptr;
  // The hurt boss may be the partner of the one shown. Its record is renewed here, and the sum
  // below takes it in.
  const bool ofPair = hurt && Remember(*hurt);
  if (!ofPair && !Shows(uid)) return;
  const Boss shown = Joined(Read(*monster));
  bossHealthBar->setData(shown.hp, shown.maxHp);
}

BossInfoBar::Boss BossInfoBar::Read(const Monster& boss) {
  const CharacterVo& vo = *boss.characterVo;
  return {vo.name(), CharacterInfoBar::SpecialityOf(*boss.monsterPo), vo.batHp, vo.batHpMax};
}

std::vector<int> BossInfoBar::PairIds() {
  // The parameter holds three numbers: with 12|501|502, scene 12 gives 501 and 502, and all other
  // scenes give an empty list. The two places match the two slots of pair_.
  const auto ids = text::Ints(Param(kPairParam), '|', text::Bad::Zero);
  const auto scene = SceneController::curScenePo;
  if (ids.size() != 3 || !scene || scene->id != ids.front()) return {};
  return {ids.begin() + 1, ids.end()};
}

bool BossInfoBar::Remember(const Monster& boss) {
  const auto ids = PairIds();
  const auto found = std::ranges::find(ids, boss.characterVo->monsterTemplateId);
  if (found == ids.end()) return false;
  pair_.at(static_cast<std::size_t>(found - ids.begin())) = Read(boss);
  return true;
}

BossInfoBar::Boss BossInfoBar::Joined(Boss boss) const {
  // Outside the pair's scene the boss passes through unchanged, whatever pair_ still holds.
  if (PairIds().empty()) return boss;
  std::vector<std::string> names, specialities;
  std::int64_t hp = 0, maxHp = 0;
  for (const Boss& one : pair_) {
    if (!one.name.empty()) names.push_back(one.name);
    if (!one.speciality.empty()) specialities.push_back(one.speciality);
    // A fallen boss drops out of both sums: 0 of 1000 beside 300 of 1000 shows 300 of 1000, not of
    // 2000. Its name stays. A partner not seen yet has an empty record and adds nothing.
    if (one.hp < 1) continue;
    hp += one.hp;
    maxHp += one.maxHp;
  }
  if (!names.empty()) boss.name = text::Join(names, "  ");
  if (!specialities.empty()) boss.speciality = text::Join(specialities, " & ");
  // With both down there is no sum, and the boss keeps its own figures.
  if (hp > 0) std::tie(boss.hp, boss.maxHp) = std::pair(hp, maxHp);
  return boss;
}

void BossInfoBar::setTxtName(const std::string& nameStr, const std::string& speciality) {
  if (monster) txtLv->SetText("LV." + std::to_string(monster->characterVo->lv));
  txtName->SetText(nameStr + " ");
  txtDes->SetText(CharacterInfoBar::SpecialityLine(speciality));
}

void BossInfoBar::showMaxDamagePlayer(const std::string& playerName) {
  if (!txtMaxDamage) return;
  ShowPart(txtMaxDamage, !playerName.empty());
  if (!playerName.empty()) txtMaxDamage->SetText(KLocalization::GetLocalString(21801420).Text() + playerName);
}

void BossInfoBar::setBossSkillState(const std::string& skillName, SkillState skillState, float cdTime) {
  constexpr Color kRed{1, 0.3529412f, 0.3529412f, 1}, kGreen{0.12941177f, 0.84313726f, 0, 1};
  const float seconds = cdTime + 0.1f;
  // The running tween goes first, or an interrupted chant would still report itself completed.
  // EndFade gives the parts their full alpha back.
  tween.Kill();
  EndFade();
  bossCDFast->SetFillAmount(0);
  ShowCastBar(true);
  switch (skillState) {
    case SkillState::Chant:
      // A chant that fills up moves itself on to Completed; a channel simply closes the bar when
      // it has run empty.
      return Cast(skillName, 0, seconds, [this] { setBossSkillState({}, SkillState::Completed, 0); });
    case SkillState::Channel:
      return Cast(skillName, 1, seconds, [this] { ShowCastBar(false); });
    case SkillState::Interrupted:
      return EndCast(21801418, kRed);
    case SkillState::Completed:
      return EndCast(21801419, kGreen);
  }
}

// Fills an empty bar, or empties a full one.
void BossInfoBar::Cast(const std::string& skillName, float from, float seconds, std::function<void()> done) {
  txtBossCD->SetText(skillName + KLocalization::GetLocalString(21801417).Text());
  txtBossCD->SetColor({1, 0.96862745f, 0.7647059f, 1});
  bossCDFast->SetFillAmount(from);
  // The goal mirrors the start: a chant runs from 0 to 1, a channel from 1 to 0.
  tween = Tween::Fill(bossCDFast, 1 - from, seconds, {.ease = Ease::Linear, .onComplete = std::move(done)});
}

void BossInfoBar::EndCast(int textId, Color colour) {
  constexpr float kLinger = 0.5f;
  txtBossCD->SetText(KLocalization::GetLocalString(textId));
  txtBossCD->SetColor(colour);
  bossCDFast->SetFillAmount(1);
  // The wait runs on TweenEffectController, not on this component, so WhenAlive guards against the
  // panel being gone by then, and EndFade has to stop the wait over there.
  linger_ = After(TweenEffectController::Instance(), kLinger, WhenAlive(RefTo(this), [this] { bossCdBarFade(); }));
}

// It takes the place of the speciality.
void BossInfoBar::ShowCastBar(bool show) {
  bossCDBar->SetActive(show);
  ShowPart(txtDes, !show);
}

void BossInfoBar::bossCdBarFade() {
  constexpr float kSeconds = 1.5f;
  for (const Ref<Graphic>& part : CastParts()) fades_.push_back(Tween::Fade(part, 0, kSeconds));
  // The three fades last equally long, so the end of the last one stands for all. EndFade restores
  // the alpha and the bar is hidden in the same call, so it doesn't flash up again.
  fades_.back().OnComplete([this] {
    EndFade();
    ShowCastBar(false);
  });
}

// The next cast needs the bar as it was.
void BossInfoBar::EndFade() {
  TweenEffectController::Instance()->StopRoutine(linger_);
  // The list is emptied before the fades are killed, so none is left over for the next
  // bossCdBarFade.
  for (const Tween& fade : std::exchange(fades_, {})) fade.Kill();
  for (const Ref<Graphic>& part : CastParts()) part->SetAlpha(1);
}

std::array<Ref<Graphic>, 3> BossInfoBar::CastParts() const { return {bossCDFast, bossCDBarBg, txtBossCD}; }

}  // namespace G
